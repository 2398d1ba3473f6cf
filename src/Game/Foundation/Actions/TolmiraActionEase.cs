namespace TolmiraKit.Actions;

/// <summary>
/// Changes the pace of another action, not what it does. An eased time beyond 0 and 1 is passed on as it is: a move that
/// swings back first goes too far.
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

/// <summary>Eased by a curve of the caller.</summary>
public class TolmiraEaseCustom(TolmiraFiniteTimeAction action, Func<float, float> easeFunc) : TolmiraActionEase(action)
{
    public Func<float, float> EaseFunc { get; } = easeFunc;

    protected internal override float Ease(float time) => EaseFunc(time);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraReverseTime(this);
}
