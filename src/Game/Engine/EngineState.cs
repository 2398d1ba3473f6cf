namespace Tolmira;

public enum EngineState
{
    /// <summary>Not made yet, or gone with its scene.</summary>
    Destroyed = -1,
    Created,
    /// <summary>Bound to a level.</summary>
    Initialized,
    RoundRunning,
    /// <summary>The board is still.</summary>
    RoundEnded,
}
