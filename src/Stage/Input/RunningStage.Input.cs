using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    public void Press(Vector2 at, int finger = 0) => throw new NotImplementedException();
    public void Drag(Vector2 to, int finger = 0) => throw new NotImplementedException();
    public void Release(int finger = 0) => throw new NotImplementedException();
    public void Type(Key key) => throw new NotImplementedException();

    // From the window alone: where the mouse is, how far its wheel turned, and that no release will come.
    internal void Hover(Vector2 at) { }
    internal void Roll(float wheel) { }
    internal void CancelTouches() { }
}
