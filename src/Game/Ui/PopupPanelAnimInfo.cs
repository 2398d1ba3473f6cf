namespace Tolmira;

/// <summary>The kinds of popups, each with its number. The numbers between them are free.</summary>
public enum PopupPanelType
{
    Default, Add5, LevelRequirePreview = 26, DailyBonus = 41, DailyPack, ShopCoinPanel = 101, ShopPowerUpPanel, NoticeRewardPanel, SettingPanel,
    StartGamePanel, MissionPanel, AddStarPanel, ShopLivePanel, RateGamePanel, GameFollowPanel, WarningPanel, WinGamePanel, RandomStartProp,
    ComingSoon, TreasurePanel, PackAds,
}

/// <summary>What an opening popup dims: with OK the scene alone, with Goto also the popups that are open already.</summary>
public enum PopupPanelShowType { OK, Goto }

/// <summary>
/// What closing does to the dimming: it moves under the popups that are left, but with Nothing stays for the panel that opens next. It goes with the
/// last one. The log shows these numbers.
/// </summary>
public enum PopupPanelCloseType { Close, OK, Nothing = 3 }

/// <summary>How a kind of popup comes and goes: Normal wobbles, Recover fades, None is for panels that see to it themselves.</summary>
public enum PopupPanelWayType { None, Normal, Recover, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT }

/// <summary>How a popup moves. With <see cref="DIY"/> it does so by itself.</summary>
public enum PopupEffectType { NONE, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT, FADE, JELLY, DIY }

/// <summary>All that one showing or one closing of a popup needs.</summary>
public class PopupPanelAnimInfo
{
    public Type? popupPanelType;
    public string url = "";
    public PopupPanelWayType wayType;

    /// <summary>The panel's own arguments.</summary>
    public object? data;

    /// <summary>The number of the panel's kind.</summary>
    public PopupPanelType trackV1;

    /// <summary>The number of <see cref="showType"/> or <see cref="closeType"/>: a request has only one of them.</summary>
    int trackV3;

    /// <summary>A note for the log.</summary>
    public string trackV4 = "";

    // What the dimming goes by: showType when the popup opens, closeType when it closes.
    public PopupPanelShowType showType { get => (PopupPanelShowType)trackV3; init => trackV3 = (int)value; }
    public PopupPanelCloseType closeType { get => (PopupPanelCloseType)trackV3; init => trackV3 = (int)value; }

    public Action<PopupPanel>? onLoadDone;

    public void InvokeOnLoadDone(PopupPanel panel)
    {
        var done = onLoadDone;
        onLoadDone = null;
        done?.Invoke(panel);
    }

    public override string ToString() =>
        $"PopupPanelAnimInfo: popupPanelType = {popupPanelType}, url = {url}, wayType = {wayType}, data = {data}, "
        + $"trackV1 = {trackV1}, trackV3 = {trackV3}, trackV4 = {trackV4}, onLoadDone = {onLoadDone}";
}
