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
