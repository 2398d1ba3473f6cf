using System.Numerics;

namespace Tolmira;

/// <summary>
/// One piece on its way into one cell. The command keeps the piece's place and the view follows it, so a board falls the same
/// way with views and without. Speed and overshoot stay with the piece (<see cref="MoveInfo"/>) for its next move.
/// </summary>
public class MoveElementCmd : BaseCommand
{
    const float MaskedDepth = -0.1f;
    const float JustInsideTheCell = 0.499f;

    readonly GridModel gridModel;
    readonly Vector2 _direction;
    readonly CellModel _targetCell;
    readonly CellModel? iceCell;
    readonly float startVelocity, acceleration, maxSpeed;

    ElementModel elemModel;
    Element? elemView;
    CellModel? genCell;
    Vector2 position, nextPos;
    bool isCrossing;
    float? originalZ;
    Rect? seenSide;

    /// <param name="generatorCell">For a new piece, the cell through which it comes into the board.</param>
    /// <param name="startPosition">Where the piece is now; without it, in the middle of its cell.</param>
    public MoveElementCmd(ElementModel elem, Vector2 direction, CellModel targetCell, CellModel? generatorCell, Vector2? startPosition = null)
    {
        gridModel = Engine.grid;
        elemModel = elem;
        elemView = Shown?.GetElement(elem);
        _direction = direction;
        _targetCell = targetCell;
        genCell = generatorCell;
        position = startPosition ?? new(elem.col, elem.row);
        isGenCellArrived = generatorCell is null;
        if (gridModel.GetCellAt(elem.row, elem.col) is { obstacle: { } obstacle } originCell && obstacle.MoveWithElement())
            iceCell = originCell;

        var speed = LevelController.Current?.elemMoveSpeedController ?? new();
        startVelocity = speed.InitialVelocity;
        acceleration = speed.Acceleration;
        maxSpeed = speed.MaxVelocity;
    }

    /// <summary>Whether a new piece has reached the middle of its first cell; until then the next one queues up behind it.</summary>
    public bool isGenCellArrived { get; private set; }
    public int currRow => elemModel.row;
    public int currCol => elemModel.col;
    public Vector3 currViewPos => new(position, 0);

    public override void Start()
    {
        var move = elemModel.moveInfo;
        elemModel.isMoving = true;
        elemView?.anim?.Enabled = true;         // it may come from beyond the board's window, and its ice with it
        Shown?.GetObstacle(iceCell?.obstacle)?.anim?.Enabled = true;
        move.destCell = _targetCell;
        if (move.velocity == 0 || move.moveEndDirection != _direction)
            ShowFalling();
        if (move.velocity == 0)
            move.velocity = startVelocity;
        if (genCell is not null)
            MaskView(new Vector2(genCell.col, genCell.row) - _direction / 2, _direction);
        if (move.lengthLeft > 0)        // at most a cell: after a slow frame the piece would be seen beyond its target
            MoveTo(position + Math.Min(move.lengthLeft, 1) * _direction);
        UpdateNextPos();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        FollowReplacement();
        if (elemModel.isDead)
        {
            Done();
            return;
        }
        var move = elemModel.moveInfo;
        var speed = move.velocity;
        move.velocity = Math.Min(maxSpeed, speed + acceleration * deltaTime);
        Advance((speed + move.velocity) / 2 * deltaTime);
    }

    public override void Done()
    {
        isGenCellArrived = true;
        if (elemModel.isDead)
        {
            _targetCell.ForbidToReceive();
            Engine.SetCellRecvDelayTime(_targetCell, 0);
            if (iceCell is not null)
                MoveIceView(new(iceCell.col, iceCell.row));
        }
        else
        {
            Arrive();
        }
        base.Done();
    }

    // A fast piece passes several waypoints in a frame; what is left after the target goes to its next move.
    void Advance(float distance)
    {
        while (distance > 0)
        {
            var place = position + distance * _direction;
            var overshoot = Overshoot(place);
            var isWaypointReached = overshoot >= 0;
            if (isWaypointReached)
                place = isCrossing ? FarSide() : nextPos;
            if (!ChangePosition(place) || !isWaypointReached)
                return;
            UpdateNextPos();
            if (isDone)
            {
                elemModel.moveInfo.lengthLeft = overshoot;
                return;
            }
            distance = overshoot;
        }
    }

    float Overshoot(Vector2 place) =>
        _direction.Y != 0 ? (place.Y - nextPos.Y) * _direction.Y : (place.X - nextPos.X) * _direction.X;

    // Where a piece comes out again after a shaft or a teleporter.
    Vector2 FarSide()
    {
        if (gridModel.GetCellAt(currRow, currCol)?.next is not { } exit)
            return nextPos;
        Vector2 inwards = exit.inDirection == default ? exit.direction : exit.inDirection, centre = new(exit.col, exit.row);
        MaskView(centre - inwards / 2, inwards);
        return centre - inwards * JustInsideTheCell;
    }

    void UpdateNextPos()
    {
        Vector2 cellCentre = new(currCol, currRow);
        var cell = gridModel.GetCellAt(currRow, currCol);
        if (isCrossing)
        {
            isCrossing = false;
            nextPos = cellCentre;
            if (cell is { isOutTeleporter: true })
                SoundManager.Instance?.ThroughOutTeleporter();
            return;
        }
        if (genCell is null && currRow == _targetCell.row && currCol == _targetCell.col)
        {
            Done();
            return;
        }
        nextPos = cellCentre + _direction;
        if (_direction.X != 0 && _direction.Y != 0)
            return;
        if (genCell is not null)
        {
            if (nextPos == new Vector2(genCell.col, genCell.row))
                genCell = null;
            return;
        }
        isGenCellArrived = true;
        if (cell is { isInTeleporter: true } || gridModel.GetCellAt((int)nextPos.Y, (int)nextPos.X) is { isShaft: true })
        {
            isCrossing = true;
            nextPos = cellCentre + _direction / 2;
            MaskView(nextPos, -_direction);
        }
    }

    // A piece belongs to the cell that it is closest to. False when that cell is still taken: then it waits
    // where it is, and is no faster than the piece ahead.
    bool ChangePosition(Vector2 place)
    {
        int row = Nearest(place.Y), col = Nearest(place.X);
        if (row != currRow || col != currCol)
        {
            if (genCell is null && !EnterCell(row, col))
                return false;
            elemModel.SetPosition(row, col);
        }
        MoveTo(place);
        return true;
    }

    bool EnterCell(int row, int col)
    {
        var entered = gridModel.GetCellAt(row, col);
        if (entered?.element is { isDead: false } ahead)
        {
            elemModel.moveInfo.CheckThenSyncVelocity(ahead.moveInfo);
            return false;
        }
        if (gridModel.GetCellAt(currRow, currCol) is { } left && left.element == elemModel)
        {
            left.element = null;
            TakeSoundFlag(left);
        }
        if (entered is not null)
        {
            entered.element = elemModel;
            TakeSoundFlag(entered);
        }
        return true;
    }

    void TakeSoundFlag(CellModel cell)
    {
        elemModel.soundFlag |= cell.hasSoundFlag;
        cell.hasSoundFlag = false;
    }

    static int Nearest(float value) => (int)(value < 0 ? value - 0.5f : value + 0.5f);

    void Arrive()
    {
        elemModel.isMoving = false;
        _targetCell.AddElement(elemModel);
        if (iceCell?.obstacle is { } ice)
        {
            iceCell.RemoveObstacle();
            _targetCell.AddObstacle(ice);
            ice.SetPosition(_targetCell.row, _targetCell.col);
        }
        elemModel.UpdateMinPosWeight(_targetCell);
        elemModel.moveInfo.moveEndDirection = _direction;
        if (originalZ is { } z && elemView.Exists)
        {
            TransformUtil.SetPositionZ(elemView.Object, z);
            elemView.ShowOnlyInside(null);
        }
        Engine.MoveDoneElements[elemModel] = _direction;
    }

    // A special piece may have been formed out of the piece since the last frame.
    void FollowReplacement()
    {
        while (elemModel.alternateElement is { } replacement)
        {
            elemModel = replacement;
            elemView = Shown?.GetElement(replacement);
            if (seenSide is { } side && elemView.Exists)
                elemView.ShowOnlyInside(side);
        }
    }

    void MoveTo(Vector2 place)
    {
        position = place;
        if (elemView.Exists)
            elemView.Object.LocalPosition = new(place, elemView.Object.LocalPosition.Z);
        if (iceCell is not null)
            MoveIceView(place);
    }

    void MoveIceView(Vector2 place)
    {
        if (Shown?.GetObstacle(iceCell!.obstacle) is { } view)
            view.Object.LocalPosition = new(place, view.Object.LocalPosition.Z);
    }

    void ShowFalling()
    {
        if (elemView is { Exists: true, CanShowFallingOrDroppedAnim: true })
            elemView.ShowFallingAnim(_direction);
    }

    // Outside the board, and behind a shaft, a piece is cut off at the edge of the cells.
    void MaskView(Vector2 edge, Vector2 seenWay)
    {
        seenSide = SideOf(edge, seenWay);
        if (!elemView.Exists)
            return;
        elemView.PrepareForMask();
        originalZ ??= elemView.Object.LocalPosition.Z;
        TransformUtil.SetPositionZ(elemView.Object, MaskedDepth);
        elemView.ShowOnlyInside(seenSide);
    }

    static Rect SideOf(Vector2 edge, Vector2 way)
    {
        const float Far = 50;
        var from = edge - new Vector2(way.X > 0 ? 0 : Far, way.Y > 0 ? 0 : Far);
        return new(from.X, from.Y, way.X == 0 ? 2 * Far : Far, way.Y == 0 ? 2 * Far : Far);
    }
}
