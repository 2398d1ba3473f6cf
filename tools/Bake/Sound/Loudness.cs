namespace Tolmira.Bake;

/// <summary>How loud people hear a sound, and bringing it to a wanted loudness without clipping.</summary>
static class Loudness
{
    /// <summary>How loud a level's music and a match are: everything else is measured against these two.</summary>
    public const float Music = -29, Effect = -20;

    const float Ceiling = 0.89f;                // 1 decibel below the most that fits

    /// <summary>
    /// Decibels as broadcasters measure them: both channels filtered as the ear hears, averaged over short windows, silence left out.
    /// Clips count with their loudest fifth of a second, music with all of it.
    /// </summary>
    public static float Of(Sound sound, bool music)
    {
        var powers = Powers(sound, music ? 0.4f : 0.2f);
        if (!music) return Decibels(powers.Max());
        var loud = powers.Where(p => Decibels(p) > -70).DefaultIfEmpty().Average();
        return Decibels(powers.Where(p => p > loud / 10).DefaultIfEmpty().Average());
    }

    /// <summary>The power in each window of so many seconds. Windows overlap by three quarters: four quarters make one.</summary>
    public static double[] Powers(Sound sound, float seconds)
    {
        var quarter = (int)(seconds / 4 * Sound.Rate);
        var quarters = new double[Math.Max(4, sound.Left.Length / quarter)];
        AddPowers(quarters, quarter, sound.Left);
        AddPowers(quarters, quarter, sound.Right);
        return [.. Enumerable.Range(0, quarters.Length - 3).Select(i => (quarters[i] + quarters[i + 1] + quarters[i + 2] + quarters[i + 3]) / (4 * quarter))];
    }

    public static void Bring(Sound sound, float to, bool music)
    {
        for (var round = 0; round < 3; round++)                     // the limiter takes a little away: add it again
        {
            var by = MathF.Pow(10, (to - Of(sound, music)) / 20);
            if (!float.IsFinite(by)) return;
            for (var i = 0; i < sound.Left.Length; i++) { sound.Left[i] *= by; sound.Right[i] *= by; }
            if (!Limit(sound)) return;
        }
    }

    /// <summary>Turns peaks down smoothly, beginning just before they come; false when there were none.</summary>
    public static bool Limit(Sound sound)
    {
        const int Reach = Sound.Rate / 400;
        var length = sound.Left.Length;
        if (!sound.Left.Any(static sample => MathF.Abs(sample) > Ceiling) && !sound.Right.Any(static sample => MathF.Abs(sample) > Ceiling)) return false;
        var least = new float[length];
        Array.Fill(least, 1);
        for (var i = 0; i < length; i++)
        {
            var peak = Math.Max(MathF.Abs(sound.Left[i]), MathF.Abs(sound.Right[i]));
            if (peak <= Ceiling) continue;
            for (var j = Math.Max(0, i - Reach); j <= Math.Min(length - 1, i + Reach); j++) least[j] = Math.Min(least[j], Ceiling / peak);
        }
        var sums = new double[length + 1];
        for (var i = 0; i < length; i++) sums[i + 1] = sums[i] + least[i];
        for (var i = 0; i < length; i++)
        {
            int from = Math.Max(0, i - Reach), to = Math.Min(length, i + Reach + 1);
            var gain = (float)((sums[to] - sums[from]) / (to - from));
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
        return true;
    }

    /// <summary>Adds up the power of a channel as the ear hears it: high tones count more, and deep rumble hardly.</summary>
    static void AddPowers(double[] to, int window, float[] samples)
    {
        Filter shelf = new(Shelf()), highPass = new(HighPass());
        for (var i = 0; i < samples.Length && i / window < to.Length; i++)
        {
            var heard = highPass.Pass(shelf.Pass(samples[i]));
            to[i / window] += heard * heard;
        }
    }

    readonly record struct Weights(double B0, double B1, double B2, double A1, double A2);

    struct Filter(Weights w)
    {
        double first, second;

        public double Pass(double sample)
        {
            var result = w.B0 * sample + first;
            first = w.B1 * sample - w.A1 * result + second;
            second = w.B2 * sample - w.A2 * result;
            return result;
        }
    }

    static Weights Shelf()
    {
        double gain = Math.Pow(10, 4.0 / 20), k = Math.Tan(Math.PI * 1682 / Sound.Rate), q = 0.7072, part = Math.Pow(gain, 0.4997), a0 = 1 + k / q + k * k;
        return new((gain + part * k / q + k * k) / a0, 2 * (k * k - gain) / a0, (gain - part * k / q + k * k) / a0, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    static Weights HighPass()
    {
        double k = Math.Tan(Math.PI * 38.1 / Sound.Rate), q = 0.5003, a0 = 1 + k / q + k * k;
        return new(1 / a0, -2 / a0, 1 / a0, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    static float Decibels(double power) => (float)(-0.691 + 10 * Math.Log10(power + 1e-20));
}
