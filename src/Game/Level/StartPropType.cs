namespace Tolmira;

/// <summary>The boosters chosen before a level.</summary>
public enum StartPropType
{
    None,
    Stripe,
    Square,
    ColorBomb,
    Bomb,
}

/// <summary>The same, given without being asked.</summary>
public enum AutoStartPropType { Line, Square, ColorBomb }
