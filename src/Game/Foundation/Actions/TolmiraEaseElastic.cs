namespace TolmiraKit.Actions;

/// <summary>Swings about the end like a spring; the period is a share of the whole time.</summary>
public class TolmiraEaseElastic(TolmiraFiniteTimeAction action, float period = 0.3f) : TolmiraActionEase(action)
{
    public float Period { get; } = period;

    /// <summary>Null, because only the in, out and in-out kinds can be reversed.</summary>
    public override TolmiraFiniteTimeAction Reverse() => null!;
}

public class TolmiraEaseElasticIn(TolmiraFiniteTimeAction action, float period = 0.3f) : TolmiraEaseElastic(action, period)
{
    protected internal override float Ease(float time) => TolmiraEaseMath.ElasticIn(time, Period);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseElasticOut(InnerAction.Reverse(), Period);
}

public class TolmiraEaseElasticOut(TolmiraFiniteTimeAction action, float period = 0.3f) : TolmiraEaseElastic(action, period)
{
    protected internal override float Ease(float time) => TolmiraEaseMath.ElasticOut(time, Period);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseElasticIn(InnerAction.Reverse(), Period);
}

public class TolmiraEaseElasticInOut(TolmiraFiniteTimeAction action, float period = 0.3f) : TolmiraEaseElastic(action, period)
{
    protected internal override float Ease(float time) => TolmiraEaseMath.ElasticInOut(time, Period);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseElasticInOut(InnerAction.Reverse(), Period);
}
