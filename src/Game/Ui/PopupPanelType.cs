namespace Tolmira;

/// <summary>The kinds of popups.</summary>
public enum PopupPanelType
{
    Default,
    Add5,
    LevelRequirePreview = 26,
    DailyBonus = 41,
    DailyPack,
    ShopCoinPanel = 101,
    ShopPowerUpPanel,
    NoticeRewardPanel,
    SettingPanel,
    StartGamePanel,
    MissionPanel,
    AddStarPanel,
    ShopLivePanel,
    RateGamePanel,
    GameFollowPanel,
    WarningPanel,
    WinGamePanel,
    RandomStartProp,
    ComingSoon,
    TreasurePanel,
    PackAds,
}
