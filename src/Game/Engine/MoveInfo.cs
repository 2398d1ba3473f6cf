using System.Numerics;

namespace Tolmira;

/// <summary>The motion of a piece. It outlives single moves, so that a fall through several cells is one fall.</summary>
public class MoveInfo
{
    /// <summary>The speed of the piece in cells a second; 0 at rest.</summary>
    public float velocity;
    /// <summary>How far the last move overshot its target; the next one starts that much further on.</summary>
    public float lengthLeft;
    public Vector2 moveEndDirection;
    public CellModel? destCell;

    public void Reset()
    {
        velocity = lengthLeft = 0;
        moveEndDirection = default;
        destCell = null;
    }

    /// <summary>Takes over the motion of another piece, whose place this one takes.</summary>
    public void Clone(MoveInfo other)
    {
        velocity = other.velocity;
        lengthLeft = other.lengthLeft;
        moveEndDirection = other.moveEndDirection;
        destCell = other.destCell;
    }

    /// <summary>Slows the piece down to the speed of another one, if that is slower.</summary>
    public void CheckThenSyncVelocity(MoveInfo other) => velocity = Math.Min(velocity, other.velocity);

    public override string ToString() =>
        $"[MoveInfo]v:{velocity} destCell:{destCell?.pos} lengthLeft:{lengthLeft} moveEndDir:{moveEndDirection}";
}
