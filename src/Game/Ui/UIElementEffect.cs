using System.Numerics;

namespace Tolmira;

/// <summary>
/// Moves one widget when its panel shows and hides, under the finger, and at rest, with an action for each. A button needs none: it gives way under
/// the finger, and can't be pressed while its panel closes.
/// </summary>
public class UIElementEffect : Component, IEveryFrame
{
    public const string UIElementEffectDefaultEffectViewName = "Content";

    /// <summary>What moves: unless set, the child "Content", or the whole widget.</summary>
    public SceneObject effectView = null!;

    /// <summary>Whether the widget is seen only from its showing to its hiding.</summary>
    public bool activeChange;
    public SceneObject activeChangeTarget = null!;

    /// <summary>Seconds after its showing until the widget hides by itself; at 0 and below it stays.</summary>
    public float autoHideTimeLength = -1;

    public UIElementEffectBaseAction? showAction, hideAction, downAction, upAction, breatheAction;

    /// <summary>Called when an action ends, with true when it was cut short.</summary>
    public Action<bool>? actionFinishCallback;

    Vector3 scale, position, eulerAngles;
    UIElementEffectBaseAction? currAction;
    PointerListener? listener;
    Control? _selectable;
    float autoHideTimeLeft = -1;

    public bool IsShowAction => IsCurrent(showAction);
    public bool IsHideAction => IsCurrent(hideAction);
    public bool IsDownAction => IsCurrent(downAction);
    public bool IsUpAction => IsCurrent(upAction);
    public bool IsBreatheAction => IsCurrent(breatheAction);
    public Vector3 EffectViewOriginalLocalPosition => position;
    public Vector3 EffectViewCurrLocalPosition => effectView.Living?.LocalPosition ?? default;

    bool IsCurrent(UIElementEffectBaseAction? action) => currAction != null && currAction == action;

    protected override void WhenCreated()
    {
        effectView ??= Object.Child(UIElementEffectDefaultEffectViewName) ?? Object;
        activeChangeTarget ??= effectView;
        (scale, position, eulerAngles) = (effectView.LocalScale, effectView.LocalPosition, effectView.LocalAngles);
        _selectable = Object.Get<Control>();
        listener = Object.Get<PointerListener>();
        if (_selectable is not null)
            TakeButtonDefaults();
        if (activeChange)
            activeChangeTarget.Active = false;
    }

    void TakeButtonDefaults()
    {
        downAction ??= new UIElementEffectClickDownAction();
        upAction ??= new UIElementEffectClickUpAction();
        hideAction ??= new UIElementEffectStableAction { delayTime = 1 };
        listener ??= Object.Add(new PointerListener());
        listener.Down += OnDown;
        listener.Up += OnUp;
    }

    /// <summary>Plays showAction, and answers how many seconds that takes; 0 when there is none.</summary>
    public float ShowAnim() => TriggerAction(showAction);
    public float HideAnim() => TriggerAction(hideAction);
    public float ShowBreathe() => TriggerAction(breatheAction);

    public void OnDown(SceneObject pressed)
    {
        if (IsSelectable())
            TriggerAction(downAction);
    }

    public void OnUp(SceneObject released)
    {
        if (IsSelectable())
            TriggerAction(upAction);
    }

    float TriggerAction(UIElementEffectBaseAction? action)
    {
        if (action is null)
            return 0;
        StopEffect();
        currAction = action;
        if (IsShowAction)
        {
            if (activeChange)
                activeChangeTarget.Active = true;
            SetSelectable(false);
        }
        else if (IsHideAction)
        {
            autoHideTimeLeft = -1;
            SetSelectable(false);
        }
        return action.StartAction(effectView, FinishAction);
    }

    void FinishAction()
    {
        var breathes = IsShowAction || IsUpAction;
        ResetCurrAction(interrupt: false);
        if (breathes)
            ShowBreathe();
    }

    public void StopEffect()
    {
        if (currAction is { } running)
        {
            running.StopAction();
            ResetCurrAction(interrupt: true);
        }
        if (effectView.Exists)
            (effectView.LocalScale, effectView.LocalPosition, effectView.LocalAngles) = (scale, position, eulerAngles);
    }

    public void Reset()
    {
        StopEffect();
        autoHideTimeLeft = -1;
        if (activeChange)
            activeChangeTarget.Active = false;
    }

    void ResetCurrAction(bool interrupt)
    {
        if (IsShowAction)
        {
            SetSelectable(true);
            autoHideTimeLeft = autoHideTimeLength;
        }
        else if (IsHideAction)
        {
            if (activeChange)
                activeChangeTarget.Active = false;
            SetSelectable(true);
        }
        actionFinishCallback?.Invoke(interrupt);
        currAction = null;
    }

    public void SetSelectable(bool selectable)
    {
        listener?.Enabled = selectable;
        _selectable?.Interactable = selectable;
    }

    public bool IsSelectable() => listener is { Enabled: true };

    public void EveryFrame()
    {
        if (autoHideTimeLeft <= 0)
            return;
        autoHideTimeLeft -= Clock.Delta;
        if (autoHideTimeLeft <= 0)
            HideAnim();
    }

    protected override void WhenDestroyed() => currAction?.StopAction();
}
