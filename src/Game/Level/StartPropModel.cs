namespace Tolmira;

/// <summary>A start booster in the player's hand.</summary>
public record struct StartPropModel(StartPropType type, int tmpNum)
{
    public bool locked, isUsed;

    /// <summary>How many the player has, of a locked one without those that every player begins with.</summary>
    public readonly int num => locked ? tmpNum - PropConfig.Current.GetPropInitNum(type) : tmpNum;
}
