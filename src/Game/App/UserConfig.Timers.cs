namespace Tolmira;

/// <summary>
/// The part of the profile that comes back to the player with time. Only the dates in the store count: whoever asks gets what has fallen due by then,
/// once, whether the game ran meanwhile, slept or was closed.
/// </summary>
public partial class UserConfig
{
    const int Day = 86400;
    const string LastLife = "LastTimeResetHearth", LastFreeCoins = "LastTimeCoinFree", LastDeal = "LastTimeDailyPack", LastTreasure = "LastTimeTreasure";

    public int MAX_Live => CommonConfig.energyMax;

    // Seconds until a life, the free coins and the first treasure come back.
    public int Time_Reset_Heart => CommonConfig.recoverInterval;
    public int Time_Reset_Coin_Free => 21600;
    public int Time_Reset_Treasure => 30 * Day;

    public FreeTime EndlessLives { get; } = new("TimeHeartInfinity");

    /// <summary>Whether the player has a life left, or endless lives, and so may begin a level.</summary>
    public bool HasLives => Live > 0 || EndlessLives.Runs;

    /// <summary>The player's lives. They come back while lives are endless, too.</summary>
    public int Live
    {
        get
        {
            if (Store.Int("Live") < MAX_Live && Math.DivRem(StoredDate.SecondsSince(LastLife), Time_Reset_Heart) is var (back, rest) && back > 0)
            {
                StoredDate.Set(LastLife, secondsAgo: rest);
                Live = Store.Int("Live") + (int)Math.Min(back, MAX_Live);
            }
            return Store.Int("Live");
        }
        set => Store.Set("Live", Math.Clamp(value, 0, MAX_Live));
    }

    /// <summary>Seconds until the next life comes back; 0 while none is missing.</summary>
    public int NextLifeIn => Live < MAX_Live ? Left(LastLife, Time_Reset_Heart) : 0;

    /// <summary>Whether free coins wait for the player: 1 while they do, otherwise 0. Who takes them gets the next after some hours.</summary>
    public int CoinFree
    {
        get
        {
            if (Store.Int("CoinFree") == 0 && StoredDate.SecondsSince(LastFreeCoins) >= Time_Reset_Coin_Free)
                CoinFree = 1;
            return Store.Int("CoinFree");
        }
        set
        {
            Store.Set("CoinFree", value);
            StoredDate.Set(LastFreeCoins);
        }
    }

    public int FreeCoinsIn => CoinFree == 0 ? Left(LastFreeCoins, Time_Reset_Coin_Free) : 0;

    /// <summary>Seconds until the deal of the day makes way for the next.</summary>
    public int DealLeft
    {
        get
        {
            BeginsAnew(LastDeal, Day);
            return Left(LastDeal, Day);
        }
    }

    /// <summary>Seconds until the treasure begins anew with its first pack.</summary>
    public int TreasureLeft
    {
        get
        {
            RenewTreasure();
            return Left(LastTreasure, Time_Reset_Treasure);
        }
    }

    /// <summary>The place of the next treasure pack in its table, from 0.</summary>
    public int CurrentTreasure
    {
        get
        {
            RenewTreasure();
            return Store.Int("CurrentTreasure");
        }
        set => Store.Set("CurrentTreasure", value);
    }

    /// <summary>Goes back to the first treasure pack once the time of the treasure is over.</summary>
    void RenewTreasure()
    {
        if (BeginsAnew(LastTreasure, Time_Reset_Treasure))
            CurrentTreasure = 0;
    }

    // What adverts may still give today.
    public int HeartFree { get => OfToday("HeartFree"); set => Store.Set("HeartFree", value); }
    public int CoinWatchAds { get => OfToday("CoinWatchAds"); set => Store.Set("CoinWatchAds", value); }

    int OfToday(string allowance)
    {
        if (StoredDate.DaysSince("LastTimeOpen") > 0)
            AllowAdverts();
        return Store.Int(allowance);
    }

    void AllowAdverts()
    {
        StoredDate.SetToday("LastTimeOpen");
        HeartFree = 5;
        CoinWatchAds = 10;
    }

    /// <summary>Begins the next period if one has run out, and answers whether it did.</summary>
    static bool BeginsAnew(string since, int seconds)
    {
        if (StoredDate.SecondsSince(since) < seconds)
            return false;
        StoredDate.Set(since);
        return true;
    }

    static int Left(string since, int seconds) => seconds - (int)StoredDate.SecondsSince(since);
}
