namespace Tolmira;

/// <summary>The layouts of all popups, by the path under which the manager loads them.</summary>
public static class Popups
{
    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>
    {
        ["Popup/SettingPanel"] = SettingPanel.Layout,
        ["Popup/StartGamePanel"] = StartGamePanel.Layout,
        ["Popup/ShopLivePanel"] = ShopLivePanel.Layout,
        ["Popup/WarningPanel"] = WarningPanel.Layout,
        ["Popup/LevelRequirePreview"] = LevelRequirePreview.Layout,
        ["Popup/AddFiveStep"] = AddFiveStep.Layout,
        ["Popup/MissionPanel"] = MissionPanel.Layout,
        ["uiitems/Mission"] = MissionChildUI.Layout,
        ["Effects/Particle/fly/FlyStar"] = MissionChildUI.FlyStar,
        ["Popup/AddStarPanel"] = AddStarPanel.Layout,
        ["Popup/NoticeRewardPanel"] = NoticeRewardPanel.Layout,
        ["Popup/ShopCoinPanel"] = ShopCoinPanel.Layout,
        ["uiitems/Coin"] = CoinItemUI.Layout,
        ["uiitems/Pack"] = PackItemUI.Layout,
        ["Popup/ShopPowerUpPanel"] = ShopPowerUpPanel.Layout,
        ["Popup/DailyBonusPanel"] = DailyBonusUI.Layout,
        ["Popup/DailyPackPanel"] = DailyPackPanel.Layout,
        ["Popup/PackAdsPanel"] = PackAdsPanel.Layout,
        ["Popup/TreasurePanel"] = TreasurePanel.Layout,
        ["Popup/RandomStartProp"] = RandomStartPropUI.Layout,
        ["Popup/RateGamePanel"] = RateGamePanel.Layout,
        ["Popup/GameFollowPanel"] = GameFollowPanel.Layout,
        ["Popup/WinGamePanel"] = WinGamePanel.Layout,
    };
}
