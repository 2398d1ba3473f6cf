namespace TolmiraKit.Actions;

/// <summary>Lets time pass.</summary>
public class TolmiraDelayTime(float duration) : TolmiraFiniteTimeAction(duration)
{
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraDelayTime(Duration);
}
