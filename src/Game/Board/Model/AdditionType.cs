namespace Tolmira;

/// <summary>What may lie under a piece. Level files store the numbers.</summary>
public enum AdditionType
{
    None,
    IceLayer,
    Honey,
    Cloud,
    Tiles,
    RedCarpet,
}
