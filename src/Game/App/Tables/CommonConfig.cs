namespace Tolmira;

/// <summary>Settings of the whole game. What the table doesn't say has the value given here.</summary>
public static class CommonConfig
{
    static readonly StageLocal<Dictionary<string, TolmiraJSONObject>> data = new(static () =>
        GameConfig.ReadRows("CommonConf", "CommonConfig::Init: Config").ToDictionary());

    /// <summary>Lives that come back by themselves, and the seconds that each takes.</summary>
    public static int energyMax => Value("energyMax")?.i ?? 5;
    public static int recoverInterval => Value("recoverInterval")?.i ?? 1800;

    /// <summary>Coins of a new player.</summary>
    public static int initCash => Value("initCash")?.i ?? 0;

    /// <summary>The first levels with the day's offer, and with the treasure.</summary>
    public static int FirstPromotionComeOutLevel => Value("FirstPromotionComeOutLevel")?.i ?? 0;
    public static int OtherPromotionComeOutLevel => Value("OtherPromotionComeOutLevel")?.i ?? 0;

    /// <summary>Coins for all lives at once.</summary>
    public static int diamondPriceOfFullEnergy => Value("diamondPriceOfFullEnergy")?.i ?? 0;

    /// <summary>How long the board camera rests at a stop before it goes on, in seconds.</summary>
    public static float cameraWaitTime => (Value("cameraWaitTime")?.i ?? 0) * 0.001f;

    /// <summary>What it costs not to wait any longer for a piece of work: the more, the longer it would still take.</summary>
    public static int GetBuildTimeCost(long leftTime)
    {
        var lengths = Value("buildTimeLength")?.list ?? [];
        if (leftTime <= 0 || lengths.Count == 0)
            return 0;
        var step = lengths.FindIndex(length => length!.l > leftTime);
        return Value("buildTimeCost")!.Get(step < 0 ? lengths.Count - 1 : step)!.i;
    }

    static TolmiraJSONObject? Value(string row) => data.Value.GetValueOrDefault(row)?.Get("value");
}
