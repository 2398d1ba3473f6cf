using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The lives shop of the home screen: all lives for coins, or one for an advert while the day's free hearts last.</summary>
public class ShopLivePanel : PopupPanel, IEveryFrame
{
    const int Price = 400, FreeHeartsPerDay = 5, AdvertCoinsPerDay = 10;

    public Text timeTxt = null!, amountLiveTxt = null!;
    public SceneObject lockWatchAds = null!, freeLiveAds = null!;

    bool updateTime, goToShop;

    static UserConfig User => UserConfig.Instance;

    public static SceneObject Layout()
    {
        var panel = new ShopLivePanel();
        return Panel("ShopLivePanel", 880, 640,
            Title("More lives"),
            Picture("ui/heart", 230, 230, Words("5", 110, White, Berry).At(0, 6).Take(out panel.amountLiveTxt)).At(-215, 40),
            Words("All five lives, ready to play", 44, width: 380).At(180, 110),
            Well("NextLife", 380, 110,
                Words("Next life in", 32, SoftBrown).At(-80, 0),
                Words("30:00", 46).At(105, 0).Take(out panel.timeTxt)).At(180, -35),
            PillButton("Refill", panel.PressedBuyLiveBtn, width: 440, height: 130).At(Bottom, 0, 24)
                .With(Picture("ui/coin", 74).At(Right, -170, 10), Words($"{Price}", 50, White, Hex(0x17600f)).At(Right, -88, 10)),
            PillButton("+1", panel.PressedWatchAdsLiveBtn, Pill.Blue, 210, 110, "ui/sign-film").At(180, -165).Take(out panel.freeLiveAds)
                .With(Picture("ui/lock", 84).At(Right, -10, 30).Take(out panel.lockWatchAds)),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        HomeUI.Current.Living?.UIOutCoin();
        OnStart();
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        if (goToShop)
            HomeUI.Current.Living?.OnStart(eIOHome.Shop, null);
        else
            HomeUI.Current.Living?.UIInCoin();
    }

    void OnStart()
    {
        goToShop = false;
        freeLiveAds.Active = User.TypeMonetize == 1;
        ShowLives();
        if (StoredDate.DaysSince("LastTimeOpen") > 0)
        {
            StoredDate.SetToday("LastTimeOpen");
            User.HeartFree = FreeHeartsPerDay;
            User.CoinWatchAds = AdvertCoinsPerDay;
        }
        lockWatchAds.Active = User.HeartFree <= 0;
    }

    /// <summary>The home screen counts down; this only shows it.</summary>
    public void EveryFrame()
    {
        if (!updateTime || !HomeUI.Current.Exists)
            return;
        var time = HomeUI.Current.liveTxt.Value;
        if (time == HomeUI.Full)
            ShowLives();
        else
            timeTxt.Value = time;
    }

    void ShowLives()
    {
        amountLiveTxt.Value = $"{User.Live}";
        updateTime = User.Live != User.MAX_Live;
        timeTxt.Object.Parent!.Active = updateTime;
    }

    public void PressedBuyLiveBtn()
    {
        if (IsHiding())
            return;
        if (User.Coin < Price)
        {
            goToShop = true;
            PopupPanelManager.Current?.ShowShopCoinPanel(new(haveAnotherPanel: true), PopupPanelShowType.Goto);
            return;
        }
        if (User.Live >= User.MAX_Live)
            return;
        HomeUI.Current.Living?.AddGold(-Price, true);
        User.Live = User.MAX_Live;
        ShowLives();
        HomeUI.Current.Living?.StopCoroutineCountLive(true);
    }

    public void PressedWatchAdsLiveBtn()
    {
        if (User.Live < User.MAX_Live && User.HeartFree > 0)
            BridgeController.Instance?.ShowRewardedAd(TakeAdvertLife, null);
    }

    /// <summary>The panel may have closed while the advert ran; the life counts all the same.</summary>
    void TakeAdvertLife()
    {
        User.SetPropertyReward();
        BridgeController.Instance?.TrackingDataGame("reward_live");
        User.HeartFree--;
        User.Live++;
        if (User.Live >= User.MAX_Live)
            HomeUI.Current.Living?.StopCoroutineCountLive(true);
        if (!Object.Exists)
            return;
        lockWatchAds.Active = User.HeartFree <= 0;
        ShowLives();
    }

    public void OnClose() => PopupPanelManager.Current?.HideShopLivePanel(this, PopupPanelCloseType.Close);
}
