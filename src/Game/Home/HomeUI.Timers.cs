using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The count-downs of the home screen: the next life, lives without end, the daily pack. They tick once a second, at once
/// when they start, and of each kind one runs. Dates in the store let the next launch go on from here.
/// </summary>
public partial class HomeUI
{
    /// <summary>What stands in the place of the time when no life is missing.</summary>
    public const string Full = "Full";

    const float Hour = 3600;

    Routine? coroutineCountLive, coroutineCountInfinityLive, coroutineCountDailyPack;

    /// <summary>After the timers have caught up with the calendar.</summary>
    public void ShowTimers()
    {
        SetLiveTxt();
        ShowBestDeal();
    }

    void ShowBestDeal()
    {
        bestDeal.Active = User.LevelPlay >= CommonConfig.FirstPromotionComeOutLevel && User.IsShowDailyPack == 0;
        if (bestDeal.Active)
            StartCoroutineCountDailyPack();
    }

    public void SetLiveTxt()
    {
        amountLiveTxt.Value = $"{User.Live}";
        var endless = User.TimeHeartInfinity > 0;
        infinityLiveObj.Active = endless;
        amountLiveObj.Active = !endless;
        if (!endless)
        {
            ShowRefill();
            return;
        }
        ShowPlus(addLive, liveTxt, false);              // none is missed now
        StartCoroutineCountLiveInfinity();
    }

    void ShowRefill()
    {
        ShowPlus(addLive, liveTxt, User.Live < User.MAX_Live);
        if (addLive.Active)
            StartCoroutineCountLive();
        else
            liveTxt.Value = Full;
    }

    public void StartCoroutineCountLive()
    {
        coroutineCountLive?.Stop();
        coroutineCountLive = StartRoutine(EverySecond(RefillTick));
    }

    public void StartCoroutineCountLiveInfinity()
    {
        coroutineCountLive?.Stop();
        coroutineCountInfinityLive?.Stop();
        coroutineCountInfinityLive = StartRoutine(EverySecond(InfinityTick));
    }

    /// <param name="reset">The lives are full now: show it.</param>
    public void StopCoroutineCountLive(bool reset)
    {
        if (coroutineCountLive is null)
            return;
        coroutineCountLive.Stop();
        if (reset)
            ShowFull();
    }

    void ShowFull()
    {
        liveTxt.Value = Full;
        amountLiveTxt.Value = $"{User.Live}";
        ShowPlus(addLive, liveTxt, false);
    }

    void StartCoroutineCountDailyPack()
    {
        coroutineCountDailyPack?.Stop();
        coroutineCountDailyPack = StartRoutine(EverySecond(DailyPackTick));
    }

    /// <summary>For as long as the tick answers true.</summary>
    static IEnumerator<Wait> EverySecond(Func<bool> tick)
    {
        while (tick())
            yield return Wait.Seconds(1);
    }

    bool RefillTick()
    {
        var elapsed = Clock.Now - User.startTimeResetHeart;
        if (elapsed < User.Time_Reset_Heart)
        {
            liveTxt.Value = TimeProcess.ConvertSecondToMinute(User.Time_Reset_Heart - elapsed);
            return true;
        }
        var (lives, rest) = Math.DivRem((int)elapsed, User.Time_Reset_Heart);       // nobody counted during a long level
        User.startTimeResetHeart = Clock.Now - rest;
        User.Live += lives;
        StoredDate.Set("LastTimeResetHearth", secondsAgo: rest);                    // or the next launch would give these lives again
        amountLiveTxt.Value = $"{User.Live}";
        if (User.Live < User.MAX_Live)
            return true;
        ShowFull();
        return false;
    }

    bool InfinityTick()
    {
        var remaining = User.TimeHeartInfinity - (Clock.Now - User.startTimeResetHeart);
        if (remaining > 0)
        {
            liveTxt.Value = remaining > Hour ? TimeProcess.ConvertSecondToHour(remaining) : TimeProcess.ConvertSecondToMinute(remaining);
            return true;
        }
        User.TimeHeartInfinity = 0;
        User.startTimeResetHeart = Math.Max(User.startTimeResetHeart, Clock.Now - User.Time_Reset_Heart);       // one life has come back meanwhile, at most
        ShowRefill();
        infinityLiveObj.Active = false;
        amountLiveObj.Active = true;
        return false;
    }

    bool DailyPackTick()
    {
        if (Clock.Now - User.startTimeResetShowDailyPack < UserConfig.DailyPackSeconds)
            return true;
        User.IsShowDailyPack = 1;
        bestDeal.Active = false;
        StoredDate.Set("LastTimeDailyPack");
        return false;
    }
}
