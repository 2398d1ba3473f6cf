namespace TolmiraKit.Utils;

/// <summary>The eight ways on a board. Row 0 is at the bottom, so <see cref="Up"/> adds a row. Level files store the numbers.</summary>
public enum Direction { None, Up, Down, Left, Right, LeftUp, RightUp, LeftDown, RightDown }
