namespace Tolmira;

/// <summary>How fast pieces fall, in cells and seconds. Long cascades speed them up until the round ends.</summary>
public class ElemMoveSpeedController
{
    const float StartVelocity = 3.3f, TopVelocity = 18, Gain = 28;

    public float InitialVelocity { get; private set; } = StartVelocity;
    public float MaxVelocity { get; private set; } = TopVelocity;
    public float Acceleration { get; private set; } = Gain;

    public void Reset() => UpdateSpeed(1);

    public void UpdateSpeed(float scale)
    {
        InitialVelocity = scale * StartVelocity;
        MaxVelocity = scale * TopVelocity;
        Acceleration = scale * Gain;
    }
}
