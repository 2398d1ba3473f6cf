namespace TolmiraKit.Actions;

/// <summary>The base of the curves with a rate of the caller's choice. On its own it follows one fixed curve.</summary>
public class TolmiraEaseRateAction(TolmiraFiniteTimeAction action, float rate) : TolmiraActionEase(action)
{
    public float Rate { get; } = rate;

    protected internal override float Ease(float time) => TolmiraEaseMath.ExpoOut(time);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseRateAction(InnerAction.Reverse(), 1 / Rate);

    protected static float Power(float time, float exponent) => (float)Math.Pow(time, exponent);
}

/// <summary>Lets an action start slowly: the higher the rate, the slower; 1 is an even pace.</summary>
public class TolmiraEaseIn(TolmiraFiniteTimeAction action, float rate) : TolmiraEaseRateAction(action, rate)
{
    protected internal override float Ease(float time) => Power(time, Rate);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseIn(InnerAction.Reverse(), 1 / Rate);
}

public class TolmiraEaseOut(TolmiraFiniteTimeAction action, float rate) : TolmiraEaseRateAction(action, rate)
{
    protected internal override float Ease(float time) => Power(time, 1 / Rate);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseOut(InnerAction.Reverse(), 1 / Rate);
}

public class TolmiraEaseInOut(TolmiraFiniteTimeAction action, float rate) : TolmiraEaseRateAction(action, rate)
{
    protected internal override float Ease(float time) => time < 0.5f ? 0.5f * Power(2 * time, Rate) : 1 - 0.5f * Power(2 - 2 * time, Rate);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraEaseInOut(InnerAction.Reverse(), Rate);
}
