namespace Tolmira;

/// <summary>Which cells take part when a board without a move is shuffled.</summary>
public enum ShuffleType { Normal, ContainCellsUnderCurtains }
