namespace Tolmira;

/// <summary>A kind of popup: what it is made of, and how it comes and goes.</summary>
public sealed record PopupKind(Type Panel, PopupPanelType Number, Func<SceneObject> Layout, PopupPanelWayType Way = PopupPanelWayType.Normal)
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
        new(typeof(SettingPanel), PopupPanelType.SettingPanel, SettingPanel.Layout),
        new(typeof(StartGamePanel), PopupPanelType.StartGamePanel, StartGamePanel.Layout),
        new(typeof(RandomStartPropUI), PopupPanelType.RandomStartProp, RandomStartPropUI.Layout),
        new(typeof(MissionPanel), PopupPanelType.MissionPanel, MissionPanel.Layout),
        new(typeof(AddStarPanel), PopupPanelType.AddStarPanel, AddStarPanel.Layout),
        new(typeof(NoticeRewardPanel), PopupPanelType.NoticeRewardPanel, NoticeRewardPanel.Layout),
        new(typeof(DailyBonusUI), PopupPanelType.DailyBonus, DailyBonusUI.Layout),
        new(typeof(RateGamePanel), PopupPanelType.RateGamePanel, RateGamePanel.Layout),
        new(typeof(GameFollowPanel), PopupPanelType.GameFollowPanel, GameFollowPanel.Layout),

        new(typeof(ShopLivePanel), PopupPanelType.ShopLivePanel, ShopLivePanel.Layout),
        new(typeof(ShopPowerUpPanel), PopupPanelType.ShopPowerUpPanel, ShopPowerUpPanel.Layout),
        new(typeof(ShopCoinPanel), PopupPanelType.ShopCoinPanel, ShopCoinPanel.Layout, PopupPanelWayType.None),
        new(typeof(DailyPackPanel), PopupPanelType.DailyPack, DailyPackPanel.Layout),
        new(typeof(PackAdsPanel), PopupPanelType.PackAds, PackAdsPanel.Layout),
        new(typeof(TreasurePanel), PopupPanelType.TreasurePanel, TreasurePanel.Layout),

        new(typeof(LevelRequirePreview), PopupPanelType.LevelRequirePreview, LevelRequirePreview.Layout, PopupPanelWayType.None),
        new(typeof(WarningPanel), PopupPanelType.WarningPanel, WarningPanel.Layout),
        new(typeof(AddFiveStep), PopupPanelType.Add5, AddFiveStep.Layout),
        new(typeof(WinGamePanel), PopupPanelType.WinGamePanel, WinGamePanel.Layout, PopupPanelWayType.None),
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
