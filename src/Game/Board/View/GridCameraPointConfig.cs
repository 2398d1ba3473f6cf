using System.Numerics;

namespace Tolmira;

/// <summary>One place where the board camera stands, and the part of the board that is played from there.</summary>
public class GridCameraPointConfig(int predefinedId, int row, int col, int offset, int waterLevelConf)
{
    public readonly int predefinedId = predefinedId, row = row, col = col;

    /// <summary>
    /// The side to which the camera stands half a cell off, as a <see cref="Direction"/> code: a window of even size has its centre between cells.
    /// </summary>
    internal readonly int offset = offset;

    /// <summary>The row of the water's surface, counted from the lowest row that holds cells; −1 for none.</summary>
    public readonly int waterLevelConf = waterLevelConf;

    /// <summary>The camera's place in board units: x is the column, y the row.</summary>
    public readonly Vector2 pos = new Vector2(col, row) + DirectionUtil.intToV2(offset) * 0.5f;

    /// <summary>The point's place in the camera's track, counted from 0.</summary>
    public int index;

    /// <summary>Whether the camera comes to rest at the point during the tour before the level.</summary>
    public bool keyPointStop;

    public GridRange cellRangeBelongToThisPoint;

    /// <summary>The lowest and the highest row of the range that hold cells, and the row of the water's surface now.</summary>
    public int waterMinLevel, waterMaxLevel, waterLevel;

    public void InitRange(GridModel grid)
    {
        var window = new GridRange(
            (int)(pos.Y - grid.cameraRowCount * 0.5f + 0.5f),
            (int)(pos.X - grid.cameraColCount * 0.5f + 0.5f),
            grid.cameraRowCount, grid.cameraColCount);
        cellRangeBelongToThisPoint = window.intersection(grid.range);
    }

    public void InitWaterRange(GridModel grid)
    {
        var range = cellRangeBelongToThisPoint;
        waterMinLevel = range.maxRow;
        waterMaxLevel = range.minRow;
        var lowFound = false;
        var highFound = false;
        for (int low = range.minRow, high = range.maxRow; low <= high && !(lowFound && highFound); low++, high--)
        {
            for (var column = range.minCol; column <= range.maxCol && !(lowFound && highFound); column++)
            {
                if (grid.GetCellAt(low, column) != null)
                {
                    waterMinLevel = Math.Min(waterMinLevel, low);
                    lowFound = true;
                }
                if (grid.GetCellAt(high, column) != null)
                {
                    waterMaxLevel = Math.Max(waterMaxLevel, high);
                    highFound = true;
                }
            }
        }
        if (waterMaxLevel < waterMinLevel || waterMaxLevel - waterMinLevel < waterLevelConf - 2)
            TolmiraDebug.LogError(
                $"[InitWaterRange] erroe waterMaxLevel = {waterMaxLevel}, waterMinLevel = {waterMinLevel}, waterLevelConf = {waterLevelConf}");
    }

    public void RecoverWaterLevel()
    {
        if (waterLevelConf != -1)
            waterLevel = waterLevelConf + waterMinLevel;
    }

    public override bool Equals(object? obj) =>
        obj is GridCameraPointConfig other && DirectionUtil.AreSame(pos, other.pos);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"GridCameraPointConfig:{pos} {row}:{col}";
}
