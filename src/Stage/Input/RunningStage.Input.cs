using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    internal readonly InputState Input;
    internal readonly PointerState Pointers;

    // Touches and keys for the next frames, just as the window sends them.

    public void Press(Vector2 at, int finger = 0) => Input.Press(at, finger);
    public void Drag(Vector2 to, int finger = 0) => Input.Drag(to, finger);
    public void Release(int finger = 0) => Input.Release(finger);
    public void Type(Key key) => Input.Type(key);

    // From the window alone: where the mouse is, how far its wheel turned, and that no release will come.

    internal void Hover(Vector2 at) => Input.Hover(at);
    internal void Roll(float wheel) => Input.Roll(wheel);
    internal void CancelTouches() => Input.Cancel();
}
