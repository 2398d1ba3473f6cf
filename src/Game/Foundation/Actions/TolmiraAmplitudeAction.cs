namespace TolmiraKit.Actions;

/// <summary>The base of actions that swing; it changes nothing itself.</summary>
public abstract class TolmiraAmplitudeAction(float duration, float amplitude) : TolmiraFiniteTimeAction(duration)
{
    public float Amplitude { get; } = amplitude;
}

public class TolmiraAmplitudeActionState(TolmiraAmplitudeAction action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    public float Amplitude { get; } = action.Amplitude;
    public float AmplitudeRate { get; set; } = 1;
}
