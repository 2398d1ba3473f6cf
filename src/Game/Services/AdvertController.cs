using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// Keeps an advert of each wanted kind at hand, lets one come between the levels only now and then, and tells the caller in
/// the frame after it has closed.
/// </summary>
public class AdvertController : Component, IEveryFrame
{
    const int maxRetryCount = 10, LongestPause = 6;         // 2 to the power of 6 seconds

    /// <summary>The advert of one kind that is at hand, and what has happened to it since the last frame.</summary>
    sealed class Supply
    {
        public bool isLoaded, failedToLoad, isClosed, isSeen;
        public int currentRetry;

        public bool IsReady => isLoaded && !isClosed;
    }

    /// <summary>The kinds of adverts that are loaded: only those that the player asks for, since nobody pays for the player's time.</summary>
    public AdvertKinds kinds = AdvertKinds.Rewarded;

    /// <summary>Whether an advert that could not be loaded is asked for again.</summary>
    public bool isLoadToFaild = true;

    readonly Supply interstitial = new(), rewardedVideo = new(), banner = new();
    AdvertService service = null!;
    SceneObject? bannerView;
    Action? onRewardedComplete, onRewardClose, onIntersitialClose;
    float lastTimeShowAds;
    bool startShow;

    /// <summary>Seconds between two adverts that come by themselves, and whether a run's first may come sooner.</summary>
    float TimeShowAdDefault { get => Store.Float("TimeShowAdDefault", 45); set => Store.Set("TimeShowAdDefault", value); }
    int OpenAdsOnAwake { get => Store.Int("OpenAdsOnAwake"); set => Store.Set("OpenAdsOnAwake", value); }

    public bool IsInterstitialAvailable => interstitial.IsReady;
    public bool IsRewardVideoAvailable => rewardedVideo.IsReady;
    public bool IsBannerAvailable => banner.IsReady;

    /// <summary>Loads that failed since the last good one.</summary>
    public int Retries => rewardedVideo.currentRetry;

    protected override void WhenStarted()
    {
        service = Object.Get<AdvertService>()!;
        LoadAll();
    }

    /// <summary>Loads an advert of each wanted kind. What is at hand is dropped.</summary>
    public void LoadAll()
    {
        if (kinds.Has(AdvertKinds.Banner))
            LoadBanner();
        if (kinds.Has(AdvertKinds.Interstitial))
            LoadInterstitial();
        if (kinds.Has(AdvertKinds.Rewarded))
            LoadRewardedVideo();
    }

    public void LoadBanner()
    {
        HideBanner();
        Load(banner);
    }

    public void LoadInterstitial() => Load(interstitial);
    public void LoadRewardedVideo() => Load(rewardedVideo);

    public void SetAdsData(float interval, int firstTime)
    {
        (TimeShowAdDefault, OpenAdsOnAwake) = (interval, firstTime);
        lastTimeShowAds = Clock.Now;
    }

    /// <summary>Shows an advert between the levels. Answers false when none shows: then the callback has run already.</summary>
    public bool ShowIntersitial(Action? onClosed)
    {
        if (!interstitial.IsReady || !isCheckTimeShowInter())
        {
            TolmiraDebug.LogFormat("Time delay:{0}", Clock.Now - lastTimeShowAds);
            onClosed?.Invoke();
            return false;
        }
        onIntersitialClose = onClosed;
        startShow = true;
        lastTimeShowAds = Clock.Now;
        Show(interstitial);
        return true;
    }

    /// <summary>
    /// Shows an advert that brings a reward; false when none is at hand. Only the first callback gives the reward, the second one tells
    /// that there was none.
    /// </summary>
    public bool ShowRewarded(Action? onRewarded, Action? onClosed)
    {
        if (!rewardedVideo.IsReady)
        {
            TolmiraDebug.LogFormat("Reward based video ad is not ready yet");
            onClosed?.Invoke();
            return false;
        }
        (onRewardedComplete, onRewardClose) = (onRewarded, onClosed);
        Show(rewardedVideo);
        return true;
    }

    /// <summary>Shows an advert as a strip along the lower edge.</summary>
    public bool ShowBanner()
    {
        HideBanner();
        if (!banner.IsReady)
            return false;
        bannerView = SceneObject.Build(static () => Toast("Fresh tea, poured at four.", 900).At(Bottom, 0, 65));
        UIManager.Instance.AddToHolder(UIHolderType.Info, bannerView);
        return true;
    }

    public void HideBanner() => bannerView.Living?.Destroy();

    /// <summary>Tells callers how their adverts ended. Without a network all news wait.</summary>
    public void EveryFrame()
    {
        if (service.isOffline)
            return;
        if (interstitial.failedToLoad)
            LoadAgain(interstitial);
        if (rewardedVideo.failedToLoad)
            LoadAgain(rewardedVideo);
        if (interstitial.isClosed)
        {
            interstitial.isClosed = false;
            onIntersitialClose?.Invoke();
        }
        if (!rewardedVideo.isClosed)
            return;
        rewardedVideo.isClosed = false;
        if (rewardedVideo.isSeen)
        {
            lastTimeShowAds = Clock.Now;
            onRewardedComplete?.Invoke();
        }
        else
            onRewardClose?.Invoke();
    }

    bool isCheckTimeShowInter()
    {
        TolmiraDebug.LogFormat("timeShowAdsFinal   {0}", TimeShowAdDefault);
        return Clock.Now - lastTimeShowAds >= TimeShowAdDefault || !startShow && OpenAdsOnAwake == 1;
    }

    void Show(Supply supply)
    {
        supply.isLoaded = false;
        service.Show(seen =>
        {
            (supply.isClosed, supply.isSeen) = (true, seen);
            Load(supply);
        });
    }

    void Load(Supply supply)
    {
        supply.isLoaded = false;
        service.Load(found =>
        {
            supply.isLoaded = found;
            supply.failedToLoad = !found && isLoadToFaild && supply.currentRetry < maxRetryCount;
            supply.currentRetry = found ? 0 : supply.failedToLoad ? supply.currentRetry + 1 : supply.currentRetry;
        });
    }

    void LoadAgain(Supply supply)
    {
        supply.failedToLoad = false;
        CallAfter(1 << Math.Min(supply.currentRetry, LongestPause), () => Load(supply));
    }
}
