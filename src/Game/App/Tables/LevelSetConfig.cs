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

    /// <summary>How many coins the player gets for passing a level.</summary>
    public int PassLevelReward { get; set; }

    /// <summary>A setting of the table that nothing follows: lessons come in any case.</summary>
    public bool OpenTutor { get; set; } = true;

    /// <summary>The last main level that may be played.</summary>
    public int MaxOpenedLevel { get; set; } = 60;

    internal List<int> BombRewards { get; } = [];

    public void Reset()
    {
        BombRewards.Clear();
        MaxOpenedLevel = 60;
        OpenTutor = true;
    }

    public void Init()
    {
        Reset();
        if (GameConfig.Instance.GetConfig("DataAllLevel-LevelSetConf") is not { isDict: true } table)
        {
            TolmiraDebug.LogError("LevelSetConfig::Init: Config is null.");
            return;
        }
        foreach (var (key, row) in GameConfig.GetRows(table))
            InitValue(key, row.Require("Value"));
    }

    public void InitValue(string key, TolmiraJSONObject value)
    {
        switch (key)
        {
            case "PassLevelReward": PassLevelReward = value.i; break;
            case "BombReward": BombRewards.AddRange(value.list!.Select(coins => coins!.i)); break;
            case "hintInterval": GameConfig.HINT_INTERVAL = value.i; break;
            case "OpenTutor": OpenTutor = value.i != 0; break;
            case "maxOpenedLevel": MaxOpenedLevel = value.i; break;
            case "IsColorBombTirggerByBomb": IsColorBombTirggerByBomb = value.i != 0; break;
        }
    }

    /// <summary>How many coins a special piece brings that goes off in the end-of-level bonus.</summary>
    public int GetBombReward(int bombType)
    {
        var type = (BombType)bombType;
        var index = Array.IndexOf(RewardOrder, type == BombType.Vertical ? BombType.Horizontal : type);
        return index >= 0 ? BombRewards.ElementAtOrDefault(index) : 0;
    }
}
