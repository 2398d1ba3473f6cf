namespace Tolmira;

/// <summary>What the buttons of the home screen do.</summary>
public partial class HomeUI
{
    static PopupPanelManager? Popups => PopupPanelManager.Current;

    public void PressedPlayBtn()
    {
        if (User.LevelPlay == 1)
        {
            TutorialManager.Instance?.TutorialDone();
            GameManager.Instance.GotoLevelScene(User.LevelPlay);
        }
        else if (HasWonAll)
            ComingSoonPanel.Say();
        else if (!User.HasLives)
            Popups?.Show<ShopLivePanel>(PopupPanelShowType.Goto);
        else
            Popups?.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(GiveFirstBoosters(), isReplay: false));
    }

    public void PressedSettingBtn() => Popups?.Show<SettingPanel>(PopupPanelShowType.Goto);

    public void PressedLiveBtn()
    {
        if (User.Live < User.MAX_Live && !User.EndlessLives.Runs)
            Popups?.Show<ShopLivePanel>(PopupPanelShowType.OK);
    }

    /// <summary>Opens the coin shop, also above another shop.</summary>
    public void PressedCoinBtn()
    {
        var overAnother = Scenes.FindAll<PopupPanel>().Exists(static panel => !panel.IsHiding());
        if (overAnother ? MapManager.IsPerforming || EscapeTraverse.CanEscape() || Scenes.Find<ShopCoinPanel>().Exists : MapManager.IsBusy)
            return;
        if (!overAnother)
            UIOut();
        Popups?.Show<ShopCoinPanel>(overAnother ? PopupPanelShowType.Goto : PopupPanelShowType.OK, new ShopCoinPanelInfo(overAnother));
    }

    public void PressedMissionBtn()
    {
        if (User.LevelPlay == 2)
            TutorialManager.Instance?.TutorialDone();
        if (User.IsHouseDone)
            ComingSoonPanel.Say();
        else
            Popups?.Show<MissionPanel>(PopupPanelShowType.OK);
    }

    public void PressedTreasureBtn() => Popups?.Show<TreasurePanel>(PopupPanelShowType.OK);
    public void PressedBestDealBtn() => Popups?.Show<DailyPackPanel>(PopupPanelShowType.OK);
    public void PressedStarBtn() => Popups?.Show<GameFollowPanel>(PopupPanelShowType.OK);

    /// <summary>Opens the small gift for an advert, which also opens by itself once in a run.</summary>
    public void PressedPackAdsBtn()
    {
        User.showPackAds = true;
        Popups?.Show<PackAdsPanel>(PopupPanelShowType.OK);
    }
}
