namespace Tolmira;

public enum OperationType { Exchange = 1, UseProp, Shuffle }

/// <summary>What the player did, or a shuffle. A special piece set off by a tap is an exchange with itself.</summary>
public readonly record struct OperationItem(
    OperationType OperType, int r1 = 0, int c1 = 0, int r2 = 0, int c2 = 0, bool success = true, PropsType propIdx = default);
