namespace Tolmira;

/// <summary>What a frame of a round is at, for those who measure it.</summary>
public enum TurnStep { None, Commands, Moves, Landings, Decisions }
