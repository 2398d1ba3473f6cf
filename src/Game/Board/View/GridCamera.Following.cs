using System.Numerics;

namespace Tolmira;

/// <summary>Following an object over the board, and the tour that takes a picture at every point.</summary>
public partial class GridCamera
{
    Stack<int>? cameraIds;
    SceneObject? tracedTrans;
    GridRange cameraCenterLimitRange;

    /// <summary>Follows an object: its place on the board becomes the middle of the view.</summary>
    public void SetTracedTran(SceneObject traced)
    {
        ClearTracedTrans();
        tracedTrans = traced;
        Begin();
    }

    public void ClearTracedTrans()
    {
        if (tracedTrans is null)
            return;
        if (tracedTrans.Exists)
            Follow(tracedTrans);
        tracedTrans = null;
        Complete();
    }

    /// <summary>Jumps to the next point of the board and answers its id; 0 when all have been seen, and then the tour can begin anew.</summary>
    public int UpdateForScreenShot()
    {
        cameraIds ??= new(board.cameraTargets.Keys);
        if (!cameraIds.TryPop(out var id))
        {
            cameraIds = null;
            return 0;
        }
        LookAt(id, true);
        return id;
    }

    /// <summary>Whether the camera stands at a place of the world, or is on its way there.</summary>
    public bool IsCurrentOrTargetPosScaled(Vector2 pos) => pos == curOrTargetCameraPos;

    /// <summary>Whether the camera stands at a place of the board, in cells, or is on its way there.</summary>
    public bool InCurrentOrTargetPosNotScaled(Vector2 pos) => IsCurrentOrTargetPosScaled(pos * scale);

    void Follow(SceneObject traced)
    {
        var (limits, at) = (cameraCenterLimitRange, traced.LocalPosition);
        Place(new Vector2(Math.Clamp(at.X, limits.minCol, limits.maxCol), Math.Clamp(at.Y, limits.minRow, limits.maxRow)) * scale);
        MovingEvent?.Invoke(cameraHolder.Position);
    }

    static GridRange LimitsOf(GridRange range)
    {
        var rows = Limits(range.minRow, range.maxRow);
        var columns = Limits(range.minCol, range.maxCol);
        return GridRange.Get(rows.low, columns.low, rows.high, columns.high);

        static (int low, int high) Limits(int first, int last) =>
            last - LimitMargin >= first + LimitMargin ? (first + LimitMargin, last - LimitMargin) : ((last - first) / 2, (last - first) / 2);
    }
}
