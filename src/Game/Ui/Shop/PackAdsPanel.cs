using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A small gift drawn by chance, for an advert.</summary>
public class PackAdsPanel : PopupPanel
{
    public const int FirstLevel = 3;
    const int Coins = 100;

    public Text amountTxt = null!;
    public Image imgPowerup = null!;

    SystemAwardItem reward = null!;

    protected override bool StandsAlone => true;

    public static SceneObject Layout()
    {
        var panel = new PackAdsPanel();
        return Panel("PackAdsPanel", 780, 640,
            Title("A little gift"),
            Picture("ui/rays", 520).Named("Rays").With(new Turning { degreesPerSecond = 12 }).At(0, 20),
            Picture("icons/coins-2", 270).At(0, 30).Take(out panel.imgPowerup),
            Words("x1", 84, White, Night).At(120, -90).Take(out panel.amountTxt),
            AdvertButton("Watch", panel.PressedBuyAds, 380, 130).At(Bottom, 0, 24),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        var booster = Chance.Int(1, 4);
        reward = Chance.Int(0, 3) switch
        {
            0 => new(SystemItemType.Coin, 0, Coins),
            1 => new(SystemItemType.StartProp, booster, 1),
            _ => new(SystemItemType.Prop, booster, 1),
        };
        if (Booster.Of(reward) is { IsUnlocked: false } later)
        {
            var waits = UsableFrom(later).At(-36, 0);         // beside the amount
            waits.LocalScale = new(1.4f, 1.4f, 1);
            imgPowerup.Object.Add(waits);
        }
        amountTxt.Value = Rewards.Amount(reward);
        imgPowerup.Sprite = reward.type == SystemItemType.Coin ? AssetUtility.CreateBoosterImage("CoinPack") : Rewards.Picture(reward);
    }

    public void PressedBuyAds()
    {
        if (!IsHiding())
            BridgeController.Instance?.ShowRewardedAd(Take);
    }

    void Take()
    {
        Rewards.Present([reward]);
        if (Object.Exists)
            OnClose();
    }

    public void OnClose() => Hide(PopupPanelCloseType.OK);
}
