using System.Numerics;

namespace TolmiraKit.Actions;

public readonly record struct TolmiraBezierConfig(Vector3 ControlPoint1, Vector3 ControlPoint2, Vector3 EndPosition)
{
    public static TolmiraBezierConfig operator -(TolmiraBezierConfig curve, Vector3 origin) =>
        new(curve.ControlPoint1 - origin, curve.ControlPoint2 - origin, curve.EndPosition - origin);
}

/// <summary>Moves along a curve whose points are seen from where the object starts.</summary>
public class TolmiraBezierBy(float t, TolmiraBezierConfig config) : TolmiraFiniteTimeAction(t)
{
    public TolmiraBezierConfig BezierConfig { get; } = config;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraBezierByState(this, target, BezierConfig);

    public override TolmiraFiniteTimeAction Reverse()
    {
        var (first, second, end) = BezierConfig;
        return new TolmiraBezierBy(Duration, new(second - end, first - end, -end));
    }
}

/// <summary>Moves along a curve whose points are seen from the parent.</summary>
public class TolmiraBezierTo(float t, TolmiraBezierConfig c) : TolmiraBezierBy(t, c)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraBezierByState(this, target, BezierConfig - target.LocalPosition);
}

public class TolmiraBezierByState(TolmiraBezierBy action, SceneObject target, TolmiraBezierConfig curve) : TolmiraOffsetState(action, target)
{
    protected override Vector3 OffsetAt(float time)
    {
        var (first, second, end) = curve;
        return new(
            TolmiraSplineMath.CubicBezier(0, first.X, second.X, end.X, time),
            TolmiraSplineMath.CubicBezier(0, first.Y, second.Y, end.Y, time),
            TolmiraSplineMath.CubicBezier(0, first.Z, second.Z, end.Z, time));
    }
}
