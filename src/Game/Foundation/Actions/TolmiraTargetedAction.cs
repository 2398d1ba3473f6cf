namespace TolmiraKit.Actions;

/// <summary>Changes another object than the one that it runs on; stopping the runs of the latter stops it, too.</summary>
public class TolmiraTargetedAction(SceneObject target, TolmiraFiniteTimeAction action) : TolmiraFiniteTimeAction(action.Duration)
{
    public TolmiraFiniteTimeAction TargetedAction { get; } = action;
    public SceneObject ForcedTarget { get; } = target;

    public override TolmiraTargetedActionState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraTargetedAction(ForcedTarget, TargetedAction.Reverse());
}

public class TolmiraTargetedActionState(TolmiraTargetedAction action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeActionState actionState = action.TargetedAction.StartAction(action.ForcedTarget);

    public override void Update(float time) => actionState.Update(time);
    public override void Stop() => actionState.Stop();
}
