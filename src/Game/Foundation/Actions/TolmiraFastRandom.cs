using System.Buffers.Binary;

namespace TolmiraKit.Actions;

/// <summary>A fast random generator of the xorshift kind. The same seed gives the same sequence everywhere.</summary>
public class TolmiraFastRandom
{
    const double REAL_UNIT_INT = 1.0 / (1L << 31);
    const double REAL_UNIT_UINT = 1.0 / (1L << 32);
    const uint Y = 842502087, Z = 3579807591, W = 273326509;

    static readonly StageLocal<TolmiraFastRandom> looks = new(static () => new());

    uint x, y, z, w;
    uint bitBuffer;
    uint bitMask;               // the bit handed out last; 1: the buffer is used up

    /// <summary>
    /// The random generator for what is only looked at. It is apart from the game's own, so a game goes the same way whether or not anybody looks.
    /// </summary>
    public static TolmiraFastRandom Looks => looks.Value;

    public TolmiraFastRandom() : this(Environment.TickCount) { }
    public TolmiraFastRandom(int seed) => Reinitialise(seed);

    /// <summary>Begins the sequence of a seed.</summary>
    public void Reinitialise(int seed) => (x, y, z, w, bitMask) = ((uint)seed, Y, Z, W, 1);

    public uint NextUInt()
    {
        var t = x ^ (x << 11);
        (x, y, z) = (y, z, w);
        return w = w ^ (w >> 19) ^ t ^ (t >> 8);
    }

    /// <summary>Draws from 0 to the largest integer, both included.</summary>
    public int NextInt() => (int)(NextUInt() & int.MaxValue);

    /// <summary>Draws from 0 up to below the largest integer.</summary>
    public int Next()
    {
        int next;
        do
            next = NextInt();
        while (next == int.MaxValue);
        return next;
    }

    public int Next(int upperBound) =>
        upperBound >= 0 ? (int)(NextDouble() * upperBound) : throw new ArgumentOutOfRangeException(nameof(upperBound), upperBound, "upperBound must be >=0");

    public int Next(int lowerBound, int upperBound)
    {
        if (upperBound < lowerBound)
            throw new ArgumentOutOfRangeException(nameof(upperBound), upperBound, "upperBound must be >=lowerBound");
        var range = (long)upperBound - lowerBound;
        return range <= int.MaxValue
            ? lowerBound + (int)(NextDouble() * range)
            : (int)(lowerBound + (long)(REAL_UNIT_UINT * NextUInt() * range));      // 31 bits would leave gaps
    }

    public double NextDouble() => REAL_UNIT_INT * NextInt();

    public void NextBytes(byte[] buffer)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        var rest = buffer.AsSpan();
        for (; rest.Length >= sizeof(uint); rest = rest[sizeof(uint)..])
            BinaryPrimitives.WriteUInt32LittleEndian(rest, NextUInt());
        if (rest.IsEmpty)
            return;
        Span<byte> word = stackalloc byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(word, NextUInt());
        word[..rest.Length].CopyTo(rest);
    }

    public bool NextBool()
    {
        if (bitMask == 1)
        {
            bitBuffer = NextUInt();
            bitMask = 1u << 31;
        }
        else
            bitMask >>= 1;
        return (bitBuffer & bitMask) == 0;
    }
}
