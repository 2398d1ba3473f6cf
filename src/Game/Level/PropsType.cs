namespace Tolmira;

/// <summary>The props used inside a level.</summary>
public enum PropsType
{
    None,
    Spoon,
    Cross,
    ColorBomb,
    Add5Moves,
}
