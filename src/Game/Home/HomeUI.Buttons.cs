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
        else if (GameConfig.Instance.GetLevel(User.LevelPlay) is null)
            ComingSoonPanel.Say();                          // all levels are won
        else if (!User.HasLives)
            Popups?.ShowShopLivePanel(PopupPanelShowType.Goto);
        else
            Popups?.ShowStartGamePanel(new(GiveFirstBoosters(), isReplay: false), PopupPanelShowType.OK);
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
        if (User.IsHouseDone)
            ComingSoonPanel.Say();
        else
            Popups?.ShowMissionPanel(PopupPanelShowType.OK);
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
