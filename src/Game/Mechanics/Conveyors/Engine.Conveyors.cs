namespace Tolmira;

/// <summary>After a swap each belt moves on by a cell.</summary>
public partial class Engine
{
    bool ConveyorsRun()
    {
        var belts = grid.conveyorBelts?.FindAll(static belt => belt.isActive && !belt.conveyorCells.Exists(static cell => cell.isBlockConveyor)) ?? [];
        if (belts.Count == 0)
            return false;
        Begin(new ConveyorMoveCmd(belts), ConveyorMoveCmd.CONVEYOR_MOVE_START_DELAY);
        return true;
    }
}
