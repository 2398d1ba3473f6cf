namespace Tolmira.Stage;

/// <summary>A point of a curve, with the slopes in which it is reached and left; null: straight to the neighbour.</summary>
public readonly record struct CurveKey(float Time, float Value, float? In = null, float? Out = null);

/// <summary>A value over time. Before its first and after its last key it holds the end values; without keys it is 0.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys { get; } = keys;

    /// <summary>The time of the last key.</summary>
    public float End => keys.Length > 0 ? keys[^1].Time : 0;

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time < keys[0].Time) return keys[0].Value;
        var next = 1;
        while (next < keys.Length && keys[next].Time <= time) next++;
        return next == keys.Length ? keys[^1].Value : Between(keys[next - 1], keys[next], time);
    }

    /// <summary>Makes a curve that runs straight from point to point.</summary>
    public static Curve Line(params (float Time, float Value)[] points) => new([.. points.Select(point => new CurveKey(point.Time, point.Value))]);

    static float Between(in CurveKey from, in CurveKey to, float time)
    {
        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var rise = to.Value - from.Value;
        if (from.Out is null && to.In is null) return from.Value + rise * t;

        // A cubic through both points with the given slopes.
        var leaving = (from.Out ?? rise / length) * length - rise;
        var arriving = rise - (to.In ?? rise / length) * length;
        return from.Value + rise * t + t * (1 - t) * (leaving * (1 - t) + arriving * t);
    }
}
