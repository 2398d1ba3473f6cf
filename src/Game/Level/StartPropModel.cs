namespace Tolmira;

/// <summary>A start booster in the player's hand.</summary>
public record struct StartPropModel(StartPropType type, int num)
{
    public bool locked, isUsed;
}
