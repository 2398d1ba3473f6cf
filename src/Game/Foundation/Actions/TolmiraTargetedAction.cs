namespace TolmiraKit.Actions;

/// <summary>Changes an object other than the one that runs it. To stop it, stop the actions of the one that runs it.</summary>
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
