namespace Tolmira;

/// <summary>A kind of popup: what it is made of, and how it comes and goes.</summary>
public sealed record PopupKind(Type Panel, Func<SceneObject> Layout, PopupPanelWayType Way = PopupPanelWayType.Normal)
{
    public string Url => "Popup/" + Panel.Name;

    /// <param name="data">The panel's own arguments.</param>
    public PopupPanelAnimInfo ToShow(PopupPanelShowType type, object? data = null) =>
        new() { popupPanelType = Panel, url = Url, wayType = Way, showType = type, data = data };

    public PopupPanelAnimInfo ToHide(PopupPanelCloseType type) => new() { popupPanelType = Panel, wayType = Way, closeType = type };
}

/// <summary>All popups. A new one is its class and its line here.</summary>
public static class Popups
{
    public static readonly IReadOnlyDictionary<Type, PopupKind> Kinds = new PopupKind[]
    {
        new(typeof(SettingPanel), SettingPanel.Layout),
        new(typeof(StartGamePanel), StartGamePanel.Layout),
        new(typeof(RandomStartPropUI), RandomStartPropUI.Layout),
        new(typeof(MissionPanel), MissionPanel.Layout),
        new(typeof(AddStarPanel), AddStarPanel.Layout),
        new(typeof(NoticeRewardPanel), NoticeRewardPanel.Layout),
        new(typeof(DailyBonusUI), DailyBonusUI.Layout),
        new(typeof(RateGamePanel), RateGamePanel.Layout),
        new(typeof(GameFollowPanel), GameFollowPanel.Layout),

        new(typeof(ShopLivePanel), ShopLivePanel.Layout),
        new(typeof(ShopPowerUpPanel), ShopPowerUpPanel.Layout),
        new(typeof(ShopCoinPanel), ShopCoinPanel.Layout, PopupPanelWayType.None),
        new(typeof(DailyPackPanel), DailyPackPanel.Layout),
        new(typeof(PackAdsPanel), PackAdsPanel.Layout),
        new(typeof(TreasurePanel), TreasurePanel.Layout),

        new(typeof(LevelRequirePreview), LevelRequirePreview.Layout, PopupPanelWayType.None),
        new(typeof(WarningPanel), WarningPanel.Layout),
        new(typeof(AddFiveStep), AddFiveStep.Layout),
        new(typeof(WinGamePanel), WinGamePanel.Layout, PopupPanelWayType.None),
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
