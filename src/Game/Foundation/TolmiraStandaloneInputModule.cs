namespace TolmiraKit;

/// <summary>
/// The pointers of the interface. While <see cref="multiTouchEnabled"/> is off, only the first finger down counts, and a second click on the same
/// element only after a moment: nobody buys twice by a trembling finger.
/// </summary>
public class TolmiraStandaloneInputModule : PointerModule
{
    readonly float singleClickInterval = 0.2f;
    int lastFingerID = int.MinValue;
    SceneObject? lastSingleClickObject;
    float lastSingleClickTime;

    public bool multiTouchEnabled { get; set; } = true;

    protected override bool Serves(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began && !IsDown(lastFingerID))
            lastFingerID = touch.Finger;
        return multiTouchEnabled || touch.Finger == lastFingerID;
    }

    protected override bool LetsClick(SceneObject pressed)
    {
        if (!multiTouchEnabled && pressed == lastSingleClickObject && Clock.RealNow - lastSingleClickTime <= singleClickInterval)
            return false;
        lastSingleClickObject = pressed;
        lastSingleClickTime = Clock.RealNow;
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
