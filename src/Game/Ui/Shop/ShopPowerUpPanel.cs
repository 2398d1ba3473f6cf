using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Sells the one booster that the player is out of: three for coins, or one for an advert. It is put to use at once.</summary>
public class ShopPowerUpPanel : PopupPanel
{
    public Text title = null!, contentTxt = null!, costTxt = null!, amountTxt = null!;
    public Image imgPowerup = null!;
    public SceneObject btnNoAds = null!, btnAds = null!;

    Booster booster = null!;
    public int cost;

    static UserConfig User => UserConfig.Instance;

    public override bool ShowsCoins => true;
    protected override bool BelongsToPlay => true;

    public static SceneObject Layout()
    {
        var panel = new ShopPowerUpPanel();
        return Panel("ShopPowerUpPanel", 860, 640,
            Title("", 700).Take(out panel.title),
            Picture("ui/rays", 430).Named("Rays").With(new Turning { degreesPerSecond = 12 }).At(-195, 20),
            Picture("icons/booster-hammer", 250).At(-195, 30).Take(out panel.imgPowerup),
            Words("x3", 72, White, Night).At(-105, -75).Take(out panel.amountTxt),
            Words("", 37, width: 370).At(180, 45).Take(out panel.contentTxt),
            PriceButton("Buy", 0, panel.PressedBuyBtn).At(Bottom, 0, 24).Part("Price", out panel.costTxt).Take(out panel.btnNoAds),
            AdvertButton("Watch", panel.PressedBuyAds, 380, 130).At(Bottom, 0, 24).Take(out panel.btnAds),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is not Booster wanted)
            return;
        booster = wanted;
        cost = booster.Sold.price;
        title.Value = booster.Name;
        contentTxt.Value = booster.Offer;
        imgPowerup.Sprite = Assets.Sprite(booster.Icon);
        costTxt.Value = $"{cost}";
        ShowWays();
    }

    /// <summary>Shows anew how the booster can be had, or closes when a pack has brought it.</summary>
    public override void LookAgain()
    {
        if (booster.Amount > 0 || booster.IsFree)
            Hide(PopupPanelCloseType.Close);
        else
            ShowWays();
    }

    void ShowWays()
    {
        btnNoAds.Active = User.Coin >= cost;
        btnAds.Active = !btnNoAds.Active;
        amountTxt.Value = btnNoAds.Active ? $"x{booster.Sold.num}" : "x1";
    }

    public void PressedBuyBtn()
    {
        if (IsHiding())                             // a second press in haste must not pay again
            return;
        if (User.Coin < cost)
        {
            PopupPanelManager.Current?.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
            return;
        }
        Take(booster.Sold.num);
        User.AddGold(-cost);
        Hide(PopupPanelCloseType.Close);
    }

    public void PressedBuyAds()
    {
        if (!IsHiding())
            BridgeController.Instance?.ShowRewardedAd(TakeAdvertBooster);
    }

    void TakeAdvertBooster()
    {
        if (Object.Exists)
            Hide(PopupPanelCloseType.Close);
        Take(1);
    }

    /// <summary>Adds boosters to the stock, and puts one to use at once where it was asked for.</summary>
    void Take(int amount)
    {
        Rewards.Grant([booster.Reward(amount)]);
        if (booster.IsAtStart)
            StartGamePanel.Current?.TakeBooster(booster);
        else
            LevelBottomBar.Current?.Press((PropsType)booster.Kind);
    }

    public void OnClose() => Hide(PopupPanelCloseType.OK);
}
