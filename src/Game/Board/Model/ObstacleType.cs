namespace Tolmira;

/// <summary>What may lie over a piece. Level files store the numbers.</summary>
public enum ObstacleType
{
    None,
    Pretzel,
    Bubble,
    Chain,
    Container,
    IceBlock,
}
