namespace Tolmira;

/// <summary>The sub-kind of a bomb, and of a fish. Level files store the numbers.</summary>
public enum BombType
{
    None,
    Horizontal,
    Vertical,
    Square,
    Color,
    Dye,
    Cross,
    EightDirection,
    BigBomb2x2,
}
