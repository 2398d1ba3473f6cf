namespace Tolmira;

/// <summary>The boosters used within a level: hammer, drill, potion, and five more moves.</summary>
public enum PropsType
{
    None,
    Spoon,
    Cross,
    ColorBomb,
    Add5Moves,
}
