using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The coin shop: a few offers first, all of them in a long row on request. The offers move, the panel doesn't.</summary>
public class ShopCoinPanel : PopupPanel
{
    const int PacksAtFirst = 2, CoinsAtFirst = 4, MoreOffersAfter = 6;
    const float GrowSeconds = 0.4f, Stagger = 0.02f, LastDelay = 0.1f, RollSeconds = 0.6f;
    const float Gap = 22, RowGap = PackItemUI.Height - 2 * CoinItemUI.Height, Margin = 76, Screen = 1920;

    public SceneObject moreOffer = null!;
    public ScrollView scrollRect = null!;
    public LayoutRect content = null!;
    public SceneObject packParent = null!, coinParent = null!;
    public bool haveAnotherPanel;

    public override bool ShowsCoins => true;
    protected override bool BelongsToPlay => true;

    /// <summary>All offers, in the order of their table.</summary>
    readonly List<SceneObject> productShops = [];
    ScrollHelper scroll = null!;
    bool leaving;

    public static SceneObject Layout()
    {
        var panel = new ShopCoinPanel { scrollRect = new ScrollView { Horizontal = true } };
        var beside = new PointerListener();
        beside.Clicked += _ => panel.BoxOverlayClick();
        var shop = Layer("ShopCoinPanel",
            // A press between the offers is one beside the shop; a drag there moves them.
            Layer("Offers",
                Layer("Beside").With(new Image { Color = White with { A = 0 } }).With(beside),
                Box("Content", 0, PackItemUI.Height, Layer("Packs").Take(out panel.packParent), Layer("Coins").Take(out panel.coinParent))
                    .Take(out panel.content).At(0, 6)).With(panel.scrollRect),
            Title("Coin shop").At(Top, 0, -88),
            PillButton("More offers", panel.PressedMoreOfferBtn, Pill.Blue, 400, 110).At(Bottom, 0, 82).Take(out panel.moreOffer).Hidden(),
            Words(ProductUI.PlayMoney, 30, White, width: 480, align: Align.Left).At(BottomLeft, 316, 82),
            CloseButton(panel.OnClose).At(TopRight, -82, -82)).With(panel);
        panel.scrollRect.Content = panel.content;
        panel.scroll = new(panel.scrollRect, panel.content);
        return shop;
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is ShopCoinPanelInfo info)
            OnStart(info);
    }

    void OnStart(ShopCoinPanelInfo info)
    {
        UserConfig.Instance.AmountStoreOpened++;
        haveAnotherPanel = info.haveAnotherPanel;
        int packs = 0, coins = 0;
        foreach (var offer in DataShopConfig.Instance.data)
            if (offer.AddBoosters.Length > 0)
                Add("uiitems/Pack", packParent, offer).Active = ++packs <= PacksAtFirst;
            else if (offer.eTypeProductShop != eTypeProductShop.RewardAds || UserConfig.Instance.CoinWatchAds > 0)
                Add("uiitems/Coin", coinParent, offer).Active = ++coins <= CoinsAtFirst;
        scrollRect.Enabled = false;
        content.Anchored = content.Anchored with { X = 0 };
        Arrange();
        Grow();
    }

    SceneObject Add(string template, SceneObject parent, ProductShopData offer)
    {
        var row = Assets.Make(template)!;
        row.GetBelow<ProductUI>()!.Init(offer);
        parent.Add(row);
        productShops.Add(row);
        return row;
    }

    /// <summary>Places the packs from the left, then the coins in two rows, without gaps for what is hidden.</summary>
    void Arrange()
    {
        var x = Margin;
        foreach (var pack in productShops.Where(row => row.Active && row.Parent == packParent))
        {
            pack.At(Left, x + PackItemUI.Width / 2, 0);
            x += PackItemUI.Width + Gap;
        }
        var shown = productShops.Where(row => row.Active && row.Parent == coinParent).ToArray();
        for (var i = 0; i < shown.Length; i++)
            shown[i].At(Left, x + CoinItemUI.Width / 2 + i / 2 * (CoinItemUI.Width + Gap), (CoinItemUI.Height + RowGap) / 2 * (i % 2 == 0 ? 1 : -1));
        content.SizeOffset = content.SizeOffset with { X = x + (shown.Length + 1) / 2 * (CoinItemUI.Width + Gap) - Gap + Margin };
    }

    void Grow()
    {
        var shown = 0;
        foreach (var row in productShops.Where(row => row.Active))
        {
            Tween.StopAll(row);
            row.LocalScale = Vector3.Zero;
            var growing = row.ScaleTo(Vector3.One, GrowSeconds).With(Ease.OutBack).After(shown * Stagger);
            if (++shown == MoreOffersAfter && !scrollRect.Enabled)
                growing.Then(() => moreOffer.Active = !leaving && productShops.Exists(hidden => !hidden.Active));
        }
    }

    /// <summary>Shrinks the offers that show, the last one first.</summary>
    /// <returns>Seconds until all are gone.</returns>
    float Shrink()
    {
        var shown = productShops.Where(row => row.Active).Reverse().ToArray();
        for (var i = 0; i < shown.Length; i++)
        {
            Tween.StopAll(shown[i]);
            shown[i].ScaleTo(Vector3.Zero, GrowSeconds).With(Ease.InBack).After(i * Stagger);
        }
        return GrowSeconds + LastDelay + shown.Length * Stagger;
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        foreach (var other in Scenes.FindAll<PopupPanel>())             // a notice may lie above them
            other.LookAgain();
    }

    /// <summary>Called when an offer was taken: moves it into the middle or, if it is gone, lets the others close its gap.</summary>
    public void Taken(SceneObject offer)
    {
        if (!offer.Active)
            Arrange();
        else if (scrollRect.Enabled)
        {
            var aside = new Vector3(scrollRect.Object.ToLocal(offer.Position).X, 0, 0);
            var middle = scroll.GetCorrectedContentPos(content.Object.LocalPosition - aside);
            scroll.AutoScrollAction(interruptable: true, new TolmiraEaseSineInOut(new TolmiraMoveTo(RollSeconds, middle, false)));
        }
    }

    public void PressedMoreOfferBtn()
    {
        if (leaving || !moreOffer.Active)
            return;
        moreOffer.Active = false;
        CallAfter(Shrink(), MoreOffer);
    }

    void MoreOffer()
    {
        if (leaving)
            return;
        foreach (var row in productShops)
            row.Active = row.GetBelow<ProductUI>(inactive: true)!.canActive;
        Arrange();
        scrollRect.Enabled = true;
        content.Anchored = content.Anchored with { X = Math.Max(0, (content.Size.X - Screen) / 2) };
        Grow();
    }

    public void OnClose()
    {
        if (leaving)
            return;
        leaving = true;
        moreOffer.Active = false;
        CallAfter(Shrink(), Leave);
    }

    void Leave()
    {
        if (!haveAnotherPanel && GameManager.Instance.isHomeScene())
            HomeUI.Current?.OnStart(eIOHome.Shop);
        Hide(PopupPanelCloseType.OK);
    }
}
