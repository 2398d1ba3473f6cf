namespace TolmiraKit.Actions;

/// <summary>
/// Changes the pace of another action, not what it does. The eased time may leave the range from 0 to 1: then a move begins the wrong way, or goes
/// too far before it comes back.
/// </summary>
public class TolmiraActionEase(TolmiraFiniteTimeAction action) : TolmiraFiniteTimeAction(action.Duration)
{
    public TolmiraFiniteTimeAction InnerAction { get; } = action;

    protected internal virtual float Ease(float time) => time;

    public override TolmiraActionEaseState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraActionEase(InnerAction.Reverse());
}

public class TolmiraActionEaseState(TolmiraActionEase action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    public TolmiraFiniteTimeActionState InnerActionState { get; } = action.InnerAction.StartAction(target);

    public override void Update(float time) => InnerActionState.Update(action.Ease(time));

    public override void Stop()
    {
        InnerActionState.Stop();
        base.Stop();
    }
}

/// <summary>Changes an action's pace by a curve that the caller gives.</summary>
public class TolmiraEaseCustom(TolmiraFiniteTimeAction action, Func<float, float> easeFunc) : TolmiraActionEase(action)
{
    public Func<float, float> EaseFunc { get; } = easeFunc;

    protected internal override float Ease(float time) => EaseFunc(time);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraReverseTime(this);
}
