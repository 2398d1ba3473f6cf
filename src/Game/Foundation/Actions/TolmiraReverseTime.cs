namespace TolmiraKit.Actions;

/// <summary>Plays another action backwards.</summary>
public class TolmiraReverseTime(TolmiraFiniteTimeAction action) : TolmiraFiniteTimeAction(action.Duration)
{
    public TolmiraFiniteTimeAction Other { get; } = action;

    public override TolmiraReverseTimeState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => Other;
}

public class TolmiraReverseTimeState(TolmiraReverseTime action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeActionState otherState = action.Other.StartAction(target);

    public override void Update(float time) => otherState.Update(1 - time);
    public override void Stop() => otherState.Stop();
}
