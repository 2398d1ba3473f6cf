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

    float longPressTime;                        // how long the finger has been still
    readonly float longPressMeasure = 0.6f;
    Vector2 lastTouchPos;
    int lastTouchIndex = NoFinger;

    Action<Vector2>? onTouchBegan, onTouchMoved, onTouchEnded, onLongPressed;

    protected override int CallOrder => CallOrders.BoardTouches;

    /// <summary>Whether the first finger is over the interface.</summary>
    public bool IsPoiterUI => Input.Touches is [var first, ..] && PointerModule.IsOver(first.Finger);

    public void RegisterEventHandler(Action<Vector2>? began, Action<Vector2>? moved, Action<Vector2>? ended, Action<Vector2>? longPressed) =>
        (onTouchBegan, onTouchMoved, onTouchEnded, onLongPressed) = (began, moved, ended, longPressed);

    /// <summary>Ends the touch where it was last seen.</summary>
    public void CancelTouch()
    {
        longPressTime = 0;
        lastTouchIndex = NoFinger;
        onTouchEnded?.Invoke(lastTouchPos);
    }

    protected override void WhenEnabled() => lastTouchIndex = NoFinger;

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
            if (touches[i].Finger != lastTouchIndex)
                continue;
            if (ColliderTouched(touches[i].Position))
                Follow(touches[i]);
            else
                CancelTouch();
            return;
        }
    }

    /// <summary>Begins the touch of a new finger, which takes over from the one before.</summary>
    void Begin(Touch touch)
    {
        if (lastTouchIndex != NoFinger)
            onTouchEnded?.Invoke(lastTouchPos);
        lastTouchIndex = touch.Finger;
        longPressTime = 0;
        SetTouchObjPos(touch.Position);
        onTouchBegan?.Invoke(lastTouchPos);
    }

    void Follow(Touch touch)
    {
        SetTouchObjPos(touch.Position);
        switch (touch.Phase)
        {
            case TouchPhase.Moved:
                longPressTime = 0;
                onTouchMoved?.Invoke(lastTouchPos);
                break;
            case TouchPhase.Stationary when longPressTime < longPressMeasure:       // once, until the finger moves again
                longPressTime += touch.Seconds;
                if (longPressTime >= longPressMeasure)
                    onLongPressed?.Invoke(lastTouchPos);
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
        lastTouchPos = new(place.X, place.Y);
    }
}
