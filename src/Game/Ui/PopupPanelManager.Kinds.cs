namespace Tolmira;

/// <summary>The kinds of popups, and one way to open and to close each.</summary>
public partial class PopupPanelManager
{
    static readonly Dictionary<Type, (PopupPanelType Kind, string Name, PopupPanelWayType Way)> kinds = new()
    {
        [typeof(SettingPanel)] = (PopupPanelType.SettingPanel, "SettingPanel", PopupPanelWayType.Normal),
        [typeof(StartGamePanel)] = (PopupPanelType.StartGamePanel, "StartGamePanel", PopupPanelWayType.Normal),
        [typeof(ShopLivePanel)] = (PopupPanelType.ShopLivePanel, "ShopLivePanel", PopupPanelWayType.Normal),
        [typeof(WarningPanel)] = (PopupPanelType.WarningPanel, "WarningPanel", PopupPanelWayType.Normal),
        [typeof(LevelRequirePreview)] = (PopupPanelType.LevelRequirePreview, "LevelRequirePreview", PopupPanelWayType.None),
        [typeof(AddFiveStep)] = (PopupPanelType.Add5, "AddFiveStep", PopupPanelWayType.Normal),
        [typeof(MissionPanel)] = (PopupPanelType.MissionPanel, "MissionPanel", PopupPanelWayType.Normal),
        [typeof(AddStarPanel)] = (PopupPanelType.AddStarPanel, "AddStarPanel", PopupPanelWayType.Normal),
        [typeof(NoticeRewardPanel)] = (PopupPanelType.NoticeRewardPanel, "NoticeRewardPanel", PopupPanelWayType.Normal),
        [typeof(ShopCoinPanel)] = (PopupPanelType.ShopCoinPanel, "ShopCoinPanel", PopupPanelWayType.None),
        [typeof(ShopPowerUpPanel)] = (PopupPanelType.ShopPowerUpPanel, "ShopPowerUpPanel", PopupPanelWayType.Normal),
        [typeof(DailyBonusUI)] = (PopupPanelType.DailyBonus, "DailyBonusPanel", PopupPanelWayType.Normal),
        [typeof(DailyPackPanel)] = (PopupPanelType.DailyPack, "DailyPackPanel", PopupPanelWayType.Normal),
        [typeof(PackAdsPanel)] = (PopupPanelType.PackAds, "PackAdsPanel", PopupPanelWayType.Normal),
        [typeof(TreasurePanel)] = (PopupPanelType.TreasurePanel, "TreasurePanel", PopupPanelWayType.Normal),
        [typeof(RandomStartPropUI)] = (PopupPanelType.RandomStartProp, "RandomStartProp", PopupPanelWayType.Normal),
        [typeof(RateGamePanel)] = (PopupPanelType.RateGamePanel, "RateGamePanel", PopupPanelWayType.Normal),
        [typeof(GameFollowPanel)] = (PopupPanelType.GameFollowPanel, "GameFollowPanel", PopupPanelWayType.Normal),
        [typeof(WinGamePanel)] = (PopupPanelType.WinGamePanel, "WinGamePanel", PopupPanelWayType.None),
    };

    public static PopupPanelAnimInfo CreateDefaultPopupPanelAnimInfo<T>() where T : PopupPanel => CreateDefaultPopupPanelAnimInfo(typeof(T));

    public static PopupPanelAnimInfo CreateDefaultPopupPanelAnimInfo(Type type) =>
        kinds.TryGetValue(type, out var it)
            ? new() { popupPanelType = type, trackV1 = it.Kind, url = "Popup/" + it.Name, wayType = it.Way }
            : new() { popupPanelType = type };

    public void ShowSettingPanel(PopupPanelShowType showType) => Show<SettingPanel>(showType);
    public void HideSettingPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<SettingPanel>(panel, closeType);

    public void ShowStartGamePanel(StartGameInfo info, PopupPanelShowType showType) => Show<StartGamePanel>(showType, info);
    public void HideStartGamePanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<StartGamePanel>(panel, closeType);

    public void ShowShopLivePanel(PopupPanelShowType showType) => Show<ShopLivePanel>(showType);
    public void HideShopLivePanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<ShopLivePanel>(panel, closeType);

    public void ShowWarningPanel(PopupPanelShowType showType) => Show<WarningPanel>(showType);
    public void HideWarningPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<WarningPanel>(panel, closeType);

    public void ShowWinGamePanel(PopupPanelShowType showType) => Show<WinGamePanel>(showType);
    public void HideWinGamePanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<WinGamePanel>(panel, closeType);

    public void ShowMissionPanel(PopupPanelShowType showType) => Show<MissionPanel>(showType);
    public void HideMissionPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<MissionPanel>(panel, closeType);

    public void ShowAddStarPanel(PopupPanelShowType showType) => Show<AddStarPanel>(showType);
    public void HideAddStarPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<AddStarPanel>(panel, closeType);

    public void ShowNoticeRewardPanel(RewardInfo info, PopupPanelShowType showType) => Show<NoticeRewardPanel>(showType, info);
    public void HideNoticeRewardPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<NoticeRewardPanel>(panel, closeType);

    public void ShowShopCoinPanel(ShopCoinPanelInfo info, PopupPanelShowType showType) => Show<ShopCoinPanel>(showType, info);
    public void HideShopPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<ShopCoinPanel>(panel, closeType);

    public void ShowShopPowerUpPanel(ShopPowerUpInfo info, PopupPanelShowType showType) => Show<ShopPowerUpPanel>(showType, info);
    public void HideShopPowerUpPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<ShopPowerUpPanel>(panel, closeType);

    public void ShowDailyBonusPanel(PopupPanelShowType showType) => Show<DailyBonusUI>(showType);
    public void HideDailyBonusPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<DailyBonusUI>(panel, closeType);

    public void ShowDailyPackPanel(PopupPanelShowType showType) => Show<DailyPackPanel>(showType);
    public void HideDailyPackPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<DailyPackPanel>(panel, closeType);

    public void ShowPackAdsPanel(PopupPanelShowType showType) => Show<PackAdsPanel>(showType);
    public void HidePackAdsPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<PackAdsPanel>(panel, closeType);

    public void ShowTreasurePanel(PopupPanelShowType showType) => Show<TreasurePanel>(showType);
    public void HideTreasurePanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<TreasurePanel>(panel, closeType);

    public void ShowRateGamePanel(PopupPanelShowType showType) => Show<RateGamePanel>(showType);
    public void HideRateGamePanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<RateGamePanel>(panel, closeType);

    public void ShowGameFollowPanel(PopupPanelShowType showType) => Show<GameFollowPanel>(showType);
    public void HideGameFollowPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<GameFollowPanel>(panel, closeType);

    public void ShowRandomStartPropPanel(RandomStartPropInfo info, PopupPanelShowType showType) => Show<RandomStartPropUI>(showType, info);
    public void HideRandomStartPropPanel(PopupPanel panel, PopupPanelCloseType closeType) => Hide<RandomStartPropUI>(panel, closeType);

    /// <summary>Without any offer in the table the level goes on to the retry.</summary>
    public void ShowAdd5Box(PopupPanelShowType showType)
    {
        if (AddMovesConfig.Instance.GetAddMovesData(1) is null)
            LevelController.Current.Living?.OnAddFiveLevelHide(null);
        else
            Show<AddFiveStep>(showType);
    }

    public void HideAdd5Box(PopupPanel panel, PopupPanelCloseType closeType) => Hide<AddFiveStep>(panel, closeType);

    public void ShowLevelRequirePreviewBox(PopupPanelShowType showType) => Show<LevelRequirePreview>(showType);
    public void HideLevelRequirePreviewBox(PopupPanel panel) => Hide<LevelRequirePreview>(panel, PopupPanelCloseType.Close);

    void Show<T>(PopupPanelShowType showType, object? data = null) where T : PopupPanel
    {
        var request = CreateDefaultPopupPanelAnimInfo<T>();
        request.trackV3 = (int)showType;
        request.data = data;
        ShowBox(request);
    }

    static void Hide<T>(PopupPanel panel, PopupPanelCloseType closeType) where T : PopupPanel
    {
        var request = CreateDefaultPopupPanelAnimInfo<T>();
        request.trackV3 = (int)closeType;
        panel.HidePopupPanel(request);
    }
}
