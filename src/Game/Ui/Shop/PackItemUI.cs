using System.Globalization;
using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>An offer of coins with boosters, and with things that are free for a while.</summary>
public sealed class PackItemUI : ProductUI
{
    public const float Width = 560, Height = 680;
    const int Most = 7, InARow = 4;
    const float Cell = 114, SmallerInTwoRows = 0.86f;

    public Image icon = null!;
    public Text priceTxt = null!, coinAmountTxt = null!, namePackage = null!;
    readonly SceneObject[] rewards = new SceneObject[Most];

    public static SceneObject Layout() => Layout(null);

    /// <param name="pressed">What a press does, for a pack that isn't in the shop.</param>
    public static SceneObject Layout(Action? pressed)
    {
        var row = new PackItemUI();
        for (var i = 0; i < Most; i++)
            row.rewards[i] = Prop.Layout(Cell);
        return GoldCard("Pack", Width, Height,
            Picture("ui/ribbon", 470, 122,
                Words("", 42, White, Berry, 300, shrinks: true).Towards(Hex(0xffd3a6)).At(Top, 0, -46).Take(out row.namePackage)).At(Top, 0, -20),
            Picture("icons/coins-3", 210).At(-110, 138).Take(out row.icon),
            Words("", 84, width: 230, shrinks: true).At(110, 132).Take(out row.coinAmountTxt),
            Well("Rewards", 500, 286, row.rewards).At(0, -116),
            PillButton("0$", pressed ?? row.PressedBuyBtn, Pill.Blue, 300, 110).At(Bottom, 0, 12)
                .Take(out row.priceTxt).Take(out row.countDownCoinFreeTxt)
                .With(row.free = new UIButtonStatusHandle()).Take(out row.free.enableView)).With(row);
    }

    public override void Init(ProductShopData offer)
    {
        priceTxt.Value = Price(offer.Cost);
        coinAmountTxt.Value = string.Create(CultureInfo.InvariantCulture, $"{offer.CoinBonus / 1000f:0.###}k");
        icon.Sprite = CoinItemUI.Heap(offer.CoinBonus);
        namePackage.Value = offer.nameItem;
        var count = Math.Min(offer.AddBoosters.Length, Most);
        var inFirst = count > InARow ? (count + 1) / 2 : count;
        for (var i = 0; i < Most; i++)
        {
            rewards[i].Active = i < count;
            if (i >= count)
                continue;
            rewards[i].Get<Prop>()!.Show(offer.AddBoosters[i]);
            var (place, inRow) = i < inFirst ? (i, inFirst) : (i - inFirst, count - inFirst);
            rewards[i].At((place - (inRow - 1) / 2f) * Cell, count == inFirst ? 0 : i < inFirst ? 62 : -58);
            rewards[i].LocalScale = new(new Vector2(count == inFirst ? 1 : SmallerInTwoRows), 1);
        }
        base.Init(offer);               // a free pack has its time where others have their price
    }
}
