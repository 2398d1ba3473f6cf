using System.Runtime.CompilerServices;

namespace Tolmira;

/// <summary>Settings of the whole game. What the table doesn't say has the value given here.</summary>
public static class CommonConfig
{
    static readonly StageLocal<Dictionary<string, TolmiraJSONObject>> data = new(static () =>
        GameConfig.ReadRows("CommonConf", "CommonConfig::Init: Config").ToDictionary());

    /// <summary>How many lives a player can have.</summary>
    public static int energyMax => Number(5);

    /// <summary>The seconds until a life comes back by itself.</summary>
    public static int recoverInterval => Number(1800);

    /// <summary>How many coins a new player has.</summary>
    public static int initCash => Number();

    /// <summary>The first level with the day's offer.</summary>
    public static int FirstPromotionComeOutLevel => Number();

    /// <summary>The first level with the treasure.</summary>
    public static int OtherPromotionComeOutLevel => Number();

    /// <summary>The price in coins for getting all lives back at once.</summary>
    public static int diamondPriceOfFullEnergy => Number();

    /// <summary>How long the board camera rests at a stop before it goes on, in seconds.</summary>
    public static float cameraWaitTime => Number() / 1000f;

    // The table may hold all that follows, and nothing in the game goes by it yet.

    public static int initStar => Number();
    public static int levelEndBonusGold => Number();
    public static int[] mapAutoBoxesOrder => Numbers();
    public static int[] VideoAdsNewPlayerGroups => Numbers();

    public static int dailyBonuesEnableLevel => Number();
    public static int dailyBonusTimeFirstDayMinutes => Number();
    public static int dailybonusTimeIntervalMinutes => Number();

    public static int FirstPromotionComeOutDay => Number();
    public static int FirstPromotionComeOutCoins => Number();
    public static int OtherPromotionComeOutDay => Number();
    public static int OtherPromotionComeOutCoins => Number();

    public static int VisitingGeneratedRandomNameCount => Number(10);
    public static int VisitingGeneratedRandomLockSkinMaxCount => Number(2);

    /// <summary>The game's version in the store.</summary>
    public static string GameVersion => Value("Store")?.s ?? "";

    /// <summary>The version of the game's content in the store.</summary>
    public static string SRVersion => Value("SRVersion_Store")?.s ?? "";

    /// <summary>How many coins the player gets for signing in.</summary>
    public static int socialConnectBoxDiamondAward => Number(90);

    /// <summary>Seconds until signing in is offered again.</summary>
    public static int socialConnectBoxAutoInterval => Number(7200);

    /// <summary>The levels after which signing in is offered.</summary>
    public static HashSet<int> socialConnectBoxAutoLevels => [.. Numbers("socialConnectBoxAutoLevel")];

    /// <summary>The first level after which signing in is offered; -1 without one.</summary>
    public static int socialConnectBoxAutoShowLevelLimit => socialConnectBoxAutoLevels.DefaultIfEmpty(-1).Min();

    /// <summary>The price for finishing a piece of work at once: the longer it would still take, the higher.</summary>
    public static int GetBuildTimeCost(long leftTime)
    {
        var lengths = Value("buildTimeLength")?.list ?? [];
        if (leftTime <= 0 || lengths.Count == 0)
            return 0;
        var step = lengths.FindIndex(length => length!.l > leftTime);
        return Value("buildTimeCost")!.Get(step < 0 ? lengths.Count - 1 : step)!.i;
    }

    /// <summary>Takes another table instead of the game's own.</summary>
    internal static void Read(TolmiraJSONObject table) => data.Value = GameConfig.GetRows(table).ToDictionary();

    static int Number(int missing = 0, [CallerMemberName] string row = "") => Value(row)?.i ?? missing;

    static int[] Numbers([CallerMemberName] string row = "") => [.. Value(row)?.list?.Select(static number => number!.i) ?? []];

    static TolmiraJSONObject? Value(string row) => data.Value.GetValueOrDefault(row)?.Get("value");
}
