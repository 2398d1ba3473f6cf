namespace Tolmira;

/// <summary>How hard a level is meant to be.</summary>
public enum LevelBand
{
    Middle,

    /// <summary>A level that brings something new, or lets players catch their breath.</summary>
    Easy,

    Hard,

    /// <summary>The hardest level of its stretch of the road; most players need several tries.</summary>
    Gate,

    /// <summary>A level with few moves, and one answer to find.</summary>
    Puzzle,
}
