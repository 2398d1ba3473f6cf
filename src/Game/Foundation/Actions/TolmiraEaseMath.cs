using static TolmiraKit.Actions.TolmiraMathHelper;

namespace TolmiraKit.Actions;

/// <summary>
/// Curves from 0 to 1. "In" starts slowly, "Out" ends slowly, "InOut" does both. Powers and angles are computed in double
/// precision, the rest in single.
/// </summary>
public static class TolmiraEaseMath
{
    const float Overshoot = 1.70158f;               // a tenth of the way too far
    const float OvershootInOut = 2.5949094f;

    public static float BackIn(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    public static float BackOut(float t)
    {
        t -= 1;
        return 1 + t * t * ((Overshoot + 1) * t + Overshoot);
    }

    public static float BackInOut(float t)
    {
        t *= 2;
        if (t < 1)
            return 0.5f * t * t * ((OvershootInOut + 1) * t - OvershootInOut);
        t -= 2;
        return 1 + 0.5f * t * t * ((OvershootInOut + 1) * t + OvershootInOut);
    }

    public static float BounceIn(float t) => 1 - BounceTime(1 - t);
    public static float BounceOut(float t) => BounceTime(t);
    public static float BounceInOut(float t) => t < 0.5f ? 0.5f * (1 - BounceTime(1 - 2 * t)) : 0.5f * BounceTime(2 * t - 1) + 0.5f;

    /// <summary>The curve of something that falls and bounces three times, each time lower.</summary>
    public static float BounceTime(float t)
    {
        const float steepness = 7.5625f;
        var (middle, floor) = t switch
        {
            _ when t < 1 / 2.75 => (0, 0),
            _ when t < 2 / 2.75 => (0.54545456f, 0.75f),
            _ when t < 2.5 / 2.75 => (0.8181818f, 0.9375f),
            _ => (0.95454544f, 0.984375f),
        };
        t -= middle;
        return steepness * t * t + floor;
    }

    public static float CircIn(float t) => -(MathF.Sqrt(1 - t * t) - 1);
    public static float CircOut(float t) => MathF.Sqrt(1 - (t - 1) * (t - 1));

    public static float CircInOut(float t)
    {
        t *= 2;
        return t < 1 ? -0.5f * (MathF.Sqrt(1 - t * t) - 1) : 0.5f * (MathF.Sqrt(1 - (t - 2) * (t - 2)) + 1);
    }

    public static float QuadIn(float t) => t * t;
    public static float QuadOut(float t) => -t * (t - 2);

    public static float QuadInOut(float t)
    {
        t *= 2;
        return t < 1 ? 0.5f * t * t : -0.5f * ((t - 1) * (t - 3) - 1);
    }

    public static float CubicIn(float t) => t * t * t;
    public static float CubicOut(float t) => CubicIn(t - 1) + 1;

    public static float CubicInOut(float t)
    {
        t *= 2;
        return t < 1 ? 0.5f * CubicIn(t) : 0.5f * (CubicIn(t - 2) + 2);
    }

    public static float QuartIn(float t) => t * t * t * t;
    public static float QuartOut(float t) => -(QuartIn(t - 1) - 1);

    public static float QuartInOut(float t)
    {
        t *= 2;
        return t < 1 ? 0.5f * QuartIn(t) : -0.5f * (QuartIn(t - 2) - 2);
    }

    public static float QuintIn(float t) => t * t * t * t * t;
    public static float QuintOut(float t) => QuintIn(t - 1) + 1;

    public static float QuintInOut(float t)
    {
        t *= 2;
        return t < 1 ? 0.5f * QuintIn(t) : 0.5f * (QuintIn(t - 2) + 2);
    }

    public static float SineIn(float t) => 1 - (float)Math.Cos(t * Pi_2);
    public static float SineOut(float t) => (float)Math.Sin(t * Pi_2);
    public static float SineInOut(float t) => -0.5f * ((float)Math.Cos(t * Pi) - 1);

    /// <summary>The curve of a start that doubles its pace again and again. It ends at 0.999.</summary>
    public static float ExpoIn(float t) => t == 0 ? 0 : PowerOfTwo(10 * (t - 1)) - 0.001f;
    public static float ExpoOut(float t) => t == 1 ? 1 : 1 - PowerOfTwo(-10 * t);

    /// <summary>The curve of a very slow start and end. It starts half a thousandth above 0 and ends as much below 1.</summary>
    public static float ExpoInOut(float t)
    {
        t = 2 * t - 1;
        return t < 0 ? 0.5f * PowerOfTwo(10 * t) : 0.5f * (2 - PowerOfTwo(-10 * t));
    }

    public static float ElasticIn(float t, float period)
    {
        if (t is 0 or 1)
            return t;
        t -= 1;
        return -PowerOfTwo(10 * t) * (float)Math.Sin((t - period * 0.25f) * Pi * 2 / period);
    }

    public static float ElasticOut(float t, float period) =>
        t is 0 or 1 ? t : 1 + PowerOfTwo(-10 * t) * (float)Math.Sin((t - period * 0.25f) * Pi * 2 / period);

    public static float ElasticInOut(float t, float period)
    {
        if (t is 0 or 1)
            return t;
        if (period == 0)
            period = 0.3f * 1.5f;
        t = 2 * t - 1;
        var wave = 0.5f * (float)Math.Sin((t - period * 0.25f) * TwoPi / period);
        return t < 0 ? -PowerOfTwo(10 * t) * wave : 1 + PowerOfTwo(-10 * t) * wave;
    }

    static float PowerOfTwo(float exponent) => (float)Math.Pow(2, exponent);
}
