namespace Tolmira.Bake;

/// <summary>Chance that comes out the same at every build.</summary>
struct Dice(uint seed)
{
    uint state = seed * 2654435761 + 1013904223 | 1;

    /// <summary>From −1 to 1.</summary>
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

    public float[] Left { get; private set; } = new float[Math.Max(1, (int)(seconds * Rate))];
    public float[] Right { get; private set; } = new float[Math.Max(1, (int)(seconds * Rate))];
    public float Seconds => (float)Left.Length / Rate;

    /// <summary>Pan: −1 left, 1 right. In a loop, what rings past the end goes on at the beginning.</summary>
    public void Add(float[] note, float at, float level, float pan, bool loops)
    {
        float left = level * MathF.Sqrt(0.5f - pan / 2), right = level * MathF.Sqrt(0.5f + pan / 2);
        var start = Math.Max(0, (int)(at * Rate));
        for (var i = 0; i < note.Length; i++)
        {
            var to = start + i;
            if (to >= Left.Length)
            {
                if (!loops) break;
                to %= Left.Length;
            }
            Left[to] += note[i] * left;
            Right[to] += note[i] * right;
        }
    }

    /// <summary>
    /// A small wooden room: eight echoes that feed each other, each pass a little duller. A loop is led through twice,
    /// so that the room is already ringing when it begins.
    /// </summary>
    public void AddRoom(float level, float seconds, bool loops)
    {
        if (level <= 0) return;
        ReadOnlySpan<int> lengths = [887, 1021, 1163, 1327, 1483, 1637, 1801, 1979];
        var lines = new float[8][];
        Span<float> fade = stackalloc float[8], dull = stackalloc float[8], heard = stackalloc float[8];
        for (var i = 0; i < 8; i++)
        {
            lines[i] = new float[lengths[i]];
            fade[i] = MathF.Pow(0.001f, lengths[i] / (seconds * Rate));
        }
        Span<int> at = stackalloc int[8];
        for (var round = loops ? 0 : 1; round < 2; round++)
            for (var n = 0; n < Left.Length; n++)
            {
                var sum = 0f;
                for (var i = 0; i < 8; i++)
                {
                    dull[i] += 0.55f * (lines[i][at[i]] - dull[i]);
                    sum += heard[i] = dull[i] * fade[i];
                }
                for (var i = 0; i < 8; i++)
                {
                    lines[i][at[i]] = heard[i] - sum / 4 + (i % 2 == 0 ? Left[n] : Right[n]);
                    if (++at[i] == lines[i].Length) at[i] = 0;
                }
                if (round == 0) continue;
                Left[n] += level * (heard[0] + heard[2] - heard[4] - heard[6]);
                Right[n] += level * (heard[1] + heard[3] - heard[5] - heard[7]);
            }
    }

    /// <summary>Cuts off what nobody hears any more, so that the clip isn't longer than it sounds, and fades out what is left there.</summary>
    public void TrimEnd(float seconds)
    {
        var most = Math.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));
        var end = Left.Length;
        while (end > 1 && MathF.Abs(Left[end - 1]) < most / 1000 && MathF.Abs(Right[end - 1]) < most / 1000) end--;
        Left = Left[..end];
        Right = Right[..end];
        var fade = Math.Min(end, (int)(seconds * Rate));
        for (var i = 0; i < fade; i++)
        {
            Left[end - 1 - i] *= (float)i / fade;
            Right[end - 1 - i] *= (float)i / fade;
        }
    }

    /// <summary>Ordinary 16-bit WAV.</summary>
    public byte[] Save(bool stereo)
    {
        var channels = stereo ? 2 : 1;
        var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write("RIFF"u8); to.Write(36 + Left.Length * channels * 2); to.Write("WAVEfmt "u8);
        to.Write(16); to.Write((short)1); to.Write((short)channels); to.Write(Rate); to.Write(Rate * channels * 2); to.Write((short)(channels * 2)); to.Write((short)16);
        to.Write("data"u8); to.Write(Left.Length * channels * 2);
        for (var i = 0; i < Left.Length; i++)
        {
            to.Write(Whole(stereo ? Left[i] : (Left[i] + Right[i]) / 2));
            if (stereo) to.Write(Whole(Right[i]));
        }
        return file.ToArray();

        static short Whole(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * 32767);
    }
}
