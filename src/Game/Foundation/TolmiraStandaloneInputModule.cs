namespace TolmiraKit;

/// <summary>
/// The pointers of the interface. While <see cref="multiTouchEnabled"/> is off, only the first finger down counts, and a second click on the same
/// element only after a moment: nobody buys twice by a trembling finger.
/// </summary>
public class TolmiraStandaloneInputModule : PointerModule
{
    readonly float _singleClickInterval = 0.2f;
    int _lastFingerID = int.MinValue;
    SceneObject? _lastSingleClickObject;
    float _lastSingleClickTime;

    public bool multiTouchEnabled { get; set; } = true;

    protected override bool Serves(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began && !IsDown(_lastFingerID))
            _lastFingerID = touch.Finger;
        return multiTouchEnabled || touch.Finger == _lastFingerID;
    }

    protected override bool LetsClick(SceneObject pressed)
    {
        if (!multiTouchEnabled && pressed == _lastSingleClickObject && Clock.RealNow - _lastSingleClickTime <= _singleClickInterval)
            return false;
        _lastSingleClickObject = pressed;
        _lastSingleClickTime = Clock.RealNow;
        return true;
    }

    static bool IsDown(int finger)
    {
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Finger == finger)
                return touches[i].Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
        return false;
    }
}
