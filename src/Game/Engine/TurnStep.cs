namespace Tolmira;

/// <summary>The part of a frame that a running round is in, for measurements.</summary>
public enum TurnStep { None, Commands, Moves, Landings, Decisions }
