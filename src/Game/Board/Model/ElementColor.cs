namespace Tolmira;

/// <summary>Colours of pieces. Level files store the numbers.</summary>
public enum ElementColor
{
    None,
    Red,
    Blue,
    Green,
    Yellow,
    Purple,
    Brown,
    Pink,
    MagicMirror,
    AlternaterColor,
    MushroomColor,
    Popcorn,
}
