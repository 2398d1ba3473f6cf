using System.Numerics;
using Tolmira;

namespace TolmiraKit;

/// <summary>
/// Follows one finger on the touch area of its object, and reports where it is in the object's own axes.
/// While the first finger is over the interface it reports nothing, not even an end.
/// </summary>
public class TouchSimulator : Component, IEveryFrame
{
    const int NoFinger = -1;

    float _longPressTime;                       // how long the finger has been still
    readonly float _longPressMeasure = 0.6f;
    Vector2 _lastTouchPos;
    int _lastTouchIndex = NoFinger;

    Action<Vector2>? _onTouchBegan, _onTouchMoved, _onTouchEnded, _onLongPressed;

    protected override int CallOrder => CallOrders.BoardTouches;

    /// <summary>Whether the first finger is over the interface.</summary>
    public bool IsPoiterUI => Input.Touches is [var first, ..] && PointerModule.IsOver(first.Finger);

    public void RegisterEventHandler(Action<Vector2>? began, Action<Vector2>? moved, Action<Vector2>? ended, Action<Vector2>? longPressed) =>
        (_onTouchBegan, _onTouchMoved, _onTouchEnded, _onLongPressed) = (began, moved, ended, longPressed);

    /// <summary>Ends the touch where it was last seen.</summary>
    public void CancelTouch()
    {
        _longPressTime = 0;
        _lastTouchIndex = NoFinger;
        _onTouchEnded?.Invoke(_lastTouchPos);
    }

    protected override void WhenEnabled() => _lastTouchIndex = NoFinger;

    public void EveryFrame()
    {
        if (!IsPoiterUI)
            DoTouchLogic(Input.Touches);
    }

    public void DoTouchLogic(IReadOnlyList<Touch> touches)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase != TouchPhase.Began || !ColliderTouched(touches[i].Position))
                continue;
            Begin(touches[i]);
            return;
        }
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Finger != _lastTouchIndex)
                continue;
            if (ColliderTouched(touches[i].Position))
                Follow(touches[i]);
            else
                CancelTouch();
            return;
        }
    }

    /// <summary>A new finger takes over from the one before.</summary>
    void Begin(Touch touch)
    {
        if (_lastTouchIndex != NoFinger)
            _onTouchEnded?.Invoke(_lastTouchPos);
        _lastTouchIndex = touch.Finger;
        _longPressTime = 0;
        SetTouchObjPos(touch.Position);
        _onTouchBegan?.Invoke(_lastTouchPos);
    }

    void Follow(Touch touch)
    {
        SetTouchObjPos(touch.Position);
        switch (touch.Phase)
        {
            case TouchPhase.Moved:
                _longPressTime = 0;
                _onTouchMoved?.Invoke(_lastTouchPos);
                break;
            case TouchPhase.Stationary when _longPressTime < _longPressMeasure:     // once, until the finger moves again
                _longPressTime += touch.Seconds;
                if (_longPressTime >= _longPressMeasure)
                    _onLongPressed?.Invoke(_lastTouchPos);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                CancelTouch();
                break;
        }
    }

    /// <summary>Whether the object is the foremost one under a point of the screen.</summary>
    public bool ColliderTouched(Vector2 screen) => EventUtil.ObjectAt(screen) == Object;

    void SetTouchObjPos(Vector2 screen)
    {
        var place = Object.ToLocal(Camera.Main!.ToWorld(screen));
        _lastTouchPos = new(place.X, place.Y);
    }
}
