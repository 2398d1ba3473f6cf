using System.Numerics;

namespace TolmiraKit.Actions;

/// <summary>Zooms a camera. Runs on any object.</summary>
public class TolmiraCameraOSizeChangeTo(float duration, float size, Camera camera) : TolmiraFiniteTimeAction(duration)
{
    public float SizeEnd { get; } = size;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var startSize = camera.Size;
        return new TolmiraChangeState(this, target, (_, time) => camera.Size = TolmiraMathHelper.Lerp(startSize, SizeEnd, time));
    }

    public override TolmiraFiniteTimeAction Reverse() => new TolmiraCameraOSizeChangeTo(Duration, -SizeEnd, camera);
}

/// <summary>Moves an element of the interface, seen from its anchors.</summary>
public class TolmiraUIAnchorPositionChangeTo(float duration, Vector2 position) : TolmiraFiniteTimeAction(duration)
{
    public Vector2 PositionEnd { get; } = position;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var rect = target.Get<LayoutRect>();
        var start = rect?.Anchored ?? default;
        return new TolmiraChangeState(this, target, (_, time) => rect?.Anchored = start + (PositionEnd - start) * time);
    }

    public override TolmiraFiniteTimeAction Reverse() => TolmiraUISizeChangeTo.NotSupported();
}

/// <summary>Changes by how much an element of the interface is larger than the span of its anchors.</summary>
public class TolmiraUISizeChangeTo(float duration, Vector2 size) : TolmiraFiniteTimeAction(duration)
{
    public Vector2 SizeEnd { get; } = size;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var rect = target.Get<LayoutRect>();
        var start = rect?.SizeOffset ?? default;
        return new TolmiraChangeState(this, target, (_, time) => rect?.SizeOffset = start + (SizeEnd - start) * time);
    }

    public override TolmiraFiniteTimeAction Reverse() => NotSupported();

    internal static TolmiraFiniteTimeAction NotSupported()
    {
        TolmiraDebug.LogError("not support");
        return null!;
    }
}
