using System.Numerics;

namespace Tolmira;

/// <summary>
/// What all popups share: they show and hide in fixed steps, with the dimming, the sounds and the effects of their widgets.
/// Panels hook into the steps, and always run the base step too. A closed panel is destroyed, unless its kind is kept.
/// </summary>
public abstract partial class PopupPanel : Component
{
    internal const float DoubleClick = 0.8f;

    /// <summary>The part of the panel that moves; the whole panel when the layout names none.</summary>
    public SceneObject mainContent = null!;

    public event Action? OnShowDone, OnHideDone;

    readonly List<UIElementEffect> uiEffects = [];
    CanvasGroupFade canvasGroupFade = null!;
    Vector3 originalPos, originalScale;
    bool showing, hiding;
    float shownSince;

    /// <summary>The request that the panel serves; null once the panel has hidden.</summary>
    protected PopupPanelAnimInfo? _popupPanelAnimInfo;

    internal bool IsShowing() => showing;
    public bool IsHiding() => hiding;
    public bool IsShowingOrHiding() => showing || hiding;

    /// <summary>Whether the coin counter stands above the dimming while this panel is open.</summary>
    public virtual bool ShowsCoins => false;

    /// <summary>Whether all counters and buttons of the home screen leave while this panel is open.</summary>
    protected virtual bool StandsAlone => false;

    /// <summary>Whether this panel closes by itself when the level is won or lost meanwhile.</summary>
    protected virtual bool BelongsToPlay => false;

    /// <summary>The button that closes the panel.</summary>
    protected virtual SceneObject? WayOut => TransformUtil.FindSubChild(Object, "Close");

    public static PopupPanel? Topmost => Scenes.FindAll<PopupPanel>().MaxBy(panel => panel.Object.Index);

    /// <summary>Called when a coin shop has closed: the player may have got there what this panel was opened for.</summary>
    public virtual void LookAgain() { }

    /// <summary>Whether the popup has only just come, so that a press may be the second half of a double click on what lay there before.</summary>
    protected bool HasJustCome => Clock.RealNow - shownSince <= DoubleClick;

    /// <summary>What a press on the dimmed screen does.</summary>
    protected virtual void BoxOverlayClick()
    {
        if (!HasJustCome)
            PressWayOut();
    }

    /// <summary>Presses the panel's own way out, if that could be pressed now.</summary>
    public void PressWayOut()
    {
        if (WayOut is { ActiveInScene: true } way && PointerModule.At(Camera.Main!.ToScreen(way.Position)) == way)
            way.Get<Button>()?.Click();
    }

    protected override void WhenCreated()
    {
        var overlay = Object.Get<UIBoxOverlayInfo>() ?? Object.Add(new UIBoxOverlayInfo());
        overlay.BoxOverlayClick = BoxOverlayClick;
        mainContent ??= Object;
        UpdateOriginalPos();
        UpdateOriginalScale();
        canvasGroupFade = mainContent.Get<CanvasGroupFade>() ?? mainContent.Add(new CanvasGroupFade());
    }

    protected override void WhenDestroyed()
    {
        if (GameManager.gameIsActive && canvasGroupFade.Exists)         // a second panel of a kept kind is destroyed before it has a fade
            StopWithoutHooks();
    }

    /// <summary>Takes the panel away at once, without effects, because its scene ends.</summary>
    public void Dismiss()
    {
        StopWithoutHooks();
        Object.Active = false;
    }

    /// <summary>Stops showing or hiding the panel without calling the hooks, which would open panels and change scenes.</summary>
    void StopWithoutHooks()
    {
        showing = hiding = false;
        StopAnim();
        _popupPanelAnimInfo = null;
    }

    public void UpdateOriginalPos() => originalPos = mainContent.LocalPosition;
    public void UpdateOriginalScale() => originalScale = mainContent.LocalScale;

    public void ShowPopupPanel(PopupPanelAnimInfo request)
    {
        UIBoxOverlay.ShowBelow(Object, request.showType);
        SetAnimInfo(request);
        Object.Index = int.MaxValue;
        request.InvokeOnLoadDone(this);
        OnShowEffectStart();
        UIManager.Instance.UpdateCoinInfo();
        if (BelongsToPlay && LevelController.Current is { IsDecided: false })
            StartRoutine(LeaveWithPlay());
        StartElementEffects(effect => effect.ShowAnim());
        PlayShow(GetEffectTypeByWayType(request.wayType));
    }

    public void Hide(PopupPanelCloseType closeType) => HidePopupPanel(Popups.Kinds[GetType()].ToHide(closeType));

    public void HidePopupPanel(PopupPanelAnimInfo request)
    {
        if (hiding)
            return;
        SetAnimInfo(request);
        OnHideEffectStart();
        UIBoxOverlay.Leave(request.closeType);
        UIManager.Instance.UpdateCoinInfo();
        StartElementEffects(effect => effect.HideAnim());
        PlayHide(GetEffectTypeByWayType(request.wayType));
    }

    /// <summary>Ends all movement, and takes the request that the panel serves from now on.</summary>
    public void SetAnimInfo(PopupPanelAnimInfo request)
    {
        StopAnim();
        _popupPanelAnimInfo = request;
    }

    IEnumerator<Wait> LeaveWithPlay()
    {
        yield return Wait.Until(() => LevelController.Current is { IsDecided: true } && WayOut?.Get<Button>() is { Interactable: true });
        WayOut!.Get<Button>()!.Click();
    }

    /// <summary>Ends all movement at once, and with it the showing or hiding that was under way.</summary>
    public void StopAnim()
    {
        StopJelly();
        canvasGroupFade.StopActionAnim();
        canvasGroupFade.ResetAlpha();
        mainContent.StopAction(animActionTag);
        mainContent.LocalPosition = originalPos;
        mainContent.LocalScale = originalScale;
        foreach (var effect in uiEffects)
            effect.StopEffect();
        uiEffects.Clear();
        if (showing)
            OnShowEffectDone();
        if (hiding)
            OnHideEffectDone();
    }

    void StartElementEffects(Func<UIElementEffect, float> start)
    {
        uiEffects.AddRange(Object.GetAllBelow<UIElementEffect>());
        foreach (var effect in uiEffects)
            start(effect);
    }

    protected virtual void OnShowEffectStart()
    {
        showing = true;
        shownSince = Clock.RealNow;
        Object.Active = true;
        PlayShowEffectSound();
        if (StandsAlone)
            HomeUI.Current?.UIOut();
        BlackBar.Current?.StepAside();
        EventManager.ExecuteEvent(GameConfig.UI_VIEW_SHOW_START, Object.Name);
    }

    protected virtual void OnShowEffectDone()
    {
        showing = false;
        OnShowDone?.Invoke();
        EventManager.ExecuteEvent(GameConfig.UI_VIEW_SHOW_FINISHED, Object.Name);
    }

    protected virtual void OnHideEffectStart()
    {
        hiding = true;
        PlayHideEffectSound();
        if (BlackBar.Current is { } bars && Scenes.FindAll<PopupPanel>().TrueForAll(static panel => panel.IsHiding()))
            bars.ComeBack();
    }

    protected virtual void OnHideEffectDone()
    {
        hiding = false;
        Object.Active = false;
        OnHideDone?.Invoke();
        if (StandsAlone)
            HomeUI.Current?.OnStart(eIOHome.Home);
        if (_popupPanelAnimInfo?.popupPanelType is not { } kind || UIManager.Instance.GetCacheGameObject(kind) is null)
        {
            Object.Destroy();
            return;
        }
        StopAnim();
        _popupPanelAnimInfo = null;
    }

    protected virtual void PlayShowEffectSound() => SoundManager.Instance?.WindowOpen(1);
    protected virtual void PlayHideEffectSound() => SoundManager.Instance?.WindowClose(1);
}
