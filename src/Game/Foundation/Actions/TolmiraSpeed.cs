namespace TolmiraKit.Actions;

/// <summary>Runs another action faster or slower. It has no time of its own, so it can't be a part of another action.</summary>
public class TolmiraSpeed(TolmiraFiniteTimeAction action, float speed) : TolmiraAction
{
    public float Speed { get; } = speed;
    public TolmiraFiniteTimeAction InnerAction { get; } = action;

    public override TolmiraSpeedState StartAction(SceneObject target) => new(this, target);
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
