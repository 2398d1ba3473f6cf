namespace Tolmira.Bake;

/// <summary>How loud people hear a sound, and bringing it to a wanted loudness without clipping.</summary>
static class Loudness
{
    /// <summary>Everything is brought to these; music stays under what the player does.</summary>
    public const float Music = -21, Effect = -17;

    const float Ceiling = 0.89f;                // 1 decibel below the most that fits

    /// <summary>
    /// Decibels as broadcasters measure them: both channels filtered as the ear hears, averaged over short windows, silence left out.
    /// Clips count with their loudest fifth of a second, music with all of it.
    /// </summary>
    public static float Of(Sound sound, bool music)
    {
        float[] left = AsHeard(sound.Left), right = AsHeard(sound.Right);
        var window = music ? Sound.Rate * 2 / 5 : Sound.Rate / 5;
        var powers = new List<double>();
        for (var start = 0; start == 0 || start + window <= left.Length; start += window / 4)
        {
            double sum = 0;
            for (var i = start; i < Math.Min(start + window, left.Length); i++) sum += left[i] * left[i] + right[i] * right[i];
            powers.Add(sum / window);
        }
        if (!music) return Decibels(powers.Max());
        var loud = powers.Where(p => Decibels(p) > -70).DefaultIfEmpty().Average();
        return Decibels(powers.Where(p => p > loud / 10).DefaultIfEmpty().Average());
    }

    public static void Bring(Sound sound, float to, bool music)
    {
        for (var round = 0; round < 3; round++)                     // the limiter takes a little away: add it again
        {
            var by = MathF.Pow(10, (to - Of(sound, music)) / 20);
            if (!float.IsFinite(by)) return;
            for (var i = 0; i < sound.Left.Length; i++) { sound.Left[i] *= by; sound.Right[i] *= by; }
            Limit(sound);
        }
    }

    /// <summary>Turns peaks down smoothly, beginning just before they come.</summary>
    static void Limit(Sound sound)
    {
        const int Reach = Sound.Rate / 400;
        var length = sound.Left.Length;
        var least = new float[length];
        Array.Fill(least, 1);
        var any = false;
        for (var i = 0; i < length; i++)
        {
            var peak = Math.Max(MathF.Abs(sound.Left[i]), MathF.Abs(sound.Right[i]));
            if (peak <= Ceiling) continue;
            any = true;
            for (var j = Math.Max(0, i - Reach); j <= Math.Min(length - 1, i + Reach); j++) least[j] = Math.Min(least[j], Ceiling / peak);
        }
        if (!any) return;
        var sums = new double[length + 1];
        for (var i = 0; i < length; i++) sums[i + 1] = sums[i] + least[i];
        for (var i = 0; i < length; i++)
        {
            int from = Math.Max(0, i - Reach), to = Math.Min(length, i + Reach + 1);
            var gain = (float)((sums[to] - sums[from]) / (to - from));
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }

    /// <summary>The head lifts what is high, and deep rumble hardly counts.</summary>
    static float[] AsHeard(float[] sound) => Filter(Filter(sound, Shelf()), HighPass());

    readonly record struct Weights(double B0, double B1, double B2, double A1, double A2);

    static float[] Filter(float[] sound, Weights w)
    {
        var result = new float[sound.Length];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            double x = sound[i], y = w.B0 * x + w.B1 * x1 + w.B2 * x2 - w.A1 * y1 - w.A2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            result[i] = (float)y;
        }
        return result;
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
