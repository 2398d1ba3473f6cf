using System.Numerics;

namespace TolmiraKit.Actions;

/// <summary>Moves by an offset. Whatever else moves the object meanwhile adds up with it.</summary>
public class TolmiraMoveBy(float duration, Vector3 position) : TolmiraFiniteTimeAction(duration)
{
    public Vector3 PositionDelta { get; } = position;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraMoveByState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraMoveBy(Duration, -PositionDelta);
}

/// <summary>A run that moves its object by an offset, and keeps whatever else has moved it meanwhile.</summary>
public abstract class TolmiraOffsetState(TolmiraFiniteTimeAction action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    protected Vector3 StartPosition = target.LocalPosition;
    Vector3 previousPosition = target.LocalPosition;        // the last position that this run has written

    protected abstract Vector3 OffsetAt(float time);

    public override void Update(float time)
    {
        if (!Target.Exists)
            return;
        StartPosition += Target.LocalPosition - previousPosition;
        previousPosition = StartPosition + OffsetAt(time);
        Target.LocalPosition = previousPosition;
    }
}

public class TolmiraMoveByState(TolmiraMoveBy action, SceneObject target) : TolmiraOffsetState(action, target)
{
    protected override Vector3 OffsetAt(float time) => action.PositionDelta * time;
}

/// <summary>Moves to a place, seen from the parent or in the world; whatever else moves the object meanwhile is overwritten.</summary>
public class TolmiraMoveTo(float duration, Vector3 position, bool isWorld) : TolmiraMoveBy(duration, position)
{
    public Vector3 PositionEnd => PositionDelta;
    public bool IsWorld { get; } = isWorld;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraMoveToState(this, target);
}

public class TolmiraMoveToState(TolmiraMoveTo action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly Vector3 startPosition = action.IsWorld ? target.Position : target.LocalPosition;
    readonly Vector3 positionDelta = action.PositionEnd - (action.IsWorld ? target.Position : target.LocalPosition);

    public override void Update(float time)
    {
        if (!Target.Exists)
            return;
        var position = startPosition + positionDelta * time;
        if (action.IsWorld)
            Target.Position = position;
        else
            Target.LocalPosition = position;
    }
}
