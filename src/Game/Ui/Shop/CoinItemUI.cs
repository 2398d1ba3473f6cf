using static Tolmira.Kit;

namespace Tolmira;

/// <summary>An offer of coins alone: bought, for an advert, or free every few hours.</summary>
public sealed class CoinItemUI : ProductUI
{
    public const float Width = 300, Height = 304;
    const float ButtonWidth = 244, ButtonHeight = 92;

    static readonly (int From, string Picture)[] heaps =
    [
        (60_000, "icons/chest-turquoise"), (20_000, "icons/chest"), (7000, "icons/coins-4"),
        (3000, "icons/coins-3"), (800, "icons/coins-2"), (0, "icons/coins-1"),
    ];

    public Image icon = null!;
    public Text priceTxt = null!, coinAmountTxt = null!;

    /// <summary>The buttons of the offer, one for each way to have the coins.</summary>
    public SceneObject[] content = [];

    /// <summary>The picture of a heap of coins: the more, the larger.</summary>
    public static Sprite? Heap(int coins) => Assets.Sprite(heaps.First(heap => coins >= heap.From).Picture);

    public static SceneObject Layout()
    {
        var row = new CoinItemUI();
        row.content =
        [
            PillButton("0$", row.PressedBuyBtn, Pill.Blue, ButtonWidth, ButtonHeight).Take(out row.priceTxt),
            AdvertButton("Watch", row.PressedBuyBtn, ButtonWidth, ButtonHeight),
            PillButton("FREE", row.PressedBuyBtn, Pill.Green, ButtonWidth, ButtonHeight).Take(out row.countDownCoinFreeTxt)
                .With(Sparkles().Take(out row.effectBtn)).With(row.free = new UIButtonStatusHandle()).Take(out row.free.enableView),
        ];
        foreach (var button in row.content)
            button.At(Bottom, 0, 8).Hidden();
        return Card("Coin", Width, Height,
            Words("0", 50).At(Top, 0, -44).Take(out row.coinAmountTxt),
            Picture("icons/coins-1", 170).At(0, -10).Take(out row.icon)).With(row.content).With(row);
    }

    static SceneObject Sparkles() => Box("Sparkles", 0, 0).With(new Particles
    {
        Sprite = Assets.Sprite("effects/sparkle"), Loops = true, PerSecond = 5, Radius = 110, Life = new(0.5f, 1), Size = new(20, 46),
        Speed = new(0, 20), Spin = new(-90, 90), SizeOverLife = Curve.Line((0, 0), (0.3f, 1), (1, 0)),
    });

    public override void Init(ProductShopData offer)
    {
        base.Init(offer);
        priceTxt.Value = Price(offer.Cost);
        coinAmountTxt.Value = $"{offer.CoinBonus}";
        icon.Sprite = Heap(offer.CoinBonus);
        for (var i = 0; i < content.Length; i++)
            content[i].Active = i == (int)offer.eTypeProductShop;
    }
}
