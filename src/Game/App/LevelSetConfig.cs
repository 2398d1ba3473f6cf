namespace Tolmira;

/// <summary>Settings that hold for every level.</summary>
public class LevelSetConfig
{
    static readonly StageLocal<LevelSetConfig> current = new(() => new());

    // In this order the table lists the coins of the special pieces.
    static readonly BombType[] RewardOrder = [BombType.Color, BombType.Cross, BombType.Horizontal, BombType.Square];

    public static LevelSetConfig Current => current.Value;

    /// <summary>Whether a colour bomb goes off when another bomb's blast reaches it.</summary>
    public bool IsColorBombTirggerByBomb;

    /// <summary>Coins for passing a level.</summary>
    public int PassLevelReward { get; set; }

    internal List<int> BombRewards { get; } = [];

    /// <summary>Coins for a special piece that goes off in the end-of-level bonus.</summary>
    public int GetBombReward(int bombType)
    {
        BombType type = (BombType)bombType;
        int index = Array.IndexOf(RewardOrder, type == BombType.Vertical ? BombType.Horizontal : type);
        return index >= 0 ? BombRewards.ElementAtOrDefault(index) : 0;
    }
}
