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

    /// <summary>The widget is there only from its showing to its hiding.</summary>
    public bool activeChange;
    public SceneObject activeChangeTarget = null!;

    /// <summary>Seconds after its showing until it hides by itself; below 0 it stays.</summary>
    public float autoHideTimeLength = -1;

    public UIElementEffectBaseAction? showAction, hideAction, downAction, upAction, breatheAction;

    /// <summary>Called when an action ends, with true when it was cut short.</summary>
    public Action<bool>? actionFinishCallback;

    Vector3 _scale, _position, _eulerAngles;
    UIElementEffectBaseAction? _currAction;
    PointerListener? _listener;
    Control? _selectable;
    float _autoHideTimeLeft = -1;

    public bool IsShowAction => IsCurrent(showAction);
    public bool IsHideAction => IsCurrent(hideAction);
    public bool IsDownAction => IsCurrent(downAction);
    public bool IsUpAction => IsCurrent(upAction);
    public bool IsBreatheAction => IsCurrent(breatheAction);
    public Vector3 EffectViewOriginalLocalPosition => _position;
    public Vector3 EffectViewCurrLocalPosition => effectView.Living?.LocalPosition ?? default;

    bool IsCurrent(UIElementEffectBaseAction? action) => _currAction != null && _currAction == action;

    protected override void WhenCreated()
    {
        effectView ??= Object.Child(UIElementEffectDefaultEffectViewName) ?? Object;
        activeChangeTarget ??= effectView;
        (_scale, _position, _eulerAngles) = (effectView.LocalScale, effectView.LocalPosition, effectView.LocalAngles);
        _selectable = Object.Get<Control>();
        _listener = Object.Get<PointerListener>();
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
        _listener ??= Object.Add(new PointerListener());
        _listener.Down += OnDown;
        _listener.Up += OnUp;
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
        _currAction = action;
        if (IsShowAction)
        {
            if (activeChange)
                activeChangeTarget.Active = true;
            SetSelectable(false);
        }
        else if (IsHideAction)
        {
            _autoHideTimeLeft = -1;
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
        if (_currAction is { } running)
        {
            running.StopAction();
            ResetCurrAction(interrupt: true);
        }
        if (effectView.Exists)
            (effectView.LocalScale, effectView.LocalPosition, effectView.LocalAngles) = (_scale, _position, _eulerAngles);
    }

    public void Reset()
    {
        StopEffect();
        _autoHideTimeLeft = -1;
        if (activeChange)
            activeChangeTarget.Active = false;
    }

    void ResetCurrAction(bool interrupt)
    {
        if (IsShowAction)
        {
            SetSelectable(true);
            _autoHideTimeLeft = autoHideTimeLength;
        }
        else if (IsHideAction)
        {
            if (activeChange)
                activeChangeTarget.Active = false;
            SetSelectable(true);
        }
        actionFinishCallback?.Invoke(interrupt);
        _currAction = null;
    }

    public void SetSelectable(bool selectable)
    {
        _listener?.Enabled = selectable;
        _selectable?.Interactable = selectable;
    }

    public bool IsSelectable() => _listener is { Enabled: true };

    public void EveryFrame()
    {
        if (_autoHideTimeLeft <= 0)
            return;
        _autoHideTimeLeft -= Clock.Delta;
        if (_autoHideTimeLeft <= 0)
            HideAnim();
    }

    protected override void WhenDestroyed() => _currAction?.StopAction();
}
