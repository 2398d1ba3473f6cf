namespace Tolmira;

/// <summary>How fast pieces fall, in cells and seconds. Long cascades speed them up until the round ends.</summary>
public class ElemMoveSpeedController
{
    public float InitialVelocity { get; private set; } = GameConfig.MOVE_SPEED;
    public float MaxVelocity { get; private set; } = GameConfig.MOVE_SPEED_MAX;
    public float Acceleration { get; private set; } = GameConfig.MOVE_ACCELERATION;

    public void Reset() => UpdateSpeed(1);

    public void UpdateSpeed(float scale)
    {
        InitialVelocity = scale * GameConfig.MOVE_SPEED;
        MaxVelocity = scale * GameConfig.MOVE_SPEED_MAX;
        Acceleration = scale * GameConfig.MOVE_ACCELERATION;
    }
}
