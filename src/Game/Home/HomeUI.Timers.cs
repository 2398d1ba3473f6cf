using static Tolmira.Kit;

namespace Tolmira;

/// <summary>What goes by the clock on the home screen: lives, the deal of the day, the treasure. Stored dates say how they stand.</summary>
public partial class HomeUI
{
    /// <summary>What stands in the place of the time when no life is missing.</summary>
    const string Full = "Full";

    const int Hour = 3600;

    void ShowTimers()
    {
        SetLiveTxt();
        ShowTreasure();
        bestDeal.Active = User.LevelPlay >= CommonConfig.FirstPromotionComeOutLevel;
    }

    public void SetLiveTxt()
    {
        var (lives, endless) = (User.Live, User.EndlessLives.Left);
        var isMissing = endless == 0 && lives < User.MAX_Live;
        amountLiveTxt.Value = $"{lives}";
        amountLiveObj.Active = endless == 0;
        infinityLiveObj.Active = endless > 0;
        ShowPlus(addLive, liveTxt, isMissing);
        liveTxt.Value = endless > Hour ? TimeProcess.ConvertSecondToHour(endless)
            : endless > 0 ? TimeProcess.ConvertSecondToMinute(endless)
            : isMissing ? TimeProcess.ConvertSecondToMinute(User.NextLifeIn)
            : Full;
    }
}
