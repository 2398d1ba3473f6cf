using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    public void Press(Vector2 at, int finger = 0) => throw new NotImplementedException();
    public void Drag(Vector2 to, int finger = 0) => throw new NotImplementedException();
    public void Release(int finger = 0) => throw new NotImplementedException();
    public void Type(Key key) => throw new NotImplementedException();
}
