using System.Numerics;

namespace TolmiraKit.Actions;

/// <summary>Moves by an offset in a number of equally high jumps.</summary>
public class TolmiraJumpBy(float duration, Vector3 position, float height, uint jumps) : TolmiraFiniteTimeAction(duration)
{
    public Vector3 Position { get; } = position;
    public float Height { get; } = height;
    public uint Jumps { get; } = jumps;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraJumpByState(this, target, Position);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraJumpBy(Duration, -Position, Height, Jumps);
}

/// <summary>Jumps to a place, seen from the parent.</summary>
public class TolmiraJumpTo(float duration, Vector3 position, float height, uint jumps) : TolmiraJumpBy(duration, position, height, jumps)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraJumpByState(this, target, Position - target.LocalPosition);
}

public class TolmiraJumpByState(TolmiraJumpBy action, SceneObject target, Vector3 delta) : TolmiraOffsetState(action, target)
{
    protected override Vector3 OffsetAt(float time)
    {
        var jump = action.Jumps * time % 1;
        return delta * time + Vector3.UnitY * (action.Height * 4 * jump * (1 - jump));
    }
}
