namespace Tolmira;

/// <summary>Lifts its object along a curve, to see how one feels before it goes into the game.</summary>
public sealed class AnimationTest : Component, IEveryFrame
{
    public required Curve aniCurve;
    public float distance = 500;

    float time;

    public void Begin() => time = 0;

    public void EveryFrame()
    {
        time += Clock.Delta;
        Object.LocalPosition = new(0, aniCurve.At(time) * distance, 0);
    }
}
