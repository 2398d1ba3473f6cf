using System.Numerics;

namespace Tolmira;

/// <summary>Shows the part of the board that play is about, and moves on from point to point of the board's track.</summary>
public partial class GridCamera : Component, IEveryFrame
{
    const int LimitMargin = 4;                  // cells between the board's edge and the middle of the view
    const float PixelsPerShift = 200;           // the panel's width moves the view by half of it, at 100 pixels a unit

    static readonly StageLocal<GridCamera?> current = new();

    readonly List<CameraMoveController> moveCtls = [];
    GridModel board = null!;
    Vector2 curOrTargetCameraPos;
    float scale = 1;

    /// <summary>Called with the place of the camera's holder. A jump reports no steps.</summary>
    public delegate void MoveHandler(Vector3 position);
    public event MoveHandler? MoveStartEvent;
    public event MoveHandler? MovingEvent;
    public event MoveHandler? MoveCompleteEvent;

    /// <summary>Raised when the tour before play has ended.</summary>
    public event MoveHandler? MoveCompleteEventLevelBegin;

    public static GridCamera? Current { get => current.Value.Living; protected set => current.Value = value; }

    /// <summary>The object that carries the main camera, and is moved to move the view.</summary>
    public required SceneObject cameraHolder;

    public GridViewport viewport { get; private set; } = null!;

    public bool isMoving { get; private set; }

    /// <summary>Whether the tour before play has ended, or there is none.</summary>
    public bool isLevelBeginSequenceOver { get; private set; }

    GridCameraPointConfig EndPoint => moveCtls is [.., var last] ? last.EndPoint : Point(board.cameraInfo.curCameraTarget) ?? FirstPoint;

    GridCameraPointConfig FirstPoint => Point(board.cameraInfo.cameraSequenceLevelBegin[0]) ?? board.cameraInfo.GetFirstSegment();

    protected override void WhenCreated() => Current = this;

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            Current = null;
    }

    public void Init(GridModel grid, float scale)
    {
        if (LevelTopBar.Current is { Object.ChildCount: > 0 } bar && bar.Object.Child(0).Get<LayoutRect>() is { } panel && Camera.Main is { } camera)
            camera.Object.LocalPosition = camera.Object.LocalPosition with { X = -panel.Size.X / PixelsPerShift };
        this.scale = scale;
        board = grid;
        isLevelBeginSequenceOver = !grid.cameraInfo.HasPreview;
        var (rows, columns) = (grid.cameraRowCount, grid.cameraColCount);
        var corner = Corner(FirstPoint.pos);
        viewport = new(grid, new(rows, columns), corner.X, corner.Y, rows, columns);
        cameraCenterLimitRange = LimitsOf(grid.range);
    }

    public void LookAt(int cameraTarget, bool immediately)
    {
        if (Point(cameraTarget) is not { } target)
        {
            TolmiraDebug.LogError($"[GridCamera] no camera point {cameraTarget} on board {board.id}");
            return;
        }
        var start = EndPoint;
        BeginUnlessMoving();
        moveCtls.Add(new(this, immediately ? [target] : [start, target]));
        StartIfIdle();
    }

    public void LookAtGridInitPoint(GridModel grid) => LookAt(Math.Abs(grid.cameraInfo.cameraSequenceLevelBegin[0]), true);

    /// <summary>Moves the camera through the points, with one move from stop to stop.</summary>
    public void LookAtSequence(GridCameraPointConfig[] positions)
    {
        BeginUnlessMoving();
        List<GridCameraPointConfig> way = [EndPoint];
        foreach (var point in positions)
        {
            way.Add(point);
            if (!point.keyPointStop && point != positions[^1])
                continue;
            moveCtls.Add(new(this, way));
            way = [point];
        }
        StartIfIdle();
    }

    /// <summary>Takes the camera on the tour before play, on whose first point it stands already. A negative id is a stop.</summary>
    public void LookAtSequenceExceptFirst(int[]? targetIds)
    {
        if (targetIds is not { Length: > 1 })
            return;
        List<GridCameraPointConfig> points = [];
        foreach (var id in targetIds.Skip(1))
        {
            if (Point(id) is not { } point)
            {
                TolmiraDebug.LogError($"[GridCamera] the tour of board {board.id} names the missing camera point {id}");
                continue;
            }
            point.keyPointStop = id < 0;
            points.Add(point);
        }
        if (points.Count == 0)
            points.Add(EndPoint);           // play waits for the end of the tour
        LookAtSequence([.. points]);
        moveCtls[^1].overCallBack = () =>
        {
            isLevelBeginSequenceOver = true;
            MoveCompleteEventLevelBegin?.Invoke(cameraHolder.Position);
        };
    }

    public void EveryFrame()
    {
        if (tracedTrans is not null)
        {
            if (tracedTrans.Exists)
                Follow(tracedTrans);
            else
                ClearTracedTrans();     // it was eliminated
            return;
        }
        if (moveCtls.Count == 0)
            return;
        var move = moveCtls[0];
        Place(move.UpdatePos(Clock.Delta));
        if (!move.IsOver())
        {
            MovingEvent?.Invoke(cameraHolder.Position);
            return;
        }
        moveCtls.RemoveAt(0);
        if (moveCtls.Count == 0)
            Complete();
        else
        {
            moveCtls[0].headWaitTime = CommonConfig.cameraWaitTime;
            StartIfIdle();
        }
        move.overCallBack?.Invoke();
    }

    void BeginUnlessMoving()
    {
        if (moveCtls.Count == 0)
            Begin();
    }

    void Begin()
    {
        isMoving = true;
        MoveStartEvent?.Invoke(cameraHolder.Position);
    }

    void Complete()
    {
        isMoving = false;
        MoveCompleteEvent?.Invoke(cameraHolder.Position);
    }

    void StartIfIdle()
    {
        var move = moveCtls[0];
        curOrTargetCameraPos = move.EndPoint.pos * scale;
        if (move.state == CameraMoveController.State.NotStarted)
            move.Start();
    }

    void Place(Vector2 position)
    {
        cameraHolder.Position = GetPositionFromVector2(position);
        var corner = Corner(position / scale);
        viewport.SetOffset(corner.X, corner.Y, board.cameraRowCount, board.cameraColCount);
    }

    /// <summary>A place of the world at the depth at which the camera moves.</summary>
    public Vector3 GetPositionFromVector2(Vector2 pos) => new(pos, cameraHolder.Position.Z);

    /// <summary>The lower left cell of a view with a given middle, in cells.</summary>
    Vector2 Corner(Vector2 middle) => middle - new Vector2(board.cameraColCount, board.cameraRowCount) * 0.5f + new Vector2(0.5f);

    GridCameraPointConfig? Point(int id) => board.cameraTargets.GetValueOrDefault(Math.Abs(id));
}
