using System.Buffers.Binary;
using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>
/// A clip that is long or loops, read and unpacked frame by frame while it is heard. The sound library never opens a file itself: on Windows it would
/// miss those in a folder whose name has a letter that the system's code page lacks. Its own way to stream from memory crashes where such a clip
/// begins and ends.
/// </summary>
sealed unsafe class MusicFile : IDisposable
{
    const int HeadLength = 8;                       // bytes: the file begins with a head, and so does each frame

    readonly FileStream file;
    readonly byte[] frame = new byte[HeadLength + ushort.MaxValue];         // with a head before it, as if it were a whole clip
    short[] samples = [];
    int next;

    public MusicFile(string path, float from)
    {
        file = File.OpenRead(path);
        try
        {
            file.ReadExactly(frame, 0, HeadLength);
            if (!ReadFrame()) throw new EndOfStreamException();
            var (start, length) = ((int)(from * Rate), samples.Length / Channels);
            if (start < length) next = start * Channels;
            else
            {
                file.Position = HeadLength + start / length * (file.Position - HeadLength);
                if (ReadFrame()) next = start % length * Channels;
            }
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public int Channels => frame[HeadLength];
    public int Rate => (int)(BinaryPrimitives.ReadUInt32BigEndian(frame.AsSpan(HeadLength)) & 0xffffff);

    /// <summary>
    /// Fills the span with the next samples, of all channels in turn. After the end comes the beginning when the clip loops, otherwise silence.
    /// </summary>
    public void Read(Span<short> into, bool loops)
    {
        while (into.Length > 0)
        {
            if (next >= samples.Length && !ReadFrame())
            {
                if (!loops)
                {
                    into.Clear();
                    return;
                }
                file.Position = HeadLength;
                if (!ReadFrame()) throw new EndOfStreamException();
            }
            var part = samples.AsSpan(next, Math.Min(into.Length, samples.Length - next));
            part.CopyTo(into);
            into = into[part.Length..];
            next += part.Length;
        }
    }

    bool ReadFrame()
    {
        var head = frame.AsSpan(HeadLength, HeadLength);
        if (file.ReadAtLeast(head, HeadLength, throwOnEndOfStream: false) < HeadLength) return false;
        int length = BinaryPrimitives.ReadUInt16BigEndian(head[4..]), size = BinaryPrimitives.ReadUInt16BigEndian(head[6..]);
        file.ReadExactly(frame, HeadLength * 2, Math.Max(0, size - HeadLength));
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), length);
        fixed (byte* type = ".qoa"u8, start = frame)
        {
            var wave = Raylib.LoadWaveFromMemory((sbyte*)type, start, HeadLength + size);
            if (!Raylib.IsWaveValid(wave)) throw new InvalidDataException($"{file.Name} is damaged.");
            var unpacked = new ReadOnlySpan<short>(wave.Data, length * Channels);
            if (samples.Length != unpacked.Length) samples = new short[unpacked.Length];
            unpacked.CopyTo(samples);
            Raylib.UnloadWave(wave);
        }
        next = 0;
        return true;
    }

    public void Dispose() => file.Dispose();
}
