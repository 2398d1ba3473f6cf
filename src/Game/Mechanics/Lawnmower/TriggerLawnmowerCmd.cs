using System.Numerics;

namespace Tolmira;

/// <summary>
/// A lawnmower drives to the edge of the board. It draws in the pieces before it and strips every cell that it passes; the
/// cells just ahead take no falling pieces meanwhile.
/// </summary>
public class TriggerLawnmowerCmd : BaseCommand
{
    public enum CellLockState { None, Locked, Unlocked }

    /// <summary>A place on the lawnmower's way, which may have no cell.</summary>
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

    /// <summary>
    /// The share of its way that a lawnmower has driven, by the share of its time: it gathers speed and leaves the picture at full speed.
    /// </summary>
    static readonly Curve moveSpeedCurve = new(new(0, 0, 0, 0.3f), new(1, 1, 1.5f));

    readonly ElementModel _element;
    readonly Grid? board = Shown;
    readonly ElementLawnmower? lawnmower;
    readonly List<PathCellConfig> path = [];
    readonly Vector2 way;
    readonly Vector3 moveBeginLocalPos;
    readonly float moveTime;
    float passTime;
    bool isRunning, collected, hasCopy;

    public TriggerLawnmowerCmd(ElementModel element)
    {
        _element = element;
        way = DirectionUtil.dirToV2(element.direction);
        if (way.X != 0 == (way.Y != 0))
            TolmiraDebug.LogError($"A lawnmower can't run {element.direction}.");
        else
            SeekPath(Engine.grid);
        for (var index = 0; index < path.Count && index < PRE_LOCK_CELL_MOVE_COUNT; index++)
            path[index].LockCell();
        moveTime = path.Count == 0 ? 0 : Math.Clamp(path.Count * AVERAGE_TIME_ONE_CELL, MIN_RUN_TIME, MAX_RUN_TIME);

        lawnmower = board?.GetElement(element) as ElementLawnmower;
        if (lawnmower is null)
            return;
        board!.SetBetweenItemTopAndEffect(lawnmower.Object);
        moveBeginLocalPos = lawnmower.Object.LocalPosition;
    }

    public override void Start() => lawnmower?.ShowRunAnim();

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        passTime += deltaTime;
        if (!isRunning)
        {
            if (passTime <= DELAY_TIME_BEFORE_RUN)
                return;
            isRunning = true;
            passTime = 0;
            lawnmower.Living?.ShowRunEffect();
        }
        passTime = Math.Min(passTime, moveTime);
        if (moveTime > 0)
            Run(moveTime - passTime);
        if (passTime < moveTime)
            return;
        Collect();
        if (!hasCopy)
            lawnmower.Living?.Over();
        foreach (var place in path)
            place.UnLockCell();
        Done();
    }

    void SeekPath(GridModel grid)
    {
        var length = 0;
        for (int row = _element.row + (int)way.Y, col = _element.col + (int)way.X; grid.IsValidCell(row, col); row += (int)way.Y, col += (int)way.X)
        {
            path.Add(new(grid.GetCellAt(row, col)));
            if (path[^1].cell is not null)
                length = path.Count;
        }
        path.RemoveRange(length, path.Count - length);
    }

    void Run(float timeLeft)
    {
        var distance = moveSpeedCurve.At(passTime / moveTime) * path.Count;
        for (var index = 0; index < path.Count; index++)
        {
            var place = path[index];
            if (index < (int)distance + PRE_LOCK_CELL_MOVE_COUNT)
                place.LockCell();
            if (index < (int)distance)
                place.UnLockCell();
            if (index < MathF.Floor(distance + LeadInCells) && !place.isPassed)
                Pass(place);
        }
        if (lawnmower.Exists)
        {
            lawnmower.Object.LocalPosition = moveBeginLocalPos + new Vector3(way * distance, 0);
            if (timeLeft < FadesFor && !IsWanted)
                lawnmower.Object.SetAlpha(timeLeft / FadesFor);
        }
        if (timeLeft < CountsBefore)
            Collect();
    }

    void Pass(PathCellConfig place)
    {
        place.isPassed = true;
        if (place.cell is { element: { isElimLocked: false } piece } cell && cell.CanUseProp(PropsType.Spoon))     // a chain keeps it
            board.Living?.GetElement(piece)?.ShowMoveToLawnmowerAnim(_element.direction);
        Engine.ClearCell(place.cell);
    }

    /// <summary>
    /// Whether the level still asks for lawnmowers: then a copy that flies to the target takes the place of the mower that has driven.
    /// </summary>
    static bool IsWanted => LevelController.Current?.level.CheckThenGetRemainNumOfTarget(
        ItemType.Element, (int)ElementType.Lawnmower, ElementColor.None) > 0;

    void Collect()
    {
        if (collected)
            return;
        collected = true;
        LevelController.Current?.level.Collect(
            (int)ElementType.Lawnmower, ElementColor.None, target => hasCopy = lawnmower.Living?.ShowCollectAnim(target) == true);
    }
}
