namespace Tolmira;

/// <summary>What the buttons of the home screen do.</summary>
public partial class HomeUI
{
    const int LastLevelWithoutTreasure = 34, LastLevelWithoutDailyPack = 15;

    /// <summary>Some of each booster, once, at the level that brings it. The first three also explain themselves.</summary>
    static readonly (Enum Prop, string Key, Action<UserConfig, int> Give, bool HaveTutorial)[] firstBoosters =
    [
        (StartPropType.Stripe, "TutPropRocket", static (user, gift) => user.AmountProp1 += gift, true),
        (StartPropType.Square, "TutPropBomb", static (user, gift) => user.AmountProp2 += gift, true),
        (StartPropType.ColorBomb, "TutPropRainbow", static (user, gift) => user.AmountProp3 += gift, true),
        (PropsType.Spoon, "TutHammerBooster", static (user, gift) => user.AmountBooster1 += gift, false),
        (PropsType.Cross, "TutRocketVHBooster", static (user, gift) => user.AmountBooster2 += gift, false),
        (PropsType.ColorBomb, "TutRainbowBooster", static (user, gift) => user.AmountBooster3 += gift, false),
    ];

    static PopupPanelManager? Popups => PopupPanelManager.Current;

    public void PressedPlayBtn()
    {
        if (User.LevelPlay == 1)
        {
            TutorialManager.Instance?.TutorialDone();
            GameManager.Instance.GotoLevelScene(User.LevelPlay);
        }
        else if (GameConfig.Instance.GetLevel(User.LevelPlay) is null)
            ComingSoonPanel.Say();                          // all levels are won
        else if (!User.HasLives)
            Popups?.ShowShopLivePanel(PopupPanelShowType.Goto);
        else
            Popups?.ShowStartGamePanel(new(GiveFirstBoosters(), isReplay: false), PopupPanelShowType.OK);
    }

    /// <summary>True when the booster is to be explained: once in a run, until it was used.</summary>
    static bool GiveFirstBoosters()
    {
        const int given = 1, used = 2;
        foreach (var (prop, key, give, haveTutorial) in firstBoosters)
        {
            if (PropConfig.Current.GetPropItemByEnum(prop) is not { } item || item.UnlockLevel != User.LevelPlay || Store.Int(key) >= used || User.explainedBooster == key)
                continue;
            if (Store.Int(key) < given)
            {
                Store.Set(key, given);
                give(User, item.num);
            }
            User.explainedBooster = key;
            return haveTutorial;
        }
        return false;
    }

    /// <summary>Whoever comes home from a level finds at most one of these: the day's bonus, the day's offer, or what is asked for.</summary>
    public void OpenByItself()
    {
        const int oneIn = 5, playsUntilRating = 6;
        if (User.CheckDailybonus())
            Popups?.ShowDailyBonusPanel(PopupPanelShowType.OK);
        else if (bestDeal.Active && User.isFirstShowDailyPack && Chance.Int(0, oneIn) == 0)
        {
            User.isFirstShowDailyPack = false;
            Popups?.ShowDailyPackPanel(PopupPanelShowType.OK);
        }
        else if (User is { curDayTask: 1, SHOW_TASK_DAY_1: 0 } && CheckActiveNotiMission())
        {
            PressedMissionBtn();
            if (User.amountPlay == playsUntilRating)
                User.amountPlay--;                          // the rating waits for the next time
        }
        else if (User is { amountPlay: playsUntilRating, HaveRate: 0 } && GameConfig.IsNetworkConnected() && BridgeController.Instance?.HasPage(CommunityPage.Rate) == true)
        {
            User.amountPlay = 0;
            Popups?.ShowRateGamePanel(PopupPanelShowType.OK);
        }
    }

    public void PressedSettingBtn() => Popups?.ShowSettingPanel(PopupPanelShowType.Goto);

    public void PressedLiveBtn()
    {
        if (User.Live < User.MAX_Live && User.TimeHeartInfinity == 0)
            Popups?.ShowShopLivePanel(PopupPanelShowType.OK);
    }

    /// <summary>The counter can be pressed above other shops, too.</summary>
    public void PressedCoinBtn()
    {
        if (Scenes.Find<ShopCoinPanel>().Exists || EscapeTraverse.CanEscape())
            return;
        var overAnother = UIBoxOverlay.HasBox();
        if (!overAnother)
            UIOut();
        Popups?.ShowShopCoinPanel(new(overAnother), overAnother ? PopupPanelShowType.Goto : PopupPanelShowType.OK);
    }

    public void PressedMissionBtn()
    {
        if (User.LevelPlay == 2)
            TutorialManager.Instance?.TutorialDone();
        if (User.curDayTask < ScriptableObjectTask.Current.DayTaskInfo.Length)
            Popups?.ShowMissionPanel(PopupPanelShowType.OK);
        else
            ComingSoonPanel.Say();
    }

    public void PressedTreasureBtn() => Popups?.ShowTreasurePanel(PopupPanelShowType.OK);
    public void PressedBestDealBtn() => Popups?.ShowDailyPackPanel(PopupPanelShowType.OK);
    public void PressedStarBtn() => Popups?.ShowGameFollowPanel(PopupPanelShowType.OK);

    /// <summary>Once in a run it also opens by itself.</summary>
    public void PressedPackAdsBtn()
    {
        User.showPackAds = true;
        Popups?.ShowPackAdsPanel(PopupPanelShowType.OK);
    }
}
