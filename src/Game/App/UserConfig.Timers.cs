namespace Tolmira;

/// <summary>
/// What comes back to the player with time. While the game runs, timers count from a start on its clock; dates in the
/// store carry them from one run to the next, so a start may well lie before the run.
/// </summary>
public partial class UserConfig
{
    /// <summary>How long the day's offer holds, and how long it rests.</summary>
    public const int DailyPackSeconds = 86400;

    /// <summary>Serves the next life and the unlimited lives alike.</summary>
    public float startTimeResetHeart;

    public float startTimeResetCoinFree, startTimeResetTreasure, startTimeResetShowDailyPack;

    /// <summary>
    /// Gives what fell due while the game was closed, or the machine asleep. Each grant moves its date on, so that no later
    /// call gives it again.
    /// </summary>
    public void CatchUp()
    {
        BeginDay();
        if (CoinFree == 0 && !Runs("LastTimeCoinFree", Time_Reset_Coin_Free, ref startTimeResetCoinFree))
            CoinFree = 1;

        if (TimeHeartInfinity > 0 && !Runs("LastTimeHeartInfinity", TimeHeartInfinity, ref startTimeResetHeart))
            TimeHeartInfinity = 0;

        if (LevelPlay >= CommonConfig.FirstPromotionComeOutLevel && !Runs("LastTimeDailyPack", DailyPackSeconds, ref startTimeResetShowDailyPack))
            IsShowDailyPack = 1;
        if (LevelPlay >= CommonConfig.OtherPromotionComeOutLevel && !Runs("LastTimeTreasure", Time_Reset_Treasure, ref startTimeResetTreasure))
            CurrentTreasure = 0;

        if (Live < MAX_Live)
            RefillLives();
    }

    /// <summary>Renews what adverts may give, once a day.</summary>
    public void BeginDay()
    {
        if (StoredDate.DaysSince("LastTimeOpen") < 1)
            return;
        StoredDate.SetToday("LastTimeOpen");
        AllowAdverts();
    }

    /// <summary>Lives without end for a while longer.</summary>
    public void AddEndlessLives(int seconds) =>
        TimeHeartInfinity = Lengthened(TimeHeartInfinity, seconds, "LastTimeHeartInfinity", ref startTimeResetHeart);

    /// <summary>A time that ran out unseen, because nothing showed it, must not swallow the new one.</summary>
    static int Lengthened(int granted, int seconds, string key, ref float start)
    {
        if (granted > 0 && Clock.Now - start < granted)
            return granted + seconds;
        start = Clock.Now;
        StoredDate.Set(key);
        return seconds;
    }

    void AllowAdverts()
    {
        HeartFree = 5;
        CoinWatchAds = 10;
    }

    void RefillLives()
    {
        var (lives, rest) = Math.DivRem(StoredDate.SecondsSince("LastTimeResetHearth"), Time_Reset_Heart);
        if (lives > 0)
        {
            Live += (int)Math.Min(lives, MAX_Live);
            StoredDate.Set("LastTimeResetHearth", secondsAgo: rest);
        }
        if (TimeHeartInfinity == 0 && Live < MAX_Live)
            startTimeResetHeart = Clock.Now - rest;
    }

    /// <summary>Whether the timer goes on, and since when by this run's clock. One that ended begins anew.</summary>
    static bool Runs(string key, int seconds, ref float start)
    {
        var passed = StoredDate.SecondsSince(key);
        var runs = passed < seconds;
        if (!runs)
            StoredDate.Set(key);
        start = Clock.Now - (runs ? passed : 0);
        return runs;
    }
}
