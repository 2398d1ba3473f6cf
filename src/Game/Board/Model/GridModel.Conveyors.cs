namespace Tolmira;

/// <summary>The conveyor belts of a board: closed loops of conveyor cells.</summary>
public partial class GridModel
{
    const int LongestBelt = 1000;

    /// <summary>The board's conveyor belts; null on a board without any.</summary>
    public List<ConveyorBelt>? conveyorBelts { get; set; }

    /// <summary>The teleporters of conveyor belts, by their id; those of falling pieces are in <see cref="portals"/>.</summary>
    public Dictionary<int, Portal> conveyPortals { get; } = [];

    public void InitConveyorBelts()
    {
        foreach (var row in cells)
            foreach (var cell in row)
            {
                if (cell is not { available: true, conveyor: { } conveyor })
                    continue;
                if (conveyor.id == -1)
                    (conveyorBelts ??= []).Add(CreateConveyorBeltFrom(cell, conveyorBelts.Count));
                if (conveyor.HasTele)
                {
                    var side = conveyor.isTeleIn ? conveyor.outDirection : -conveyor.inDirection;
                    if (CellModel.VerifyHasConveyor(GetCellByDirection(cell.row, cell.col, side)))
                        conveyor.lowered = true;
                }
            }
        RefreshConveyorBelts();
    }

    /// <summary>Makes a belt by following its conveyors back to the first one. An open belt ends where no conveyor goes on, and is logged.</summary>
    public ConveyorBelt CreateConveyorBeltFrom(CellModel starter, int id)
    {
        var belt = new ConveyorBelt();
        var cell = starter;
        do
        {
            cell.conveyor!.id = id;
            belt.conveyorCells.Add(cell);
            if (belt.conveyorCells.Count > LongestBelt)
                throw new RecordException("infinite loop in creating conveyorBelt " + starter.pos);
            if (GetNextConveyorCell(cell) is not { conveyor: not null } next)
            {
                TolmiraDebug.LogError($"The conveyor belt that starts at {starter.pos} ends open at {cell.pos}");
                break;
            }
            cell = next;
        }
        while (cell != starter);
        if (belt.conveyorCells.Count == 1)
            TolmiraDebug.LogError("Wrong conveyor belt at " + starter.pos);
        return belt;
    }

    public CellModel? GetNextConveyorCell(CellModel cell) => cell.conveyor switch
    {
        null => null,
        { isTeleIn: true } entrance => GetConveyPortalByTeleId(entrance.teleInId).teleOut,
        var conveyor => GetCellByDirection(cell.row, cell.col, conveyor.outDirection),
    };

    public void RefreshConveyorBelts() => conveyorBelts?.ForEach(belt => belt.RefreshActive(this));

    public void OnCameraMoveFinished()
    {
        RefreshConveyorBelts();
        if (hasWater)
            UpdateWater();
    }

    public void InitConveyorPortal(CellModel cell)
    {
        if (cell.conveyor is { isTeleIn: true } entrance)
            GetConveyPortalByTeleId(entrance.teleInId).teleIn = cell;
        if (cell.conveyor is { isTeleOut: true } exit)
            GetConveyPortalByTeleId(exit.teleOutId).teleOut = cell;
    }

    public Portal GetConveyPortalByTeleId(int id)
    {
        if (!conveyPortals.TryGetValue(id, out var portal))
            conveyPortals[id] = portal = new(id);
        return portal;
    }
}
