namespace Tolmira;

/// <summary>The class of a piece when two are swapped; a swap's kind is worked out from two of these numbers.</summary>
public enum ElementCombo
{
    None = -1,          // can't be swapped
    Invalid,            // can be swapped, but not with a colour bomb
    Bomb,
    Normal,
    Fish = Normal,
    Square = 4,
    Striped = 8,
    Cross = 16,
    Color = 32,
    Dye = Color,
}
