namespace Tolmira;

/// <summary>Under water pieces rise instead of falling. Each broken pot lets the water sink by a row.</summary>
public partial class Engine
{
    /// <summary>Lowers the water by a row for each broken pot, and answers whether its surface has moved.</summary>
    public bool UpdateWaterLevel()
    {
        var (water, window) = (grid.water, grid.activeRange);
        if (water.WaterOffset == 0)
            return false;
        var level = Math.Clamp(water.CurrentWaterLevel + water.WaterOffset, window.minRow, window.maxRow + 1);
        water.ResetWaterOffset(0);
        if (level == water.CurrentWaterLevel)
            return false;
        water.SetWaterLevel(level);
        grid.UpdateWaterLevel();
        currGridView?.UpdateWaterView();
        return true;
    }
}
