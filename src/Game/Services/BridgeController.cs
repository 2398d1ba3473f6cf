namespace Tolmira;

/// <summary>The one door to what lies outside the game: adverts, ratings, analytics, and settings that come from afar.</summary>
public partial class BridgeController : Component
{
    static readonly StageLocal<BridgeController?> instance = new();

    AdvertController? adverts;
    CommunityController? community;

    public static BridgeController? Instance => instance.Value.Living;

    // The settings give the first two of these, but nothing in the game asks for any.
    public int typeIAP { get => Store.Int("TypeIAP"); set => Store.Set("TypeIAP", value); }
    public int levelSetTypeMonetize { get => Store.Int("LevelSetTypeMonetize", 55); set => Store.Set("LevelSetTypeMonetize", value); }
    internal bool IsFreeContinue { get => Store.Int("IsFreeContinue") == 1; set => Store.Set("IsFreeContinue", value ? 1 : 0); }
    internal int levelconditional { get => Store.Int("LevelConditional"); set => Store.Set("LevelConditional", value); }

    /// <summary>Whether adverts can be shown, so that help is offered for them.</summary>
    public bool HasAdverts => adverts.Exists;

    /// <summary>Whether an advert that brings a reward is at hand. Also true where none will ever come: no button has to wait for one.</summary>
    public bool HasRewardedAd => !adverts.Exists || adverts.IsRewardVideoAvailable;

    /// <summary>Whether the first day's tasks open by themselves: 0 when they do.</summary>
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

    /// <summary>Shows an advert between levels, if one is due. Callers go on when it has closed, which is at once when none is shown.</summary>
    public bool ShowIntersitialAd(Action? onClosed)
    {
        TolmiraDebug.LogFormat("=====Intersitial Show success!=====");
        if (adverts.Exists && UserConfig.Instance.LevelPlay >= ServiceController.Instance?.levelAllowADS)
            return adverts.ShowIntersitial(onClosed);
        onClosed?.Invoke();
        return false;
    }

    /// <summary>Shows an advert that the player has asked for, and answers whether there was one.</summary>
    /// <param name="onClosed">Called when there is no reward: no advert was at hand, or it was closed too early.</param>
    public bool ShowRewardedAd(Action? onRewarded, Action? onClosed = null)
    {
        TolmiraDebug.LogFormat("=====Rewarded Show success!=====");
        if (adverts.Exists)
            return adverts.ShowRewarded(onRewarded, onClosed);
        onClosed?.Invoke();
        return false;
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

    /// <summary>Whether the settings name a web address for the page.</summary>
    public bool HasPage(CommunityPage page) => community.Exists && community.Has(page);

    /// <summary>Opens a page on the web. The reward doesn't wait for what the player does there.</summary>
    public void ShowPage(CommunityPage page, Action? onRewarded)
    {
        TolmiraDebug.LogFormat("=====Show {0} Success=====", page);
        onRewarded?.Invoke();
        community.Living?.Open(page);
    }

    public void RateGame(Action? onRateRewarded)
    {
        TolmiraDebug.LogFormat("=====Rate Success=====");
        onRateRewarded?.Invoke();
        RateController.Instance?.Rate();
        TrackingMilestone(KeyTracking.RATE);
    }

    public void TrackingMilestone(KeyTracking milestone) => TrackingDataGame("milestone", "name", milestone.ToString());

    public void TrackingDataGame(string eventName) => Analytics.LogEvent(eventName);
    public void TrackingDataGame(string eventName, string name, string value) => TrackingDataGame(eventName, [new(name, value)]);
    public void TrackingDataGame(string eventName, Parameter[] parameters) => Analytics.LogEvent(eventName, parameters);

    /// <summary>Notes a property of the player for the analytics. Until the remote settings have been read, it is dropped.</summary>
    public void UserPropertyData(string name, string value)
    {
        if (ServiceController.Instance is { ischeckRemote: true })
            Analytics.SetUserProperty(name, value);
    }
}
