namespace Tolmira;

/// <summary>Where a play stands.</summary>
public enum LevelPlayStep
{
    None,
    Start,
    Playing,
    JammingTime,        // the bonus after a win: moves that are left become bombs
    Ended,              // lost or given up
}
