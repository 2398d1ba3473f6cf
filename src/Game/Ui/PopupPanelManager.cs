namespace Tolmira;

/// <summary>
/// Opens popups. A kept one shows at once; any other is loaded first, one at a time and in the order of the requests.
/// The manager's object is active while requests wait, so that the dimming counts it as an open popup.
/// </summary>
public class PopupPanelManager : Component, UICacheInfo, IEscape
{
    readonly List<PopupPanelAnimInfo> popupPanelLoadInfoes = [];
    PopupPanelAnimInfo? currLoadInfo;

    public static PopupPanelManager? Current => UIManager.Instance?.GetCacheGameObject<PopupPanelManager>();

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => true;
    public SceneObject CacheGameObject => Object;

    /// <summary>Whether a popup is on its way: Escape then closes none.</summary>
    public bool CanEscape() => Object.Active;

    protected override void WhenCreated()
    {
        if (UIManager.Instance.AddCacheGameObject<PopupPanelManager>(this))
            Reset();
    }

    /// <summary>Drops all requests and closes all popups, and the dark behind them, because the scene changes.</summary>
    public void Reset()
    {
        currLoadInfo = null;
        popupPanelLoadInfoes.Clear();
        UpdateView();
        foreach (var panel in Scenes.FindAll<PopupPanel>())
            panel.Dismiss();
        UIBoxOverlay.Current?.FadeOutAnim();
    }

    /// <param name="data">The panel's own arguments.</param>
    public void Show<T>(PopupPanelShowType showType, object? data = null) where T : PopupPanel =>
        ShowBox(Popups.Kinds[typeof(T)].ToShow(showType, data));

    public void ShowBox(PopupPanelAnimInfo? request)
    {
        if (request is null)
            return;
        TolmiraDebug.LogFormat("{0}", request);
        if (Kept(request) is { } panel)
            panel.ShowPopupPanel(request);
        else if (!IsThere(request))
        {
            popupPanelLoadInfoes.Add(request);
            CheckLoadBox();
        }
        if (BlackBar.Current is { IsShow: true })
            SkipButton.Current?.SetInteractable(false);
    }

    /// <summary>
    /// Whether a popup of the requested kind is open or on its way, as after a hasty second press. Notices may lie on each other: each tells of its
    /// own reward.
    /// </summary>
    bool IsThere(PopupPanelAnimInfo request) => request.popupPanelType is { } kind && kind != typeof(NoticeRewardPanel)
        && (popupPanelLoadInfoes.Exists(waiting => waiting.popupPanelType == kind)
            || Scenes.FindAll<PopupPanel>().Exists(panel => panel.GetType() == kind && !panel.IsHiding()));

    static PopupPanel? Kept(PopupPanelAnimInfo request) =>
        request.popupPanelType is { } kind ? UIManager.Instance.GetCacheGameObject(kind) as PopupPanel : null;

    void CheckLoadBox()
    {
        if (currLoadInfo is not null)
            return;
        UpdateView();
        if (popupPanelLoadInfoes is not [var next, ..])
            return;
        currLoadInfo = next;
        StartRoutine(Load(next));
    }

    /// <summary>Opens a popup in the next frame. A reset stops this, because it deactivates the manager's object.</summary>
    IEnumerator<Wait> Load(PopupPanelAnimInfo request)
    {
        yield return Wait.Frame;
        try
        {
            Show(request);
        }
        finally
        {
            // Only now: what the panel asks for while it opens has to wait its turn.
            if (request == currLoadInfo)
            {
                currLoadInfo = null;
                popupPanelLoadInfoes.Remove(request);
                CheckLoadBox();
            }
        }
    }

    static void Show(PopupPanelAnimInfo request)
    {
        var panel = Kept(request);                  // asked for twice while it was loading
        if (panel is null)
        {
            var made = Assets.Make(request.url);
            panel = made?.Get<PopupPanel>();
            if (panel is null)
            {
                TolmiraDebug.LogError($"PopupPanelManager: \"{request.url}\" is no popup.");
                made?.Destroy();
                return;
            }
            UIManager.Instance.AddToHolder(UIHolderType.Box, made);
        }
        panel.ShowPopupPanel(request);
    }

    void UpdateView()
    {
        var waiting = popupPanelLoadInfoes.Count > 0;
        var wasWaiting = Object.Active;
        if (waiting)
        {
            Object.Index = int.MaxValue;
            if (Object.Get<UIBoxOverlayInfo>() is null)
                Object.Add(new UIBoxOverlayInfo());
        }
        Object.Active = waiting;
        if (wasWaiting && !waiting)
            UIBoxOverlay.Leave(PopupPanelCloseType.OK);       // the manager may have held the dimming
    }
}
