namespace Tolmira;

/// <summary>The part of the level check that looks at drawn boards: their cells, trains, large pieces and hidden things.</summary>
public partial class LevelCheck
{
    void CheckBoard(GridConfig conf, GridModel board, HashSet<int> generators)
    {
        foreach (var cell in board.AllCells())
            CheckCell(conf, board, cell, generators);
        foreach (var head in board.heads)
            CheckHead(board, head);
        foreach (var portal in board.portals.Values)
            if ((portal.teleIn == null || portal.teleOut == null) && (portal.teleIn ?? portal.teleOut) is { } end)
                TellAt(end.pos, $"teleporter {end.teleporterId} leads nowhere: its other end has the id {(end.isInTeleporter ? portal.id + 1 : portal.id)}");
        foreach (var toy in conf.collections)
            CheckToy(board, toy);
        CheckTrain(board);

        var unseen = board.AllCells().Where(cell => !board.cameraTargets.Values.Any(point => point.cellRangeBelongToThisPoint.Contains(cell.pos))).ToList();
        if (unseen.Count > 0)
            TellAt(
                unseen[^1].pos,
                $"the camera never shows it, and {unseen.Count} such cells in all: its window has {conf.cameraRowCount} × {conf.cameraColCount}");
        foreach (var id in board.cameraSequenceLevelBegin ?? [])
            if (!board.cameraTargets.ContainsKey(Math.Abs(id)))
                Tell($"the camera's tour names point {Math.Abs(id)}, which is not there");
    }

    void TellAt(GridPosition pos, string fault) => Tell($"cell ({pos.row}, {pos.col}): {fault}");

    void CheckCell(GridConfig conf, GridModel board, CellModel cell, HashSet<int> generators)
    {
        if (cell.HasGenerator && !generators.Contains(cell.generatorId))
            TellAt(cell.pos, $"there is no generator {cell.generatorId}");
        if (cell.isFill || cell.element?.type == ElementType.WaterPot)
            TellAt(cell.pos, "water does not work yet");
        if (cell.element is { type: ElementType.Lawnmower, direction: not (Direction.Up or Direction.Down or Direction.Left or Direction.Right) })
            TellAt(cell.pos, "this lawnmower has no direction: Up, Down, Left or Right");
        if (cell.element is { type: ElementType.Clock } clock && !AlarmClock.CanShow(clock.subType))
            TellAt(cell.pos, $"this alarm clock begins with {clock.subType}, not with a number from 1 to 99");
        if (cell.element is { type: ElementType.AddStep } watch && !AddStep.Grants(watch.subType))
            TellAt(cell.pos, $"this watch grants {watch.subType} moves, not 1, 2, 3 or 5");
        if (cell is { HasChain: true, obstacle.isDead: true })
            TellAt(cell.pos, $"no {cell.obstacle.color} lock holds this chain, so nothing could open it");
        if (cell is { conveyor: not null, element.isRanged: true })
            TellAt(cell.pos, $"this {cell.element.type} is larger than a cell, and a belt would tear it apart");
        if (cell.element is { } piece && piece.position == cell.pos)
            CheckLasting(piece);
        if (cell.IsBigElementCellAnchor() && !HasRoom(conf, board, cell.element!))
            TellAt(cell.pos, $"{cell.element!.type} needs {cell.element.rowSpan} × {cell.element.colSpan} free cells up and right of it");
    }

    /// <summary>Checks that the carriages stand at the beginning of the board's road, and the station at its end.</summary>
    void CheckTrain(GridModel board)
    {
        var train = board.trainModel;
        foreach (var cell in board.AllCells())
            if (cell.element is { type: ElementType.TrainCarriage } carriage && !train.trainCarriages.Contains(carriage))
                TellAt(cell.pos, "this carriage belongs to no train: they stand at the beginning of the road, without a gap");
            else if (cell.element is { type: ElementType.TrainStation } && cell != train.trainTracks.Last?.Value)
                TellAt(cell.pos, "the station doesn't stand at the end of the road");
        foreach (var cell in board.AllCells())
            if (cell.roadNodeModel is { exitSide: not RoadNodeModel.NextRoadNodeDirection.None and var side } node
                && (board.GetCellAt(node.NextGridPos())?.roadNodeModel is not { } next || !RoadNodeModel.IsReverseDirection(side, next.entrySide)))
                TellAt(cell.pos, $"the road leads {side}, and none goes on there");
    }

    /// <summary>
    /// Whether a large piece has all its cells. The board's model has given them to the piece already, so only the level's file tells what else was
    /// drawn there.
    /// </summary>
    static bool HasRoom(GridConfig conf, GridModel board, ElementModel piece)
    {
        for (var row = piece.row; row < piece.row + piece.rowSpan; row++)
            for (var col = piece.col; col < piece.col + piece.colSpan; col++)
                if (board.GetCellAt(row, col)?.element != piece || (piece.position != new GridPosition(row, col) && conf.cells[row][col]?.element != null))
                    return false;
        return true;
    }

    /// <summary>Checks that pieces can come to the head of a fall path: out of a generator, or aslant past a hole.</summary>
    void CheckHead(GridModel board, CellModel head)
    {
        if (head.HasGenerator || head.isOutTeleporter || head.element is { isSteady: true })
            return;
        if (!Enumerable.Range(head.row + 1, board.rowSpan).Any(row => board.GetCellAt(row, head.col) is { available: true }))
            TellAt(head.pos, "the top of its column, but nothing drops in there");
        else if (!board.IsVisibleAt(head.row + 1, head.col - 1) && !board.IsVisibleAt(head.row + 1, head.col + 1))
            TellAt(head.pos, "it lies below a hole, and nothing can slide in from the sides");
    }

    void CheckToy(GridModel board, CollectionConfig toy)
    {
        var covered = false;
        for (var row = toy.row; row < toy.row + toy.rowSpan; row++)
            for (var col = toy.col; col < toy.col + toy.colSpan; col++)
                if (board.GetCellAt(row, col) is { } cell)
                    covered |= toy.type == CollectionType.Antique ? cell.element is { isAntiqueBox: true } : cell.HasAddition;
                else
                    TellAt(new(toy.row, toy.col), $"the {toy.type} there reaches ({row}, {col}), where there is no cell");
        if (!covered && toy.type is CollectionType.ToyDuck or CollectionType.ToyUnicorn or CollectionType.Antique)
            TellAt(new(toy.row, toy.col), $"a {toy.type} with nothing over it is collected at once");
    }
}
