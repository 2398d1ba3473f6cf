namespace Tolmira;

/// <summary>How dark the screen is behind a popup.</summary>
public class UIBoxOverlayInfo : Component
{
    public float alphaValue = 0.85f;

    /// <summary>What a press on the dimmed part does, for a panel that binds one.</summary>
    public Action? BoxOverlayClick { get; set; }

    public void ActiveBoxOverlayClick() => BoxOverlayClick?.Invoke();
}

/// <summary>
/// The one image that dims the screen for as long as any popup is open. It lies right under the topmost popup or, to dim the
/// scene alone, in the place that the scene has for it.
/// </summary>
public class UIBoxOverlay : Component, UICacheInfo
{
    ImageFade imageFade = null!;
    UIBoxOverlayInfo? lastUIBoxOverlayInfo;
    Routine? leaving;
    float bareSince = float.NegativeInfinity;           // when a panel last became the topmost because it was loaded or another closed

    /// <summary>Makes the image that dims the screen; it is unseen until a popup opens.</summary>
    public static SceneObject Layout()
    {
        var (overlay, beside) = (new UIBoxOverlay(), new PointerListener());
        beside.Clicked += _ => overlay.PressBeside();
        return Kit.Layer(nameof(UIBoxOverlay)).With(new Image { Color = Kit.Hex(0x2a1030, alpha: 0) }).With(beside).With(overlay)
            .With(new TolmiraStandaloneInputModule { multiTouchEnabled = false });         // where things are bought, one finger at a time
    }

    public static UIBoxOverlay? Current => UIManager.Instance?.GetCacheGameObject<UIBoxOverlay>();

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => true;
    public SceneObject CacheGameObject => Object;

    /// <summary>Whether any popup is open, on its way or still leaving.</summary>
    public static bool HasBox() => Scenes.Find<PopupPanel>().Exists || PopupPanelManager.Current is { Object.Active: true };

    /// <summary>Dims the screen below a popup that opens.</summary>
    public static void ShowBelow(SceneObject panel, PopupPanelShowType type) => Current?.Show(panel, type);

    /// <summary>Moves the dimming under the popups that are left, or fades it out, because one closes.</summary>
    public static void Leave(PopupPanelCloseType type) => Current?.StayUnderOthers(type);

    protected override void WhenCreated()
    {
        if (!UIManager.Instance.AddCacheGameObject<UIBoxOverlay>(this))
            return;
        imageFade = Object.Add(new ImageFade { image = Object.Get<Image>() });
        Object.Active = false;
    }

    /// <summary>
    /// Tells the panel of a press beside it, unless it has only just become the topmost: the press may be meant for what lay there before.
    /// </summary>
    void PressBeside()
    {
        if (Clock.RealNow - bareSince > PopupPanel.DoubleClick)
            lastUIBoxOverlayInfo?.ActiveBoxOverlayClick();
    }

    void Show(SceneObject panel, PopupPanelShowType type)
    {
        leaving?.Stop();
        Dim(panel);
        if (panel.Active)
            panel.Index = int.MaxValue;
        if (type == PopupPanelShowType.OK)
            MoveBelowUI();
        else
            UIManager.Instance.AddToHolder(this);
        Object.Index = int.MaxValue;
        Object.Active = true;
    }

    /// <summary>
    /// Dims the screen below the topmost of the popups that are still open, or leaves with the last one. One that is on its way counts as open.
    /// </summary>
    void StayUnderOthers(PopupPanelCloseType type)
    {
        var open = UIManager.Instance.GetHolderByType(UIHolderType.Box)?.Object.Where(IsOpen).ToArray() ?? [];
        if (open is not [.., var topmost])
        {
            lastUIBoxOverlayInfo = null;
            MoveBelowUI();                                  // not in front of the panel that closes
            leaving?.Stop();
            if (Object.ActiveInScene)
                leaving = StartRoutine(LeaveWithLast());
            else
                FadeOutAnim();
            return;
        }
        if (type == PopupPanelCloseType.Nothing)
            return;                                         // it stays for the panel that opens next
        Dim(topmost);
        bareSince = Clock.RealNow;
        if (open.Length == 1)
            MoveBelowUI();
        else
        {
            UIManager.Instance.AddToHolder(this);
            Object.Index = topmost.Index;
        }
    }

    static bool IsOpen(SceneObject box) =>
        box.Active && box.Get<UIBoxOverlayInfo>() is not null && box.Get<PopupPanel>()?.IsHiding() is not true;

    void Dim(SceneObject panel)
    {
        lastUIBoxOverlayInfo = panel.Get<UIBoxOverlayInfo>();
        imageFade.AlpValue = lastUIBoxOverlayInfo?.alphaValue ?? 0;
        imageFade.StopActionAnim();
        imageFade.FadeInAnim(null, reset: false);
    }

    /// <summary>
    /// Fades the dimming out once the last panel has gone: another may follow it, and between the two the screen would light up. So would an old
    /// scene while the awning comes down over it.
    /// </summary>
    IEnumerator<Wait> LeaveWithLast()
    {
        yield return Wait.Until(static () => !HasBox() && LoadingTips.Instance is not { isLoading: true });
        if (!imageFade.FadeOutAnim(FadeOutAnim))
            FadeOutAnim();
    }

    public void FadeOutAnim() => Object.Active = false;

    void MoveBelowUI()
    {
        if (UIManager.Instance.parentBelowUI.Exists)
            UIManager.Instance.parentBelowUI.Object.Add(Object);
    }
}
