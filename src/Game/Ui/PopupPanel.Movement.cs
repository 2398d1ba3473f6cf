using System.Numerics;

namespace Tolmira;

/// <summary>How popups come and go.</summary>
public abstract partial class PopupPanel
{
    const int animActionTag = 2000001;
    const float JellyIn = 0.5f, JellyOut = 0.25f, SlideIn = 0.65f, SlideOut = 0.3f;

    static readonly Dictionary<PopupEffectType, Vector2> slides = new()
    {
        [PopupEffectType.SLIDE_UP] = new(0, 1),
        [PopupEffectType.SLIDE_DOWN] = new(0, -1),
        [PopupEffectType.SLIDE_LEFT] = new(-1, 0),
        [PopupEffectType.SLIDE_RIGHT] = new(1, 0),
    };

    CurveTemplate? popupJellyCurve;

    protected virtual PopupEffectType GetEffectTypeByWayType(PopupPanelWayType way) => way switch
    {
        PopupPanelWayType.Normal => PopupEffectType.JELLY,
        PopupPanelWayType.Recover => PopupEffectType.FADE,
        PopupPanelWayType.SLIDE_UP => PopupEffectType.SLIDE_UP,
        PopupPanelWayType.SLIDE_DOWN => PopupEffectType.SLIDE_DOWN,
        PopupPanelWayType.SLIDE_LEFT => PopupEffectType.SLIDE_LEFT,
        PopupPanelWayType.SLIDE_RIGHT => PopupEffectType.SLIDE_RIGHT,
        _ => PopupEffectType.NONE,
    };

    /// <summary>How much further a panel that is taller than the screen has to slide to be out of sight.</summary>
    protected virtual int GetExtraYoffset() => 0;

    void PlayShow(PopupEffectType effect)
    {
        switch (effect)
        {
            case PopupEffectType.DIY:
                break;
            case PopupEffectType.JELLY:
                canvasGroupFade.FadeInAnim(null);
                PlayJelly("popupJellyCurve_in", JellyIn, OnShowEffectDone);
                break;
            case PopupEffectType.FADE:
                canvasGroupFade.FadeInAnim(OnShowEffectDone);
                break;
            case PopupEffectType.NONE:
                OnShowEffectDone();
                break;
            default:
                ShowSideAnim(effect);
                break;
        }
    }

    void PlayHide(PopupEffectType effect)
    {
        switch (effect)
        {
            case PopupEffectType.DIY:
                break;
            case PopupEffectType.JELLY:
                PlayJelly("popupJellyCurve_out", JellyOut, OnHideEffectDone);
                break;
            case PopupEffectType.FADE:
                canvasGroupFade.FadeOutAnim(OnHideEffectDone);
                break;
            case PopupEffectType.NONE:
                OnHideEffectDone();
                break;
            default:
                HideSideAnim(effect);
                break;
        }
    }

    void PlayJelly(string name, float seconds, Action done)
    {
        if (AssetUtility.CreateCurveTemplate(name) is not { } curve)
        {
            done();
            return;
        }
        popupJellyCurve = curve;
        curve.info.duration = seconds;
        curve.target = mainContent;
        curve.endCallBack = done;
        curve.isExecute = true;
    }

    // A curve that has ended serves others already: only one that still moves this panel is ours to stop.
    void StopJelly()
    {
        if (popupJellyCurve.Exists && popupJellyCurve.target == mainContent)
            popupJellyCurve.isExecute = false;
        popupJellyCurve = null;
    }

    /// <summary>Moves the panel in from the side: it shoots past its place, swings back and settles.</summary>
    void ShowSideAnim(PopupEffectType effect)
    {
        var direction = slides[effect];
        var design = Camera.Main?.Object.Get<CameraAdapter>() is { } adapter ? new Vector2(adapter.designWidth, adapter.designHeight) : new(1920, 1080);
        if (effect == PopupEffectType.SLIDE_DOWN)
            design.Y += GetExtraYoffset();
        mainContent.LocalPosition = originalPos - Flat(direction * design);

        const float step = SlideIn / 0.68f;
        var swing = direction * new Vector2(Screen.Width / 1080f, Screen.Height / 1920f);
        mainContent.RunAction(new TolmiraSequence(
            new TolmiraEaseIn(MoveTo(0.5f * step, swing * 100), 2),
            MoveTo(0.1f * step, swing * -80),
            MoveTo(0.08f * step, default),
            new TolmiraCallFunc(OnShowEffectDone))
        {
            Tag = animActionTag,
        });
    }

    void HideSideAnim(PopupEffectType effect)
    {
        // A panel that slid in sideways leaves by the side it came from; one that slid up or down goes on in its direction.
        var direction = slides[effect];
        var way = direction.Y == 0 ? -direction : direction;
        var far = way * new Vector2(Screen.Width, Screen.Height + (effect == PopupEffectType.SLIDE_DOWN ? GetExtraYoffset() : 0));
        mainContent.RunAction(new TolmiraSequence(new TolmiraEaseIn(MoveTo(SlideOut, far), 2), new TolmiraCallFunc(OnHideEffectDone)) { Tag = animActionTag });
    }

    TolmiraMoveTo MoveTo(float seconds, Vector2 beside) => new(seconds, originalPos + Flat(beside), false);

    static Vector3 Flat(Vector2 it) => new(it, 0);
}
