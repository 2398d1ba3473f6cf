namespace Tolmira;

/// <summary>A start booster in the player's hand.</summary>
public record struct StartPropModel(StartPropType type, int tmpNum)
{
    public bool locked, isUsed;

    /// <summary>How many of the booster the player has; while it is locked, those that every player begins with don't count.</summary>
    public readonly int num => locked ? tmpNum - PropConfig.Current.GetPropInitNum(type) : tmpNum;
}
