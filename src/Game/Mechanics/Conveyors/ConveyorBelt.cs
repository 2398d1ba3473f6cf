namespace Tolmira;

/// <summary>A closed loop of conveyor cells, in the order of travel.</summary>
public class ConveyorBelt
{
    public readonly List<CellModel> conveyorCells = [];

    public bool isActive { get; private set; } = true;

    /// <summary>Lets the belt run while at least one of its cells is in play.</summary>
    public void RefreshActive(GridModel board)
    {
        if (conveyorCells.Count > 0)
            isActive = conveyorCells.Exists(board.IsActiveCell);
    }
}
