namespace Tolmira;

/// <summary>Where a play stands.</summary>
public enum LevelPlayStep
{
    None,
    Start,
    Playing,
    JammingTime,
    Ended,
}
