using System.Buffers.Binary;

namespace Tolmira.Bake;

/// <summary>
/// Sound in a fifth of its size, in the open QOA form, which the game streams as it is. Each sample is guessed from the four before it;
/// only the miss is stored, in eight steps, whose size holds for twenty samples.
/// </summary>
static class PackedSound
{
    const int Channels = 2, SliceLength = 20, FrameLength = 256 * SliceLength, HeadLength = 8, FrameHead = 8 + Channels * 16;
    const int Together = 32;                    // frames made in a row; those of the next row are made beside them

    static readonly int[] sizes = [.. Enumerable.Range(1, 16).Select(i => (int)Math.Round(Math.Pow(i, 2.75)))];
    static readonly int[][] steps = [.. sizes.Select(size => new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(step => (int)Math.Round(size * step, MidpointRounding.AwayFromZero)).ToArray())];
    static readonly byte[] nearest = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];          // step for a miss of −8 to 8 sizes

    public static float SecondsOf(byte[] packed) => (float)BinaryPrimitives.ReadUInt32BigEndian(packed.AsSpan(4)) / Sound.Rate;

    public static byte[] Pack(Sound sound)
    {
        int length = sound.Left.Length, frames = (length + FrameLength - 1) / FrameLength;
        var starts = Enumerable.Range(0, frames + 1).Select(frame => HeadLength + frame * FrameHead + 8 * Channels * ((Math.Min(frame * FrameLength, length) + SliceLength - 1) / SliceLength)).ToArray();
        var file = new byte[starts[^1]];
        "qoaf"u8.CopyTo(file);
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(4), (uint)length);
        Parallel.For(0, (frames + Together - 1) / Together * Channels, row =>
        {
            var (channel, first) = (row % Channels, row / Channels * Together);
            var samples = channel == 0 ? sound.Left : sound.Right;
            var guess = new Guess();
            // Only so that the guess learns from the frame before.
            if (first > 0) PackFrame(samples.AsSpan((first - 1) * FrameLength, FrameLength), new byte[FrameLength / SliceLength * 8 * Channels], channel, ref guess);
            for (var frame = first; frame < Math.Min(first + Together, frames); frame++)
            {
                var into = file.AsSpan(starts[frame]..starts[frame + 1]);
                var part = samples.AsSpan(frame * FrameLength, Math.Min(FrameLength, length - frame * FrameLength));
                if (channel == 0) BinaryPrimitives.WriteUInt64BigEndian(into, (ulong)Channels << 56 | (ulong)Sound.Rate << 32 | (ulong)(uint)part.Length << 16 | (uint)into.Length);
                guess.Write(into[(8 + channel * 16)..]);
                PackFrame(part, into[FrameHead..], channel, ref guess);
            }
        });
        return file;
    }

    static void PackFrame(ReadOnlySpan<float> samples, Span<byte> into, int channel, ref Guess guess)
    {
        Span<int> wanted = stackalloc int[SliceLength];
        var size = 0;
        for (var slice = 0; slice * SliceLength < samples.Length; slice++)
        {
            var part = samples[(slice * SliceLength)..Math.Min((slice + 1) * SliceLength, samples.Length)];
            for (var i = 0; i < part.Length; i++) wanted[i] = Whole(part[i]);
            var (least, best, after, bestSize) = (long.MaxValue, 0ul, guess, 0);
            for (var i = 0; i < sizes.Length; i++)                  // beginning with the last one: mostly it is right, and the others give up soon
            {
                var trial = (size + i) % sizes.Length;
                var state = guess;
                if (Try(wanted[..part.Length], trial, ref state, least) is not { } found) continue;
                (least, best, after, bestSize) = (found.Miss, found.Bits, state, trial);
            }
            (guess, size) = (after, bestSize);
            BinaryPrimitives.WriteUInt64BigEndian(into[((slice * Channels + channel) * 8)..], best);
        }
    }

    static (long Miss, ulong Bits)? Try(ReadOnlySpan<int> wanted, int size, ref Guess guess, long least)
    {
        var bits = (ulong)size;
        var total = 0L;
        var (step, one) = (steps[size], 1f / sizes[size]);
        foreach (var sample in wanted)
        {
            var expected = guess.Next;
            var miss = sample - expected;
            var index = nearest[Math.Clamp((int)MathF.Round(miss * one), -8, 8) + 8];
            var heard = Math.Clamp(expected + step[index], short.MinValue, short.MaxValue);
            long off = sample - heard;
            total += off * off + guess.Strain;
            if (total >= least) return null;
            guess.Learn(step[index]);
            guess.Push(heard);
            bits = bits << 3 | index;
        }
        return (total, bits << (SliceLength - wanted.Length) * 3);
    }

    static int Whole(float sample) => (int)MathF.Round(Math.Clamp(sample, -1, 1) * 32767);

    /// <summary>What the next sample should be, judging by the four before it; it learns from each miss.</summary>
    struct Guess()
    {
        int a, b, c, d;                         // samples, oldest first
        int wa, wb, wc = -(1 << 13), wd = 1 << 14;

        public readonly int Next => (a * wa + b * wb + c * wc + d * wd) >> 13;

        /// <summary>A penalty for weights that grow: too large, they would no longer fit into the file.</summary>
        public readonly long Strain =>
            Math.Max(0, (((long)wa * wa + (long)wb * wb + (long)wc * wc + (long)wd * wd) >> 18) - 0x8ff) is var over ? over * over : 0;

        public void Push(int sample) => (a, b, c, d) = (b, c, d, sample);

        public void Learn(int step)
        {
            var by = step >> 4;
            wa += a < 0 ? -by : by;
            wb += b < 0 ? -by : by;
            wc += c < 0 ? -by : by;
            wd += d < 0 ? -by : by;
        }

        public readonly void Write(Span<byte> into)
        {
            Span<int> all = [a, b, c, d, wa, wb, wc, wd];
            for (var i = 0; i < all.Length; i++) BinaryPrimitives.WriteInt16BigEndian(into[(i * 2)..], (short)all[i]);
        }
    }
}
