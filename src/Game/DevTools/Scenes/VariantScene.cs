/*
 * Shows features of panels and widgets with settings made just for this page. Actions on widgets
 * find the component on the page and call it; actions on panels go through PopupPanelManager,
 * which shows them over the page. Monetized switches the player's monetize type before it opens a
 * shop, and puts the earlier one back when the page is destroyed. Pass shows one panel in a chosen
 * way and sends it off again by itself.
 */
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page for what panels and widgets can do, and the game doesn't ask of them today.</summary>
static class VariantScene
{
    const PopupPanelShowType Over = PopupPanelShowType.Goto;
    /// <summary>
    /// How long a panel from Pass stays, counted from the end of its entrance and not from the
    /// request to show it.
    /// </summary>
    const float SeenSeconds = 0.6f;

    public static readonly TestScene Variants = new("Variants", static () =>
    {
        // Made before the layout, because the three views are written into its fields while the
        // children are built; only then is it added to the box that holds them.
        var offer = new UIButtonStatusHandle();
        return Box("Variants", 1400, 800,
            Toast("I leave by myself.", 700).At(0, 330).With(new UIElementEffect
            {
                activeChange = true, autoHideTimeLength = 2, showAction = new UIElementEffectFadeInAction(), hideAction = new UIElementEffectFadeOutAction(),
            }),
            Bar(700, 76, out var filling).At(0, 130).With(Words("", 40, White, Berry).At(0, 3).Take(out Text share))
                .With(new ProgressBar { fillImage = filling, progressText = share, progressType = ProgressBar.ProgressType.Step, progressStep = 0.01f }),
            Box("Offer", 330, 120,
                PillButton("Take it!", static () => { }).Take(out offer.enableView),
                Picture("ui/toast", 330, 120, Picture("ui/lock", 80).At(-95, 0), Words("Sold out", 40, White).At(36, 3)).Take(out offer.disenableView),
                Picture("start/spinner", 90).Take(out offer.loadingView)).With(offer).At(0, -60),
            Box("Screen", 1920, 1080, HouseStory.Layout()).At(-400, 50)).With(new CounterScene.Layers()).With(new Monetized());
    })
    {
        ["Shops sell for adverts: coins"] = static scene => scene.Find<Monetized>().Open<ShopCoinPanel>(new ShopCoinPanelInfo(haveAnotherPanel: true)),
        ["… treasure"] = static scene => scene.Find<Monetized>().Open<TreasurePanel>(),
        ["… and one life a day"] = static scene =>
        {
            (UserConfig.Instance.Live, UserConfig.Instance.HeartFree) = (3, 1);
            // The lives and the free heart are set before the panel opens, so that it finds them
            // in place.
            scene.Find<Monetized>().Open<ShopLivePanel>();
        },
        ["A panel fades in and out"] = static _ => Pass(PopupPanelWayType.Recover),
        ["One rises, and flies on"] = static _ => Pass(PopupPanelWayType.SLIDE_UP),
        ["One drops, and falls on"] = static _ => Pass(PopupPanelWayType.SLIDE_DOWN),
        ["One looks in from the right"] = static _ => Pass(PopupPanelWayType.SLIDE_LEFT),
        ["One looks in from the left"] = static _ => Pass(PopupPanelWayType.SLIDE_RIGHT),
        ["A note stays for two seconds"] = static scene => scene.Find<UIElementEffect>().ShowAnim(),
        ["… or goes at once"] = static scene => scene.Find<UIElementEffect>().Reset(),
        ["The bar grows by 1 % in each frame"] = static scene => scene.Find<ProgressBar>().SetValueTween(1),
        ["… and is empty"] = static scene => scene.Find<ProgressBar>().SetValueImmedia(0),
        ["The offer is sold out"] = static scene => scene.Find<UIButtonStatusHandle>().SetStatus(UIButtonStatus.disenable),
        ["… on its way"] = static scene => scene.Find<UIButtonStatusHandle>().SetStatus(UIButtonStatus.loading),
        ["… and there again"] = static scene => scene.Find<UIButtonStatusHandle>().SetStatus(UIButtonStatus.enable),
        ["Maru and Jip talk"] = static scene => scene.Find<Closeup>().ShowById("party15", needHold: true),
        ["A tap: they stay, for there is more"] = static scene => scene.Find<Closeup>().Hide(playNext: true),
        ["They go on"] = static scene => scene.Find<Closeup>().ShowById("party14", needHold: false),
        ["… and leave"] = static scene => scene.Find<Closeup>().Hide(playNext: false),
    };

    /// <summary>Lets a panel come in a given way, and leave by itself.</summary>
    static void Pass(PopupPanelWayType way)
    {
        // The copy leaves the registered kind as it is, so other uses of this panel keep their
        // way. Showing and hiding both come from the copy, so the panel leaves by the way it came.
        var kind = Popups.Kinds[typeof(AddStarPanel)] with { Way = way };
        var coming = kind.ToShow(Over);
        // Has to be set before ShowBox. The steps follow one another: the panel is loaded, its
        // entrance ends, 0.6 seconds pass, and it is hidden as if closed with OK.
        coming.onLoadDone = panel => panel.OnShowDone += () => panel.CallAfter(
            SeenSeconds, () => panel.HidePopupPanel(kind.ToHide(PopupPanelCloseType.OK)));
        PopupPanelManager.Current!.ShowBox(coming);
    }

    /// <summary>Makes the player one to whom nothing is sold for money, for as long as the page is open.</summary>
    sealed class Monetized : Component
    {
        /// <summary>
        /// The monetize type that Open sets before each shop.
        /// </summary>
        const int ForAdverts = 1;

        /// <summary>
        /// Read when the component is made with the page, and so before Open can change it.
        /// </summary>
        readonly int before = UserConfig.Instance.TypeMonetize;

        /// <summary>
        /// Switches the type before the panel is asked for, so that the shop data is already built
        /// anew when it shows. This is done at each opening, also when the type is already right.
        /// </summary>
        public void Open<T>(object? data = null) where T : PopupPanel
        {
            SetType(ForAdverts);
            PopupPanelManager.Current!.Show<T>(Over, data);
        }

        /// <summary>
        /// Runs even if no shop was opened; the type is then written back unchanged and the data is
        /// built once more.
        /// </summary>
        protected override void WhenDestroyed() => SetType(before);

        /// <summary>
        /// The type comes first and both Init calls after it, so that whatever they read of it is
        /// the new value. A change of type without them would leave the shop and treasure data as
        /// they were.
        /// </summary>
        static void SetType(int type)
        {
            UserConfig.Instance.TypeMonetize = type;
            DataShopConfig.Instance.Init();
            DataTreasureConfig.Instance.Init();
        }
    }
}
