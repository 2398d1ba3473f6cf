namespace Tolmira;

public enum EngineState
{
    /// <summary>The engine is not made yet, or has gone with its scene.</summary>
    Destroyed = -1,
    Created,
    /// <summary>The engine is bound to a level.</summary>
    Initialized,
    RoundRunning,
    /// <summary>The round has ended, and the board is still.</summary>
    RoundEnded,
}
