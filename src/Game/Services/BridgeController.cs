namespace Tolmira;

/// <summary>The one door to what lies outside the game: adverts, ratings, analytics, and settings that come from afar.</summary>
public partial class BridgeController : Component
{
    static readonly StageLocal<BridgeController?> instance = new();

    AdvertController? adverts;
    CommunityController? community;

    public static BridgeController? Instance => instance.Value.Living;

    public int typeIAP { get => Store.Int("TypeIAP"); set => Store.Set("TypeIAP", value); }
    public int levelSetTypeMonetize { get => Store.Int("LevelSetTypeMonetize", 55); set => Store.Set("LevelSetTypeMonetize", value); }

    /// <summary>Where adverts can be shown, help is offered for them.</summary>
    public bool HasAdverts => adverts.Exists;

    /// <summary>One is at hand, or none will ever come.</summary>
    public bool HasRewardedAd => !adverts.Exists || adverts.IsRewardVideoAvailable;

    /// <summary>0 lets the first day's tasks open by themselves.</summary>
    public int showTaskDay1 { get => Store.Int("ShowTaskDay1"); set => Store.Set("ShowTaskDay1", value); }

    protected override void WhenCreated()
    {
        if (Instance.Exists)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        (adverts, community) = (Object.Get<AdvertController>(), Object.Get<CommunityController>());
        Object.Keep();
    }

    protected override void WhenStarted() => TrackingDataGame("app_start");

    /// <summary>Callers go on when it has closed, which is at once when none is shown.</summary>
    public bool ShowIntersitialAd(Action? onClosed)
    {
        TolmiraDebug.LogFormat("=====Intersitial Show success!=====");
        if (adverts.Exists && UserConfig.Instance.LevelPlay >= ServiceController.Instance?.levelAllowADS)
            return adverts.ShowIntersitial(onClosed);
        onClosed?.Invoke();
        return false;
    }

    public bool ShowRewardedAd(Action? onRewarded)
    {
        TolmiraDebug.LogFormat("=====Rewarded Show success!=====");
        return adverts.Exists && adverts.ShowRewarded(onRewarded, null);
    }

    public bool ShowBannerAd()
    {
        TolmiraDebug.LogFormat("=====Banner Show success!=====");
        return adverts.Exists && adverts.ShowBanner();
    }

    public void HideBannerAD()
    {
        TolmiraDebug.LogFormat("=====Banner Hide success!=====");
        adverts.Living?.HideBanner();
    }

    /// <summary>Whether the settings name such a page.</summary>
    public bool HasPage(CommunityPage page) => community.Exists && community.Has(page);

    /// <summary>The reward doesn't wait for what the player does there.</summary>
    public void ShowPage(CommunityPage page, Action? onRewarded)
    {
        TolmiraDebug.LogFormat("=====Show {0} Success=====", page);
        onRewarded?.Invoke();
        community.Living?.Open(page);
    }

    public void RateGame(Action? onRateRewarded)
    {
        ShowPage(CommunityPage.Rate, onRateRewarded);
        TrackingMilestone(KeyTracking.RATE);
    }

    public void TrackingMilestone(KeyTracking milestone) => TrackingDataGame("milestone", "name", milestone.ToString());

    public void TrackingDataGame(string eventName) => Analytics.LogEvent(eventName);
    public void TrackingDataGame(string eventName, string name, string value) => TrackingDataGame(eventName, [new(name, value)]);
    public void TrackingDataGame(string eventName, Parameter[] parameters) => Analytics.LogEvent(eventName, parameters);

    /// <summary>Dropped until the remote settings have been read.</summary>
    public void UserPropertyData(string name, string value)
    {
        if (ServiceController.Instance is { ischeckRemote: true })
            Analytics.SetUserProperty(name, value);
    }
}
