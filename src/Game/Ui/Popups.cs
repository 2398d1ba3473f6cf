namespace Tolmira;

/// <summary>A kind of popup: what it is made of, and how it comes and goes.</summary>
public sealed record PopupKind(
    Type Panel, Func<SceneObject> Layout, PopupPanelType Number = PopupPanelType.Default, PopupPanelWayType Way = PopupPanelWayType.Normal)
{
    public string Url => "Popup/" + Panel.Name;

    /// <param name="data">The panel's own arguments.</param>
    public PopupPanelAnimInfo ToShow(PopupPanelShowType type, object? data = null) =>
        new() { popupPanelType = Panel, url = Url, wayType = Way, showType = type, data = data, trackV1 = Number };

    public PopupPanelAnimInfo ToHide(PopupPanelCloseType type) => new() { popupPanelType = Panel, wayType = Way, closeType = type, trackV1 = Number };
}

/// <summary>All popups. A new one is its class and its line here.</summary>
public static class Popups
{
    public static readonly IReadOnlyDictionary<Type, PopupKind> Kinds = new PopupKind[]
    {
        new(typeof(SettingPanel), SettingPanel.Layout, PopupPanelType.SettingPanel),
        new(typeof(StartGamePanel), StartGamePanel.Layout, PopupPanelType.StartGamePanel),
        new(typeof(RandomStartPropUI), RandomStartPropUI.Layout, PopupPanelType.RandomStartProp),
        new(typeof(MissionPanel), MissionPanel.Layout, PopupPanelType.MissionPanel),
        new(typeof(AddStarPanel), AddStarPanel.Layout, PopupPanelType.AddStarPanel),
        new(typeof(NoticeRewardPanel), NoticeRewardPanel.Layout, PopupPanelType.NoticeRewardPanel),
        new(typeof(DailyBonusUI), DailyBonusUI.Layout, PopupPanelType.DailyBonus),
        new(typeof(RateGamePanel), RateGamePanel.Layout, PopupPanelType.RateGamePanel),
        new(typeof(GameFollowPanel), GameFollowPanel.Layout, PopupPanelType.GameFollowPanel),

        new(typeof(ShopLivePanel), ShopLivePanel.Layout, PopupPanelType.ShopLivePanel),
        new(typeof(ShopPowerUpPanel), ShopPowerUpPanel.Layout, PopupPanelType.ShopPowerUpPanel),
        new(typeof(ShopCoinPanel), ShopCoinPanel.Layout, PopupPanelType.ShopCoinPanel, PopupPanelWayType.None),
        new(typeof(DailyPackPanel), DailyPackPanel.Layout, PopupPanelType.DailyPack),
        new(typeof(PackAdsPanel), PackAdsPanel.Layout, PopupPanelType.PackAds),
        new(typeof(TreasurePanel), TreasurePanel.Layout, PopupPanelType.TreasurePanel),

        new(typeof(LevelRequirePreview), LevelRequirePreview.Layout, PopupPanelType.LevelRequirePreview, PopupPanelWayType.None),
        new(typeof(WarningPanel), WarningPanel.Layout, PopupPanelType.WarningPanel),
        new(typeof(AddFiveStep), AddFiveStep.Layout, PopupPanelType.Add5),
        new(typeof(WinGamePanel), WinGamePanel.Layout, PopupPanelType.WinGamePanel, PopupPanelWayType.None),
    }.ToDictionary(static kind => kind.Panel);

    /// <summary>The layouts of all panels, and of what panels make again and again.</summary>
    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates =
        new Dictionary<string, Func<SceneObject>>(Kinds.Values.Select(static kind => KeyValuePair.Create(kind.Url, kind.Layout)))
        {
            ["uiitems/Mission"] = MissionChildUI.Layout,
            ["Effects/Particle/fly/FlyStar"] = MissionChildUI.FlyStar,
            ["uiitems/Coin"] = CoinItemUI.Layout,
            ["uiitems/Pack"] = PackItemUI.Layout,
        };
}
