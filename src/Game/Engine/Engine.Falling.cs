using System.Numerics;

namespace Tolmira;

/// <summary>
/// How pieces fall: in every frame of a round all moves start that are possible by then. Pieces follow the paths of the board and slide in from the
/// side where nothing can come from straight above, and new ones come out of the generators. A move is a command that carries one piece into one
/// cell, where it lands.
/// </summary>
public partial class Engine
{
    const int MostVisits = 10_000;

    // For each generator, its new pieces that have not yet come out into the board.
    readonly Dictionary<CellModel, List<MoveElementCmd>> newElems = [];
    readonly List<CellModel> cellsWaitingForFlank = [];
    readonly Dictionary<ElementModel, Vector2> lastFrameMoveDoneElements = [];
    readonly List<ElementModel> landing = [];

    /// <summary>Pieces that arrived since the last frame, and the way they came.</summary>
    public Dictionary<ElementModel, Vector2> MoveDoneElements { get; } = [];

    void NewMoveElements()
    {
        foreach (var newcomers in newElems.Values)
            while (newcomers.Count > 0 && newcomers[0].isGenCellArrived)
                newcomers.RemoveAt(0);

        // From the end of each path upwards: a piece must leave its cell before the next one comes in.
        cellsWaitingForFlank.Clear();
        var visits = 0;
        foreach (var tail in grid.tails)
            for (var cell = tail; cell is { enable: true }; cell = cell.prev)
            {
                if (visits++ > MostVisits)
                {
                    TolmiraDebug.LogError("dead loop New Move Elements");
                    break;
                }
                if (cell.isAllowReceive)
                    FillFromAbove(cell);
            }

        foreach (var cell in cellsWaitingForFlank)
            FillFromSide(cell);
    }

    void FillFromAbove(CellModel target)
    {
        if (target.prev is { } above)
        {
            if (above.mode == CellReceiveMode.Waiting)
                return;
            if (above.isBlockMove || grid.IsBorderBlock(above, target))
                cellsWaitingForFlank.Add(target);
            else if (above is { moveable: true, isDropLocked: false, element: { isDead: false } element })
                StartMove(new(element, target, above.direction, false), above);
        }
        else if (target.HasGenerator && !grid.IsBorderBlock(target, false) && _level?.GenerateOneElement(target) is { } newcomer)
        {
            StartMove(new(newcomer, target, target.direction, false, target), null);
        }
        else
        {
            cellsWaitingForFlank.Add(target);
        }
    }

    void FillFromSide(CellModel target)
    {
        if (FindFlankElement(target) is { } move)
            StartMove(move, grid.GetCellAt(move.element.position));
    }

    /// <param name="left">The cell the piece leaves. It opens at once, so that a column falls as one.</param>
    void StartMove(in MoveElementInfo move, CellModel? left)
    {
        left?.AllowToReceive();
        move.targetCell.WaitToReceive();
        Vector2? start = move.generatorCell is { } generator ? PlaceNewcomer(move, generator) : null;
        var command = new MoveElementCmd(move.element, move.direction, move.targetCell, move.generatorCell, start);
        if (move.generatorCell is not null)
            newElems[move.generatorCell].Add(command);
        Begin(command);
    }

    /// <summary>Places a new piece one cell before its generator, or right behind the one that is still coming out, and answers where.</summary>
    Vector2 PlaceNewcomer(in MoveElementInfo move, CellModel generator)
    {
        if (!newElems.TryGetValue(generator, out var queue))
            newElems.Add(generator, queue = []);
        int row = generator.row, col = generator.col;
        Vector2 start = new(col, row);
        if (queue.Count > 0)
        {
            var ahead = queue[^1];
            (row, col) = (ahead.currRow, ahead.currCol);
            start = new(ahead.currViewPos.X, ahead.currViewPos.Y);
        }
        start -= move.direction;
        move.element.SetPosition(row - (int)move.direction.Y, col - (int)move.direction.X);

        if (currGridView is { } board)
        {
            var view = AssetUtility.CreateElement(move.element, true);
            TransformUtil.SetPositionXY(view.Object, start.X, start.Y);
            board.AddItem(view);
        }
        return start;
    }

    /// <summary>
    /// Finds a slide from the side into a cell that gets nothing from above, or into one further down its path. Null as long as a piece will still
    /// come from above.
    /// </summary>
    MoveElementInfo? FindFlankElement(CellModel waiting)
    {
        CellModel? refused = null;
        for (var target = waiting; target is { isAllowReceive: true }; target = target.next)
        {
            if (GetSideSlideInCell(target) is { } source)
                return new(source.element!, target, new(target.col - source.col, target.row - source.row), true);
            if (WillAnyElementMoveTo(target, refused))
                return null;
            refused = target;
            if (target.next == waiting)     // a path that runs in a ring
                return null;
        }
        return null;
    }

    /// <param name="refused">A cell further up the path for which the answer is known to be no.</param>
    bool WillAnyElementMoveTo(CellModel start, CellModel? refused)
    {
        var target = start;
        for (var steps = grid.rowSpan * grid.colSpan; steps > 0; steps--)
        {
            if (target == refused || target.prev is not { } above || grid.IsBorderBlock(target, false) || grid.IsBorderBlock(above, true) || above.isBlockMove)
                return false;
            if (above.mode == CellReceiveMode.Waiting || (above is { generatorEnable: true, prev: null } && !grid.IsBorderBlock(above, false)))
                return true;
            if (above is { moveable: true, isDropLocked: false })
                return !above.Reverse && MayComeDown(above.element!, target);
            target = above;
        }
        TolmiraDebug.LogError("WillAnyElementMove dead loop startCell:" + start.pos);
        return false;
    }

    /// <summary>Whether a piece may move into a cell: never back up a path that it has already come down.</summary>
    static bool MayComeDown(ElementModel element, CellModel target) =>
        element.GetMinPosWeight(target) is var reached && (reached == -1 || reached >= target.posWeight);

    CellModel? GetSideSlideInCell(CellModel target)
    {
        (var first, var second) = GetSideSources(target, force: false);
        if (first is null || second is null)
            return first ?? second;
        return Chance.Float() < 0.5f ? first : second;
    }

    /// <summary>The pieces one step above and to either side that can't go their own way.</summary>
    (CellModel? first, CellModel? second) GetSideSources(CellModel target, bool force)
    {
        int down = (int)target.direction.Y, right = (int)target.direction.X;
        var flowsSideways = right != 0;
        var first = flowsSideways ? grid.GetCellAt(target.row - 1, target.col - right) : grid.GetCellAt(target.row - down, target.col - 1);
        var second = flowsSideways ? grid.GetCellAt(target.row + 1, target.col - right) : grid.GetCellAt(target.row - down, target.col + 1);

        bool isFirstActive = grid.IsActiveCell(first), isSecondActive = grid.IsActiveCell(second);
        if (isFirstActive != isSecondActive)
        {
            if (isFirstActive == grid.IsActiveCell(target))
                second = null;
            else
                first = null;
        }
        return (CanSlideInto(target, first, force) ? first : null, CanSlideInto(target, second, force) ? second : null);
    }

    /// <summary>The cells from which a piece could slide into the target.</summary>
    /// <param name="force">True to include pieces that are held back: by a bubble, or by a path that they have already come down.</param>
    public List<CellModel> GetAllSideSlideInCells(CellModel target, bool force)
    {
        var (first, second) = GetSideSources(target, force);
        return [.. ((CellModel?[])[first, second]).OfType<CellModel>()];
    }

    /// <summary>The cells that <see cref="GridModel.FindSidePrev"/> has noted for a cell and whose pieces could come now.</summary>
    public List<CellModel> GetValidSidePrevs(CellModel targetCell) => [.. (targetCell.sidePrevs ?? []).Where(cell =>
        cell is { moveable: true, isDropLocked: false, Reverse: false } && !grid.IsBorderBlock(cell, targetCell) && MayComeDown(cell.element!, targetCell))];

    /// <summary>One of the first two valid side feeders of a cell, by chance; null when it has none.</summary>
    public CellModel? GetMovableSidePrevCell(CellModel targetCell) => GetValidSidePrevs(targetCell) switch
    {
        [var first, var second, ..] => TolmiraFastRandom.Looks.NextBool() ? first : second,
        var cells => cells.FirstOrDefault(),
    };

    bool CanSlideInto(CellModel target, CellModel? cell, bool force) =>
        cell is { moveable: true, isDropLocked: false }
        && !grid.IsBorderBlock(cell, target)
        && (cell.next is not { isEmpty: true } next || grid.IsBorderBlock(cell, next))
        && target.HasValidDirectionTobeSlideBy(cell)
        && (force || (!cell.Reverse && MayComeDown(cell.element!, target)));

    /// <summary>Lands what has come to rest. A piece that stopped right behind one that moves on waits a frame: it may move on too.</summary>
    void HandleMoveDoneElements()
    {
        if (lastFrameMoveDoneElements.Count > 0)
        {
            foreach ((var element, var direction) in lastFrameMoveDoneElements)
                if (element is { isMoving: false, isDead: false })
                    EndElementMove(element, direction);
            lastFrameMoveDoneElements.Clear();
        }
        if (MoveDoneElements.Count == 0)
            return;

        landing.Clear();
        foreach (var element in MoveDoneElements.Keys)
        {
            if (element.isDead)
                continue;
            if (element.isMoving)
                HoldBackThoseBehind(element);
            else
                landing.Add(element);
        }
        foreach (var element in landing)
            if (!lastFrameMoveDoneElements.ContainsKey(element))
                EndElementMove(element, MoveDoneElements[element]);
        MoveDoneElements.Clear();
    }

    void HoldBackThoseBehind(ElementModel moving)
    {
        var cell = grid.GetCellAt(moving.position)?.prev;
        for (; cell?.element is { isMoving: false, isDead: false } element && MoveDoneElements.TryGetValue(element, out var direction); cell = cell.prev)
            if (!lastFrameMoveDoneElements.TryAdd(element, direction))
                return;
    }

    void EndElementMove(ElementModel element, Vector2 endDirection)
    {
        element.moveInfo.Reset();
        if (currGridView?.GetElement(element) is not { CanShowFallingOrDroppedAnim: true } view)
            return;
        view.ShowDroppedAnim(endDirection);
        if (element.soundFlag)
            SoundManager.Instance?.MoveHit();
        element.soundFlag = false;
    }

    void HandleThingsForExits()
    {
        foreach (var exit in grid.exits)
            if (exit is { moveable: true, element: { isElimLocked: false, isExitable: true } element })
                ExitElement(element);
    }

    /// <summary>Takes a piece off the board through its exit, and counts it for the level.</summary>
    public void ExitElement(ElementModel element)
    {
        if (grid.GetCellAt(element.position) is { } cell)
            cell.element = null;        // stays closed until its delay is over
        SetCellRecvDelayTime(element.range, GameConfig.ELIMINATE_TIME);
        var target = _level?.TryAddElimItemToTargets(ItemType.Element, (int)element.type, element.color);
        Log.Write(LogKind.Info, "ExitElement");
        ModelBinder.OnPropChanged(nameof(ModelPropKey.OnExitElement), element, 0);
        Begin(new ExitElementCmd(element, target));
    }

    /// <summary>Where a music note may go next: down its path, or slide to a side of it.</summary>
    public List<CellModel> GetNextCellsForMusicNote(CellModel targetCell)
    {
        int down = (int)targetCell.direction.Y, right = (int)targetCell.direction.X;
        List<CellModel> cells = [];
        if (targetCell.isFill)
        {
            Add(grid.GetActiveCellAt(targetCell.row - down, targetCell.col - right));
            return cells;
        }

        if (targetCell.next is { } next)
            cells.Add(next);
        else if (grid.GetActiveCellAt(targetCell.row + down, targetCell.col + right) is { isFill: true } water)
            cells.Add(water);
        for (var side = -1; side <= 1; side += 2)
        {
            var cell = right != 0
                ? grid.GetActiveCellAt(targetCell.row + side, targetCell.col + right)
                : grid.GetActiveCellAt(targetCell.row + down, targetCell.col + side);
            if (cell is { isFill: false })
                cells.Add(cell);
        }
        return cells;

        void Add(CellModel? cell)
        {
            if (cell is not null)
                cells.Add(cell);
        }
    }
}
