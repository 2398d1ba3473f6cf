using System.Numerics;

namespace Tolmira;

/// <summary>
/// A lawnmower drives to the edge of the board. It draws in the pieces before it and strips every cell that it passes; the
/// cells just ahead take no falling pieces meanwhile.
/// </summary>
public class TriggerLawnmowerCmd : BaseCommand
{
    public enum CellLockState { None, Locked, Unlocked }

    /// <summary>A place on the way; there may be no cell.</summary>
    sealed class PathCellConfig(CellModel? cell)
    {
        public readonly CellModel? cell = cell;
        public CellLockState cellLockState;
        public bool isPassed;

        public void LockCell()
        {
            if (cellLockState != CellLockState.None)
                return;
            cellLockState = CellLockState.Locked;
            cell?.AddOneRecieveLocker();
            cell?.AddOneDropLocker();
        }

        public void UnLockCell()
        {
            if (cellLockState != CellLockState.Locked)
                return;
            cellLockState = CellLockState.Unlocked;
            cell?.RemoveOneRecieveLocker();
            cell?.RemoveOneDropLocker();
        }
    }

    const float DELAY_TIME_BEFORE_RUN = 0.3f;
    const float AVERAGE_TIME_ONE_CELL = 0.2f, MIN_RUN_TIME = 0.6f, MAX_RUN_TIME = 1.6f;
    const float LeadInCells = 1.6f;
    const int PRE_LOCK_CELL_MOVE_COUNT = 3;
    const float FadesFor = 0.4f, CountsBefore = 0.18f;

    /// <summary>Gathers speed and drives out of the picture at full speed.</summary>
    static readonly Curve moveSpeedCurve = new(new(0, 0, 0, 0.3f), new(1, 1, 1.5f));

    readonly ElementModel _element;
    readonly Grid? _board = Shown;
    readonly ElementLawnmower? _lawnmower;
    readonly List<PathCellConfig> _path = [];
    readonly Vector2 _way;
    readonly Vector3 _moveBeginLocalPos;
    readonly float _moveTime;
    float _passTime;
    bool _isRunning, _collected, _hasCopy;

    public TriggerLawnmowerCmd(ElementModel element)
    {
        _element = element;
        _way = DirectionUtil.dirToV2(element.direction);
        if (_way.X != 0 == (_way.Y != 0))
            TolmiraDebug.LogError($"A lawnmower can't run {element.direction}.");
        else
            SeekPath(Engine.grid);
        for (var index = 0; index < _path.Count && index < PRE_LOCK_CELL_MOVE_COUNT; index++)
            _path[index].LockCell();
        _moveTime = _path.Count == 0 ? 0 : Math.Clamp(_path.Count * AVERAGE_TIME_ONE_CELL, MIN_RUN_TIME, MAX_RUN_TIME);

        _lawnmower = _board?.GetElement(element) as ElementLawnmower;
        if (_lawnmower is null)
            return;
        _board!.SetBetweenItemTopAndEffect(_lawnmower.Object);
        _moveBeginLocalPos = _lawnmower.Object.LocalPosition;
    }

    public override void Start() => _lawnmower?.ShowRunAnim();

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _passTime += deltaTime;
        if (!_isRunning)
        {
            if (_passTime <= DELAY_TIME_BEFORE_RUN)
                return;
            _isRunning = true;
            _passTime = 0;
            _lawnmower.Living?.ShowRunEffect();
        }
        _passTime = Math.Min(_passTime, _moveTime);
        if (_moveTime > 0)
            Run(_moveTime - _passTime);
        if (_passTime < _moveTime)
            return;
        Collect();
        if (!_hasCopy)
            _lawnmower.Living?.Over();
        foreach (var place in _path)
            place.UnLockCell();
        Done();
    }

    void SeekPath(GridModel grid)
    {
        var length = 0;
        for (int row = _element.row + (int)_way.Y, col = _element.col + (int)_way.X; grid.IsValidCell(row, col); row += (int)_way.Y, col += (int)_way.X)
        {
            _path.Add(new(grid.GetCellAt(row, col)));
            if (_path[^1].cell is not null)
                length = _path.Count;
        }
        _path.RemoveRange(length, _path.Count - length);
    }

    void Run(float timeLeft)
    {
        var distance = moveSpeedCurve.At(_passTime / _moveTime) * _path.Count;
        for (var index = 0; index < _path.Count; index++)
        {
            var place = _path[index];
            if (index < (int)distance + PRE_LOCK_CELL_MOVE_COUNT)
                place.LockCell();
            if (index < (int)distance)
                place.UnLockCell();
            if (index < MathF.Floor(distance + LeadInCells) && !place.isPassed)
                Pass(place);
        }
        if (_lawnmower.Exists)
        {
            _lawnmower.Object.LocalPosition = _moveBeginLocalPos + new Vector3(_way * distance, 0);
            if (timeLeft < FadesFor && !IsWanted)
                _lawnmower.Object.SetAlpha(timeLeft / FadesFor);
        }
        if (timeLeft < CountsBefore)
            Collect();
    }

    void Pass(PathCellConfig place)
    {
        place.isPassed = true;
        if (place.cell is { element: { isElimLocked: false } piece } cell && cell.CanUseProp(PropsType.Spoon))     // a chain keeps it
            _board.Living?.GetElement(piece)?.ShowMoveToLawnmowerAnim(_element.direction);
        Engine.ClearCell(place.cell);
    }

    /// <summary>Whether the level still asks for lawnmowers: then a copy that flies to the target takes this one's place.</summary>
    static bool IsWanted => LevelController.Current?.level.CheckThenGetRemainNumOfTarget(
        ItemType.Element, (int)ElementType.Lawnmower, ElementColor.None) > 0;

    void Collect()
    {
        if (_collected)
            return;
        _collected = true;
        LevelController.Current?.level.Collect(
            (int)ElementType.Lawnmower, ElementColor.None, target => _hasCopy = _lawnmower.Living?.ShowCollectAnim(target) == true);
    }
}
