namespace Tolmira;

/// <summary>
/// One ride of a train, in cells and seconds, which its command and its carriages share: it gathers speed, rolls, and brakes or rolls on to the
/// station. The last ride, into the station, only gets faster.
/// </summary>
public readonly record struct TrainRide(float Cells, TrainRide.End Ends, float Speed)
{
    public enum End { Brakes, RollsOn, SpeedsUp }

    const float Acceleration = 6, FullSpeed = 2, SpeedForOneCell = 1.5f;

    /// <summary>Whether the way is too short for the full speed: the train speeds up on one half of it, and brakes on the other.</summary>
    public bool justEase => Ends == End.Brakes && Cells <= Speed * Speed / Acceleration;

    /// <summary>Seconds that the train takes to reach its speed, and to lose it again.</summary>
    public float Ease => justEase ? MathF.Sqrt(Cells / Acceleration) : Speed / Acceleration;

    public float Seconds => Cells <= 0 ? 0 : Ends switch
    {
        End.Brakes => justEase ? 2 * Ease : Cells / Speed + Ease,
        End.RollsOn => Cells / Speed + Ease / 2,
        _ => (MathF.Sqrt(Speed * Speed + 2 * Acceleration * Cells) - Speed) / Acceleration,
    };

    public static TrainRide Along(int cells, bool brakes) => new(cells, brakes ? End.Brakes : End.RollsOn, cells < 2 ? SpeedForOneCell : FullSpeed);

    /// <summary>The ride that follows into the station: it begins as fast as this one ends, or from a standstill if the train hasn't moved.</summary>
    public TrainRide IntoStation(float cells) => new(cells, End.SpeedsUp, Cells > 0 ? Speed : 0);

    /// <summary>How many cells the train has gone after so many seconds.</summary>
    public float At(float time)
    {
        if (time >= Seconds)
            return Cells;
        if (Ends == End.SpeedsUp)
            return Speed * time + Acceleration * time * time / 2;
        if (time < Ease)
            return Acceleration * time * time / 2;
        var left = Seconds - time;
        return Ends == End.Brakes && left <= Ease ? Cells - Acceleration * left * left / 2 : (time - Ease / 2) * Speed;
    }
}
