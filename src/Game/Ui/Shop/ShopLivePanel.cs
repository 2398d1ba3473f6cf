using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The lives shop: all lives for coins, or one for an advert while the day's free hearts last. With all lives back it closes by itself.
/// </summary>
public class ShopLivePanel : PopupPanel
{
    const float FullSeen = 0.8f, CoverSeconds = 0.5f, CoverSize = 200;

    public Text timeTxt = null!, amountLiveTxt = null!, offerTxt = null!;
    public SceneObject lockWatchAds = null!, freeLiveAds = null!, buyLive = null!;

    static UserConfig User => UserConfig.Instance;
    static int Price => CommonConfig.diamondPriceOfFullEnergy;

    public override bool ShowsCoins => true;
    protected override bool StandsAlone => true;

    public static SceneObject Layout()
    {
        var panel = new ShopLivePanel();
        return Panel("ShopLivePanel", 840, 560,
            Title("More lives"),
            Picture("ui/heart", 270, 270, Words("5", 124, White, Berry).At(0, 8).Take(out panel.amountLiveTxt)).At(-205, 20),
            Words("", 46, width: 360).At(165, 90).Take(out panel.offerTxt),
            Well("NextLife", 360, 116, Words("Next life in", 32, SoftBrown).At(0, 26), Words("30:00", 48).At(0, -20).Named("Time")).At(165, -60)
                .Part("Time", out panel.timeTxt),
            PriceButton("Refill", Price, panel.PressedBuyLiveBtn).At(Bottom, 0, 24).Take(out panel.buyLive),
            AdvertButton("+1", panel.PressedWatchAdsLiveBtn, 250, 130).At(Bottom, 240, 24).Take(out panel.freeLiveAds)
                .With(Picture("ui/lock", 84).At(Right, -10, 30).Take(out panel.lockWatchAds)),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        freeLiveAds.Active = User.TypeMonetize == 1;
        buyLive.At(Bottom, freeLiveAds.Active ? -130 : 0, 24);
        ShowLives();
        CallEvery(1, ShowLives);                                // a life may come back meanwhile, and nobody must pay for one that he has
    }

    void ShowLives()
    {
        amountLiveTxt.Value = $"{User.Live}";
        lockWatchAds.Active = User.HeartFree <= 0;
        var isMissing = User.Live < User.MAX_Live;
        timeTxt.Object.Parent!.Active = isMissing;
        timeTxt.Value = TimeProcess.ConvertSecondToMinute(User.NextLifeIn);
        offerTxt.Value = isMissing ? "Back to five lives at once?" : "All your lives are back!";
        offerTxt.Object.At(165, isMissing ? 90 : 20);
        buyLive.Get<Button>()!.Interactable = isMissing;       // a second press in haste must not ask for more coins
        if (!isMissing)
            CallAfter(FullSeen, LeaveIfOnTop);
    }

    /// <summary>Closes the shop, unless a coin shop lies above it or is on its way: then the next second tries again.</summary>
    void LeaveIfOnTop()
    {
        if (IsHiding() || Topmost != this || PopupPanelManager.Current is not { Object.Active: false })
            return;
        CoverWayOut();
        OnClose();
    }

    /// <summary>
    /// Covers the place of the X for a moment: a hand may be on its way there, and where a level is tried again the next panel's X lies right behind
    /// it.
    /// </summary>
    void CoverWayOut()
    {
        var cover = Box("Cover", CoverSize, CoverSize).With(new Image { Color = White with { A = 0 } });
        UIManager.Instance.AddToHolder(UIHolderType.Box, cover);
        cover.Position = WayOut!.Position;
        cover.Destroy(after: CoverSeconds);
    }

    /// <summary>Closes the shop for a player who has endless lives now; for any other it shows the lives anew.</summary>
    public override void LookAgain()
    {
        if (User.EndlessLives.Runs)
            OnClose();
        else
            ShowLives();
    }

    public void PressedBuyLiveBtn()
    {
        // Above the start panel this button lies where PLAY or RETRY was: who hammers on those without lives would buy some.
        if (IsHiding() || HasJustCome && StartGamePanel.Current is { Object.Active: true })
            return;
        if (User.Coin < Price)
        {
            PopupPanelManager.Current?.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
            return;
        }
        if (User.Live >= User.MAX_Live)
            return;
        User.AddGold(-Price);
        User.Live = User.MAX_Live;
        SoundManager.Instance?.GainLife();
        ShowLives();
        HomeUI.Current?.SetLiveTxt();
    }

    public void PressedWatchAdsLiveBtn()
    {
        if (User.Live < User.MAX_Live && User.HeartFree > 0)
            BridgeController.Instance?.ShowRewardedAd(TakeAdvertLife);
    }

    /// <summary>Gives the player the life that the advert has brought, even if the panel has closed meanwhile.</summary>
    void TakeAdvertLife()
    {
        User.SetPropertyReward();
        BridgeController.Instance?.TrackingDataGame("reward_live");
        if (User.Live < User.MAX_Live)                  // the missing life may have come back meanwhile
            User.HeartFree--;
        User.Live++;
        SoundManager.Instance?.GainLife();
        HomeUI.Current?.SetLiveTxt();
        if (Object.Exists)
            ShowLives();
    }

    public void OnClose() => Hide(PopupPanelCloseType.Close);
}
