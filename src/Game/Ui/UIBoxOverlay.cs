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
/// The one image that dims the screen under the topmost popup. Over the scene's own interface it lies in the container
/// that the scene gives for it; with several popups open it lies right under the topmost.
/// </summary>
public class UIBoxOverlay : Component, UICacheInfo
{
    ImageFade _imageFade = null!;
    UIBoxOverlayInfo? _lastUIBoxOverlayInfo;

    /// <summary>Covers the screen; unseen until a popup opens.</summary>
    public static SceneObject Layout() =>
        Kit.Layer(nameof(UIBoxOverlay)).With(new Image { Color = Kit.Hex(0x2a1030, alpha: 0) }).With(new UIBoxOverlay());

    public static UIBoxOverlay? Current => UIManager.Instance.Living?.GetCacheGameObject<UIBoxOverlay>();

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => true;
    public SceneObject CacheGameObject => Object;

    /// <summary>From the showing of a popup to the next closing of any.</summary>
    public static bool HasBox() => Current?._lastUIBoxOverlayInfo != null;

    /// <param name="panel">Null when one closes.</param>
    /// <param name="type">A <see cref="PopupPanelShowType"/>, or without panel a <see cref="PopupPanelCloseType"/>.</param>
    public static void StaticUpdateView(SceneObject? panel, int type)
    {
        if (type != (int)PopupPanelCloseType.Nothing)
            Current?.UpdateView(panel, type);
    }

    protected override void WhenCreated()
    {
        if (!UIManager.Instance.AddCacheGameObject<UIBoxOverlay>(this))
            return;
        _imageFade = Object.Add(new ImageFade { image = Object.Get<Image>() });
        Object.Active = false;
    }

    void UpdateView(SceneObject? panel, int type)
    {
        _lastUIBoxOverlayInfo = panel?.Get<UIBoxOverlayInfo>();
        if (panel.Exists)
        {
            if (_lastUIBoxOverlayInfo is not null)
                Show(panel, type, _lastUIBoxOverlayInfo.alphaValue);
            else
                FadeOut();
            return;
        }
        if (type == (int)PopupPanelCloseType.Close || !StaysUnderNextPanel())
            FadeOut();
    }

    void Show(SceneObject panel, int type, float alpha)
    {
        _imageFade.AlpValue = alpha;
        _imageFade.StopActionAnim();
        _imageFade.FadeInAnim(null, reset: false);
        if (panel.Active)
            panel.Index = int.MaxValue;
        if (type == (int)PopupPanelShowType.OK)
            MoveBelowUI();
        else
            UIManager.Instance.AddToHolder(this);
        Object.Index = int.MaxValue;
        Object.Active = true;
    }

    /// <summary>The closing panel still counts as open.</summary>
    bool StaysUnderNextPanel()
    {
        if (UIManager.Instance.GetHolderByType(UIHolderType.Box) is not { } holder)
            return false;
        UIManager.Instance.AddToHolder(this);       // last, so that it shifts none of those counted
        int open = 0, second = 0;
        for (var i = holder.Object.ChildCount - 1; i >= 0; i--)
        {
            var box = holder.Object.Child(i);
            if (!box.Active || box.Get<UIBoxOverlayInfo>() is null)
                continue;
            open++;
            if (open == 2)
                second = i;
            if (open < 3)
                continue;
            Object.Index = second;
            return true;
        }
        if (open == 2)
            MoveBelowUI();
        return open == 2;
    }

    void FadeOut()
    {
        // Not in front of the panel that closes.
        MoveBelowUI();
        if (!_imageFade.FadeOutAnim(FadeOutAnim))
            FadeOutAnim();
    }

    public void FadeOutAnim() => Object.Active = false;

    void MoveBelowUI()
    {
        if (UIManager.Instance.parentBelowUI.Exists)
            UIManager.Instance.parentBelowUI.Object.Add(Object);
    }
}
