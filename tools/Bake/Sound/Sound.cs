using System.Numerics;
using System.Runtime.Intrinsics;

namespace Tolmira.Bake;

/// <summary>Chance that comes out the same at every build.</summary>
struct Dice(uint seed)
{
    uint state = seed * 2654435761 + 1013904223 | 1;

    /// <summary>Throws the dice: a number from −1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }
}

/// <summary>A stretch of stereo sound that notes are laid into.</summary>
sealed class Sound(float seconds)
{
    /// <summary>Samples a second. Nothing in this game rings above 14,000 Hertz, so more would only be larger.</summary>
    public const int Rate = 32000;

    /// <summary>
    /// A tiny number that is added where sounds die away for long, because processors are slow with numbers much smaller than this.
    /// </summary>
    public const float Still = 1e-18f;

    public float[] Left { get; private set; } = new float[Math.Max(1, (int)(seconds * Rate))];
    public float[] Right { get; private set; } = new float[Math.Max(1, (int)(seconds * Rate))];
    public float Seconds => (float)Left.Length / Rate;

    int filled;                                 // where the last note ends

    /// <summary>Adds a note, from the left at a pan of −1 to the right at 1. In a loop, what rings past the end goes on at the beginning.</summary>
    public void Add(float[] note, float at, float level, float pan, bool loops)
    {
        Add(Left, note, at, level * MathF.Sqrt(0.5f - pan / 2), loops);
        Add(Right, note, at, level * MathF.Sqrt(0.5f + pan / 2), loops);
    }

    public void Add(Sound other, float at, bool loops)
    {
        Add(Left, other.Left, at, 1, loops);
        Add(Right, other.Right, at, 1, loops);
    }

    void Add(float[] into, ReadOnlySpan<float> from, float at, float level, bool loops)
    {
        var start = Math.Max(0, (int)(at * Rate));
        filled = Math.Min(into.Length, Math.Max(filled, start + from.Length));
        while (from.Length > 0 && (loops || start < into.Length))
        {
            start %= into.Length;
            var to = into.AsSpan(start, Math.Min(from.Length, into.Length - start));
            var i = 0;
            for (; i <= to.Length - Vector<float>.Count; i += Vector<float>.Count)
                (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * level).CopyTo(to[i..]);
            for (; i < to.Length; i++) to[i] += from[i] * level;
            from = from[to.Length..];
            start += to.Length;
        }
    }

    /// <summary>
    /// Adds the echo of a small wooden room: eight echoes that feed each other, each pass a little duller. A loop's end is led through first, so that
    /// the room is already ringing when it begins.
    /// </summary>
    public void AddRoom(float level, float seconds, bool loops)
    {
        if (!loops) Cut(Math.Min(Left.Length, filled + (int)(seconds * Rate)));
        if (level <= 0) return;
        int[] lengths = [887, 1021, 1163, 1327, 1483, 1637, 1801, 1979];
        var echoes = lengths.Select(length => new float[length]).ToArray();
        var fade = Vector256.Create(lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Rate))).ToArray());
        var (toLeft, toRight) = (Vector256.Create(1f, 0, 1, 0, -1, 0, -1, 0), Vector256.Create(0f, 1, 0, 1, 0, -1, 0, -1));
        var (fromLeft, fromRight) = (Vector256.Create(1f, 0, 1, 0, 1, 0, 1, 0), Vector256.Create(0f, 1, 0, 1, 0, 1, 0, 1));
        var dull = Vector256<float>.Zero;
        Span<int> at = stackalloc int[8];
        Span<float> sent = stackalloc float[8];
        for (var n = loops ? -Math.Min(Left.Length, (int)(1.5f * seconds * Rate)) : 0; n < Left.Length; n++)
        {
            var sample = n < 0 ? Left.Length + n : n;
            var back = Vector256.Create(echoes[0][at[0]], echoes[1][at[1]], echoes[2][at[2]], echoes[3][at[3]], echoes[4][at[4]], echoes[5][at[5]], echoes[6][at[6]], echoes[7][at[7]]);
            dull += 0.55f * (back - dull);
            var heard = dull * fade + Vector256.Create(Still);
            (heard - Vector256.Create(Vector256.Sum(heard) / 4) + fromLeft * Left[sample] + fromRight * Right[sample]).CopyTo(sent);
            for (var i = 0; i < 8; i++)
            {
                echoes[i][at[i]] = sent[i];
                if (++at[i] == lengths[i]) at[i] = 0;
            }
            if (n < 0) continue;
            Left[n] += level * Vector256.Dot(heard, toLeft);
            Right[n] += level * Vector256.Dot(heard, toRight);
        }
    }

    /// <summary>Cuts off what nobody hears any more, so that the clip isn't longer than it sounds, and fades out what is left there.</summary>
    public void TrimEnd(float seconds)
    {
        var most = Math.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));
        var end = Left.Length;
        while (end > 1 && MathF.Abs(Left[end - 1]) < most / 1000 && MathF.Abs(Right[end - 1]) < most / 1000) end--;
        Cut(end);
        FadeEnd(seconds);
    }

    public void FadeEnd(float seconds)
    {
        var end = Left.Length;
        var fade = Math.Min(end, (int)(seconds * Rate));
        for (var i = 0; i < fade; i++)
        {
            Left[end - 1 - i] *= (float)i / fade;
            Right[end - 1 - i] *= (float)i / fade;
        }
    }

    void Cut(int length) => (Left, Right) = (Left[..length], Right[..length]);
}
