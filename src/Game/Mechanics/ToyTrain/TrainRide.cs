namespace Tolmira;

/// <summary>
/// One way of a train, in cells and seconds. Its command and its carriages go by the same numbers: it gathers speed, rolls and
/// brakes, or rolls on to the station, into which it only grows faster.
/// </summary>
public readonly record struct TrainRide(float Cells, TrainRide.End Ends, float Speed)
{
    public enum End { Brakes, RollsOn, SpeedsUp }

    const float Acceleration = 6, FullSpeed = 2, SpeedForOneCell = 1.5f;

    /// <summary>Until it has its speed, and until it has lost it again.</summary>
    public float Ease => Speed / Acceleration;

    public float Seconds => Cells <= 0 ? 0 : Ends switch
    {
        End.Brakes => Cells / Speed + Ease,
        End.RollsOn => Cells / Speed + Ease / 2,
        _ => (MathF.Sqrt(Speed * Speed + 2 * Acceleration * Cells) - Speed) / Acceleration,
    };

    public static TrainRide Along(int cells, bool brakes) => new(cells, brakes ? End.Brakes : End.RollsOn, cells < 2 ? SpeedForOneCell : FullSpeed);

    /// <summary>From the cell before the station, or from further back, as fast as it has come there.</summary>
    public TrainRide IntoStation(float cells) => new(cells, End.SpeedsUp, Cells > 0 ? Speed : 0);

    /// <summary>How far it has got.</summary>
    public float At(float time)
    {
        if (time >= Seconds)
            return Cells;
        if (Ends == End.SpeedsUp)
            return Speed * time + Acceleration * time * time / 2;
        if (time < Ease)
            return Acceleration * time * time / 2;
        var left = Seconds - time;
        return Ends == End.Brakes && left < Ease ? Cells - Acceleration * left * left / 2 : (time - Ease / 2) * Speed;
    }
}
