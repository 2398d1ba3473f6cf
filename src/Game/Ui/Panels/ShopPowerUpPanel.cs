using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Sells the one booster that the player is out of: three for coins, or one for an advert. It is put to use at once.</summary>
public class ShopPowerUpPanel : PopupPanel
{
    const string HelpsAtStart = " set in the level before you start. They help you beat levels more easily";

    sealed record Offer(string Title, string Picture, string Content);

    static readonly Dictionary<StartPropType, Offer> startBoosters = new()
    {
        [StartPropType.Stripe] = new("Double Rocket", "RocketHV", "2 Stripe" + HelpsAtStart),
        [StartPropType.Square] = new("Bomb", "Bomb", "Bomb" + HelpsAtStart),
        [StartPropType.ColorBomb] = new("Rainbow", "Rainbow", "Rainbow-Bomb" + HelpsAtStart),
    };

    static readonly Dictionary<PropsType, Offer> levelBoosters = new()
    {
        [PropsType.Spoon] = new("Hammer", "Hammer", "Remove tiles by smashing them with the Hammer!"),
        [PropsType.Cross] = new("Cross-Drill", "DoubleRocket", "Use the Cross-Drill to remove one row and one column of pieces!"),
        [PropsType.ColorBomb] = new("Rainbow-Potion", "Rainbow_Potion", "Use Rainbow to help you clear all the pieces of that color you want!"),
    };

    public Text title = null!, contentTxt = null!, costTxt = null!, amountTxt = null!;
    public Image imgPowerup = null!;
    public SceneObject btnNoAds = null!, btnAds = null!;

    /// <summary>One of the two is set.</summary>
    public PropsType propType;
    public StartPropType startPropType;

    public int cost;

    PropItem sold = null!;

    static UserConfig User => UserConfig.Instance;

    public override bool ShowsCoins => true;
    protected override bool BelongsToPlay => true;

    public static SceneObject Layout()
    {
        var panel = new ShopPowerUpPanel();
        return Panel("ShopPowerUpPanel", 860, 640,
            Title("", 800).Take(out panel.title),
            Picture("ui/rays", 430).Named("Rays").With(new Turning { degreesPerSecond = 12 }).At(-215, 20),
            Picture("icons/booster-hammer", 250).At(-215, 30).Take(out panel.imgPowerup),
            Words("x3", 72, White, Night).At(-125, -75).Take(out panel.amountTxt),
            Words("", 40, width: 370).At(185, 30).Take(out panel.contentTxt),
            PriceButton("Buy", 0, panel.PressedBuyBtn).At(Bottom, 0, 24).Part("Price", out panel.costTxt).Take(out panel.btnNoAds),
            AdvertButton("Watch", panel.PressedBuyAds, 380, 130).At(Bottom, 0, 24).Take(out panel.btnAds),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is not ShopPowerUpInfo info)
            return;
        (propType, startPropType) = (info.propType, info.startPropType);
        var isForLevel = levelBoosters.TryGetValue(propType, out var offer);
        sold = PropConfig.Current.GetPropItemByEnum(isForLevel ? propType : startPropType)!;
        Fill(offer ?? startBoosters[startPropType]);
    }

    void Fill(Offer offer)
    {
        cost = sold.price;
        title.Value = offer.Title;
        contentTxt.Value = offer.Content;
        imgPowerup.Sprite = AssetUtility.CreateBoosterImage(offer.Picture);
        costTxt.Value = $"{cost}";
        ShowWays();
    }

    /// <summary>Coins that came in while the panel stood open count, too.</summary>
    public void ShowWays()
    {
        btnNoAds.Active = User.Coin >= cost;
        btnAds.Active = !btnNoAds.Active;
        amountTxt.Value = btnNoAds.Active ? $"x{sold.num}" : "x1";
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
        Take(sold.num);
        User.AddGold(-cost);
        Hide(PopupPanelCloseType.Close);
    }

    public void PressedBuyAds()
    {
        if (!IsHiding())
            BridgeController.Instance?.ShowRewardedAd(TakeAdvertBooster, null);
    }

    void TakeAdvertBooster()
    {
        if (Object.Exists)
            Hide(PopupPanelCloseType.Close);
        Take(1);
    }

    /// <summary>Into the stock, and straight into the hand of whoever asked for it.</summary>
    void Take(int amount)
    {
        if (LevelProp.Of(propType) is { } prop)
        {
            prop.Amount += amount;
            LevelBottomBar.Current?.Press(propType);
            LevelBottomBar.Current?.SetAmountIntroProp();
            LevelBottomBar.Current?.SetAmountProp(propType);
            return;
        }
        Rewards.Grant([new(SystemItemType.StartProp, startPropType, amount)]);
        StartGamePanel.Current?.TakeBooster(startPropType);
    }

    public void OnClose() => Hide(PopupPanelCloseType.OK);
}
