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

/// <summary>The special pieces that developers can have at the start of every play.</summary>
public enum AutoStartPropType { Line, Square, ColorBomb }
