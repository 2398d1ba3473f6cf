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

    readonly GridModel _gridModel;
    readonly Vector2 _direction;
    readonly CellModel _targetCell;
    readonly CellModel? _iceCell;
    readonly float _startVelocity, _acceleration, _maxSpeed;

    ElementModel _elemModel;
    Element? _elemView;
    CellModel? _genCell;
    Vector2 _position, _nextPos;
    bool _isCrossing;
    float? _originalZ;
    Rect? _seenSide;

    /// <param name="generatorCell">For a new piece, the cell through which it comes into the board.</param>
    /// <param name="startPosition">Where the piece is now; without it, in the middle of its cell.</param>
    public MoveElementCmd(ElementModel elem, Vector2 direction, CellModel targetCell, CellModel? generatorCell, Vector2? startPosition = null)
    {
        _gridModel = Engine.grid;
        _elemModel = elem;
        _elemView = Shown?.GetElement(elem);
        _direction = direction;
        _targetCell = targetCell;
        _genCell = generatorCell;
        _position = startPosition ?? new(elem.col, elem.row);
        isGenCellArrived = generatorCell is null;
        if (_gridModel.GetCellAt(elem.row, elem.col) is { obstacle: { } obstacle } originCell && obstacle.MoveWithElement())
            _iceCell = originCell;

        var speed = LevelController.Current?.elemMoveSpeedController ?? new();
        _startVelocity = speed.InitialVelocity;
        _acceleration = speed.Acceleration;
        _maxSpeed = speed.MaxVelocity;
    }

    /// <summary>The piece has come out of its generator; until then no cell knows of it.</summary>
    public bool isGenCellArrived { get; private set; }
    public int currRow => _elemModel.row;
    public int currCol => _elemModel.col;
    public Vector3 currViewPos => new(_position, 0);

    public override void Start()
    {
        var move = _elemModel.moveInfo;
        _elemModel.isMoving = true;
        _elemView?.anim?.Enabled = true;        // it may come from beyond the board's window, and its ice with it
        Shown?.GetObstacle(_iceCell?.obstacle)?.anim?.Enabled = true;
        move.destCell = _targetCell;
        if (move.velocity == 0 || move.moveEndDirection != _direction)
            ShowFalling();
        if (move.velocity == 0)
            move.velocity = _startVelocity;
        if (_genCell is not null)
            MaskView(new Vector2(_genCell.col, _genCell.row) - _direction / 2, _direction);
        if (move.lengthLeft > 0)        // at most a cell: after a slow frame the piece would be seen beyond its target
            MoveTo(_position + Math.Min(move.lengthLeft, 1) * _direction);
        UpdateNextPos();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        FollowReplacement();
        if (_elemModel.isDead)
        {
            Done();
            return;
        }
        var move = _elemModel.moveInfo;
        var speed = move.velocity;
        move.velocity = Math.Min(_maxSpeed, speed + _acceleration * deltaTime);
        Advance((speed + move.velocity) / 2 * deltaTime);
    }

    public override void Done()
    {
        isGenCellArrived = true;
        if (_elemModel.isDead)
        {
            _targetCell.ForbidToReceive();
            Engine.SetCellRecvDelayTime(_targetCell, 0);
            if (_iceCell is not null)
                MoveIceView(new(_iceCell.col, _iceCell.row));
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
            var place = _position + distance * _direction;
            var overshoot = Overshoot(place);
            var isWaypointReached = overshoot >= 0;
            if (isWaypointReached)
                place = _isCrossing ? FarSide() : _nextPos;
            if (!ChangePosition(place) || !isWaypointReached)
                return;
            UpdateNextPos();
            if (isDone)
            {
                _elemModel.moveInfo.lengthLeft = overshoot;
                return;
            }
            distance = overshoot;
        }
    }

    float Overshoot(Vector2 place) =>
        _direction.Y != 0 ? (place.Y - _nextPos.Y) * _direction.Y : (place.X - _nextPos.X) * _direction.X;

    // Where a piece comes out again after a shaft or a teleporter.
    Vector2 FarSide()
    {
        if (_gridModel.GetCellAt(currRow, currCol)?.next is not { } exit)
            return _nextPos;
        Vector2 inwards = exit.inDirection == default ? exit.direction : exit.inDirection, centre = new(exit.col, exit.row);
        MaskView(centre - inwards / 2, inwards);
        return centre - inwards * JustInsideTheCell;
    }

    void UpdateNextPos()
    {
        Vector2 cellCentre = new(currCol, currRow);
        var cell = _gridModel.GetCellAt(currRow, currCol);
        if (_isCrossing)
        {
            _isCrossing = false;
            _nextPos = cellCentre;
            if (cell is { isOutTeleporter: true })
                SoundManager.Instance?.ThroughOutTeleporter();
            return;
        }
        if (_genCell is null && currRow == _targetCell.row && currCol == _targetCell.col)
        {
            Done();
            return;
        }
        _nextPos = cellCentre + _direction;
        if (_direction.X != 0 && _direction.Y != 0)
            return;
        if (_genCell is not null)
        {
            if (_nextPos == new Vector2(_genCell.col, _genCell.row))
                _genCell = null;
            return;
        }
        isGenCellArrived = true;
        if (cell is { isInTeleporter: true } || _gridModel.GetCellAt((int)_nextPos.Y, (int)_nextPos.X) is { isShaft: true })
        {
            _isCrossing = true;
            _nextPos = cellCentre + _direction / 2;
            MaskView(_nextPos, -_direction);
        }
    }

    // A piece belongs to the cell that it is closest to. False when that cell is still taken: then it waits
    // where it is, and is no faster than the piece ahead.
    bool ChangePosition(Vector2 place)
    {
        int row = Nearest(place.Y), col = Nearest(place.X);
        if (row != currRow || col != currCol)
        {
            if (_genCell is null && !EnterCell(row, col))
                return false;
            _elemModel.SetPosition(row, col);
        }
        MoveTo(place);
        return true;
    }

    bool EnterCell(int row, int col)
    {
        var entered = _gridModel.GetCellAt(row, col);
        if (entered?.element is { isDead: false } ahead)
        {
            _elemModel.moveInfo.velocity = Math.Min(_elemModel.moveInfo.velocity, ahead.moveInfo.velocity);
            return false;
        }
        if (_gridModel.GetCellAt(currRow, currCol) is { } left && left.element == _elemModel)
        {
            left.element = null;
            TakeSoundFlag(left);
        }
        if (entered is not null)
        {
            entered.element = _elemModel;
            TakeSoundFlag(entered);
        }
        return true;
    }

    void TakeSoundFlag(CellModel cell)
    {
        _elemModel.soundFlag |= cell.hasSoundFlag;
        cell.hasSoundFlag = false;
    }

    static int Nearest(float value) => (int)(value < 0 ? value - 0.5f : value + 0.5f);

    void Arrive()
    {
        _elemModel.isMoving = false;
        _targetCell.AddElement(_elemModel);
        if (_iceCell?.obstacle is { } ice)
        {
            _iceCell.RemoveObstacle();
            _targetCell.AddObstacle(ice);
            ice.SetPosition(_targetCell.row, _targetCell.col);
        }
        _elemModel.UpdateMinPosWeight(_targetCell);
        _elemModel.moveInfo.moveEndDirection = _direction;
        if (_originalZ is { } z && _elemView.Exists)
        {
            TransformUtil.SetPositionZ(_elemView.Object, z);
            _elemView.ShowOnlyInside(null);
        }
        Engine.MoveDoneElements[_elemModel] = _direction;
    }

    // A special piece may have been formed out of the piece since the last frame.
    void FollowReplacement()
    {
        while (_elemModel.alternateElement is { } replacement)
        {
            _elemModel = replacement;
            _elemView = Shown?.GetElement(replacement);
            if (_seenSide is { } side && _elemView.Exists)
                _elemView.ShowOnlyInside(side);
        }
    }

    void MoveTo(Vector2 place)
    {
        _position = place;
        if (_elemView.Exists)
            _elemView.Object.LocalPosition = new(place, _elemView.Object.LocalPosition.Z);
        if (_iceCell is not null)
            MoveIceView(place);
    }

    void MoveIceView(Vector2 place)
    {
        if (Shown?.GetObstacle(_iceCell!.obstacle) is { } view)
            view.Object.LocalPosition = new(place, view.Object.LocalPosition.Z);
    }

    void ShowFalling()
    {
        if (_elemView is { Exists: true, CanShowFallingOrDroppedAnim: true })
            _elemView.ShowFallingAnim(_direction);
    }

    // Outside the board, and behind a shaft, a piece is cut off at the edge of the cells.
    void MaskView(Vector2 edge, Vector2 seenWay)
    {
        _seenSide = SideOf(edge, seenWay);
        if (!_elemView.Exists)
            return;
        _elemView.PrepareForMask();
        _originalZ ??= _elemView.Object.LocalPosition.Z;
        TransformUtil.SetPositionZ(_elemView.Object, MaskedDepth);
        _elemView.ShowOnlyInside(_seenSide);
    }

    static Rect SideOf(Vector2 edge, Vector2 way)
    {
        const float Far = 50;
        var from = edge - new Vector2(way.X > 0 ? 0 : Far, way.Y > 0 ? 0 : Far);
        return new(from.X, from.Y, way.X == 0 ? 2 * Far : Far, way.Y == 0 ? 2 * Far : Far);
    }
}
