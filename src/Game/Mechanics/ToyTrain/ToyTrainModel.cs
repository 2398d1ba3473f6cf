namespace Tolmira;

/// <summary>
/// The toy train of a board; every board has one, mostly without track or carriages. It goes one cell for each ticket, and
/// what stands in its way ends behind it.
/// </summary>
public class ToyTrainModel
{
    const float SpoonReceiveDelay = 1;

    readonly HashSet<CellModel> lockedCells = [];

    /// <summary>Cells that the train may still advance.</summary>
    public int ticketCount;

    public bool collected;

    /// <summary>Whether the train has come to its station, and drives in.</summary>
    public bool win;

    /// <summary>The cells of the road, from its beginning to the station.</summary>
    public readonly LinkedList<CellModel> trainTracks = new();

    /// <summary>The carriages, the head first.</summary>
    public readonly LinkedList<ElementModel> trainCarriages = new();

    /// <summary>The cells on which the carriages stand, in the order of <see cref="trainCarriages"/>.</summary>
    public readonly LinkedList<CellModel> trainCarriagesCells = new();

    public ToyTrainModel(GridModel gridModel)
    {
        if (gridModel.AllCells().FirstOrDefault(static cell => cell.HasRoadNode) is not { } seed)
            return;
        trainTracks.AddFirst(seed);
        for (var cell = seed; Follow(cell.roadNodeModel!.NextGridPos()) is { } next; cell = next)
            trainTracks.AddLast(next);
        for (var cell = seed; Follow(cell.roadNodeModel!.PreGridPos()) is { } before; cell = before)
            trainTracks.AddFirst(before);
        if (trainTracks.Last!.Value is { element: { type: ElementType.TrainStation } station, roadNodeModel: { } end })
            station.subType = end.entrySide switch
            {
                RoadNodeModel.NextRoadNodeDirection.Left => 1,
                RoadNodeModel.NextRoadNodeDirection.Up => 2,
                RoadNodeModel.NextRoadNodeDirection.Right => 3,
                _ => 4,
            };
        InitCarriages();

        // A ring ends where it began.
        CellModel? Follow(GridPosition pos) => gridModel.GetCellAt(pos) is { HasRoadNode: true } cell && !trainTracks.Contains(cell) ? cell : null;
    }

    public bool IsActive() => trainTracks.Count > 0 && trainCarriages.Count > 0 && !collected;

    public CellModel? NextTrack(CellModel track) => trainTracks.Find(track)?.Next?.Value;
    public CellModel? PreTrack(CellModel track) => trainTracks.Find(track)?.Previous?.Value;

    public ElementModel? GetTrainHead() => trainCarriages.First?.Value;
    public CellModel? GetTrainHeadCell() => trainCarriagesCells.First?.Value;

    /// <summary>Whether the train's head may move to a cell. If that is the station, notes that the train has arrived.</summary>
    public bool TrackCanRoll(CellModel? cell)
    {
        if (cell is null || ticketCount <= 0 || cell.isShaft || cell.HasObstacle)
            return false;
        if (cell.element is { type: ElementType.TrainStation })
        {
            win = true;
            return false;
        }
        return cell.element is null or { isRanged: false, isMovable: true };
    }

    /// <summary>Moves the train on by one cell. Where it can't move, it loses all tickets that are left.</summary>
    public bool MoveTrainFordwardOneCell()
    {
        foreach (var cell in trainCarriagesCells)
            AddLockedCell(cell);
        var ahead = NextTrack(GetTrainHeadCell()!);
        if (!TrackCanRoll(ahead))
        {
            ticketCount = 0;
            return false;
        }
        AddLockedCell(ahead!);
        var target = ahead;
        foreach (var cell in trainCarriagesCells)
        {
            Engine.Instance.SwapCell(cell, target, withCover: true);
            target = cell;
        }
        trainCarriagesCells.AddFirst(ahead!);
        trainCarriagesCells.RemoveLast();
        ticketCount--;
        return true;
    }

    /// <summary>Closes a cell until the roll is over, so that nothing falls in or out.</summary>
    public void AddLockedCell(CellModel cell)
    {
        if (!lockedCells.Add(cell))
            return;
        cell.AddOneDropLocker();
        cell.AddOneRecieveLocker();
    }

    public void ClearLockedCells()
    {
        foreach (var cell in lockedCells)
        {
            cell.RemoveOneRecieveLocker();
            cell.RemoveOneDropLocker();
            cell.ResetCellReceiveModeOnStable();
        }
        lockedCells.Clear();
    }

    /// <summary>
    /// How many cells a carriage still has to go from where the roll has ended into the station. Where the road comes from below, the door is a
    /// little higher.
    /// </summary>
    public float WayIntoStation(ElementModel carriage) => carriage.subType + (trainTracks.Last!.Value.element is { subType: 4 } ? 0.24f : 0);

    /// <summary>Takes one carriage off the board. The head counts for the whole train.</summary>
    public void Collect(ElementModel carriage)
    {
        var engine = Engine.Instance;
        var view = engine.currGridView?.GetElement(carriage) as ElementTrainCarriage;
        if (engine.grid.GetCellAt(carriage.position) is { } cell && cell.element == carriage)
            engine.Hit(cell, ElimSource.None, closed: win ? 0 : SpoonReceiveDelay);
        if (carriage.subType == 1)
        {
            collected = true;
            LevelController.Current?.level.Collect(
                (int)ElementType.TrainCarriage, ElementColor.None, target => view?.ShowCollectAnim(target) == true);
        }
        view?.Leave();
    }

    /// <summary>
    /// Takes the whole train off the board when the hammer or a mower strikes it: at its head, or at a carriage that stands on ice. False elsewhere.
    /// </summary>
    public bool TakeAll(ElementModel struck)
    {
        if (!trainCarriages.Contains(struck) || (struck != GetTrainHead() && Engine.Instance.grid.GetCellAt(struck.position) is not { HasAddition: true }))
            return false;
        foreach (var carriage in trainCarriages)
            Collect(carriage);
        return true;
    }

    /// <summary>Joins the unbroken row of carriages at the beginning of the road to a train, and numbers them from the head.</summary>
    void InitCarriages()
    {
        foreach (var cell in trainTracks)
        {
            if (cell.element is not { type: ElementType.TrainCarriage } carriage)
                break;
            trainCarriagesCells.AddFirst(cell);
            trainCarriages.AddFirst(carriage);
        }
        var number = 1;
        foreach (var carriage in trainCarriages)
            carriage.subType = number++;
    }
}
