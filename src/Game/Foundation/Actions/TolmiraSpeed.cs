namespace TolmiraKit.Actions;

/// <summary>Runs another action faster or slower. It has no time of its own, so it can't be a part of another action.</summary>
public class TolmiraSpeed(TolmiraFiniteTimeAction action, float speed) : TolmiraAction
{
    public float Speed { get; } = speed;
    public TolmiraFiniteTimeAction InnerAction { get; private set; } = action;

    public override TolmiraSpeedState StartAction(SceneObject target) => new(this, target);

    /// <summary>Reverses this action itself, where all others return a reversed copy.</summary>
    /// <returns>The inner action as it was before, at its own speed.</returns>
    public TolmiraFiniteTimeAction Reverse()
    {
        TolmiraDebug.LogFormat("Warning===QVSpeed.Reverse");
        InnerAction = InnerAction.Reverse();
        return InnerAction.Reverse();
    }
}

public class TolmiraSpeedState(TolmiraSpeed action, SceneObject target) : TolmiraActionState(action, target)
{
    readonly float speed = action.Speed;
    readonly TolmiraFiniteTimeActionState innerActionState = action.InnerAction.StartAction(target);

    public override bool IsDone => innerActionState.IsDone;
    public override void Step(float dt) => innerActionState.Step(speed * dt);

    public override void Stop()
    {
        innerActionState.Stop();
        base.Stop();
    }
}
