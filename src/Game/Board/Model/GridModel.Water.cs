namespace Tolmira;

/// <summary>Water: cells below its level are flooded and flow the other way. No level uses it yet.</summary>
public partial class GridModel
{
    public readonly WaterModel water = new();

    /// <summary>Whether the board has water pots.</summary>
    public bool hasWater { get; private set; }

    /// <summary>Sets the water to the level of the camera point where the player is.</summary>
    public void UpdateWater()
    {
        if (!cameraTargets.TryGetValue(cameraInfo.curCameraTarget, out var point))
            return;
        point.RecoverWaterLevel();
        water.ResetWaterOffset(0);
        water.SetWaterLevel(point.waterLevel);
        UpdateWaterLevel();
    }

    public void UpdateWaterLevel()
    {
        if (!cameraTargets.TryGetValue(cameraInfo.curCameraTarget, out var point))
            return;
        cameraInfo.UpdateWaterLevel(point.index, water.CurrentWaterLevel);
        UpdateCellIsFill(point.predefinedId);
        ResetStreams(point.cellRangeBelongToThisPoint);
    }

    public void UpdateCellIsFill(int cameraPointId)
    {
        var point = cameraTargets[cameraPointId];
        var part = point.cellRangeBelongToThisPoint;
        for (var row = part.minRow; row <= part.maxRow; row++)
            for (var col = part.minCol; col <= part.maxCol; col++)
                if (GetCellAt(row, col) is { } cell)
                {
                    cell.isFill = row < point.waterLevel;
                    cell.direction = cell.isFill ? -cell.rawDirection : cell.rawDirection;
                }
    }
}
