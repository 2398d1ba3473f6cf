namespace Tolmira;

/// <summary>What a reward notice shows, and whether another offer follows it.</summary>
public record RewardInfo(SystemAwardItem[]? dataRewards, int coinBonus, bool isShowReward)
{
    public RewardInfo(SystemAwardItem[]? rewards) : this(rewards, 0, false) { }

    /// <summary>The coins of the reward, which the counter shows only when they land.</summary>
    public PropertyViewDelayInfo<int>? onTheWay;
}
