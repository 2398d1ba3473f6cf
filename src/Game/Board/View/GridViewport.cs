using System.Numerics;

namespace Tolmira;

/// <summary>The part of the boards that the camera shows, in cells. Between two points of the track it cuts through cells.</summary>
public class GridViewport
{
    /// <summary>A view over all boards of the level being played, from their lower left corner.</summary>
    public GridViewport(GridSize size)
    {
        foreach (var board in Boards)
            Cover(board);
        this.size = size;
        SetOffset(0, 0);
    }

    public GridViewport(GridModel grid, GridSize size, float offsetX, float offsetY, int cameraRowCount, int cameraColCount)
    {
        Cover(grid);
        this.size = size;
        SetOffset(offsetX, offsetY, cameraRowCount, cameraColCount);
    }

    /// <summary>The size of all boards that the view can show, from cell (0, 0) to the last cell.</summary>
    public GridSize totalSize { get; private set; } = new(1, 1);

    public GridSize size { get; }

    /// <summary>The column of the view's lower left cell, a fraction when the view cuts through cells; <see cref="offsetY"/> is the row.</summary>
    public float offsetX { get; private set; }
    public float offsetY { get; private set; }

    public float centerX { get; private set; }
    public float centerY { get; private set; }

    /// <summary>The first cell in view, cut ones included; <see cref="end"/> is the one past the last.</summary>
    public GridPosition start { get; private set; }
    public GridPosition end { get; private set; }

    static List<GridModel> Boards => LevelController.Current?.level.grids ?? [];

    public void SetOffset(float offsetX, float offsetY)
    {
        var board = LevelController.Current?.level.currentGrid;
        SetOffset(offsetX, offsetY, board?.cameraRowCount ?? size.rowSpan, board?.cameraColCount ?? size.colSpan);
    }

    public void SetOffset(float offsetX, float offsetY, int cameraRowCount, int cameraColCount)
    {
        // Hundredths, or a camera that has arrived would still show a sliver of the next row.
        this.offsetX = MathF.Round(offsetX * 100) / 100;
        this.offsetY = MathF.Round(offsetY * 100) / 100;
        centerX = this.offsetX + cameraColCount * 0.5f - 0.5f;
        centerY = this.offsetY + cameraRowCount * 0.5f - 0.5f;
        start = new((int)MathF.Floor(this.offsetY), (int)MathF.Floor(this.offsetX));
        end = new((int)MathF.Ceiling(this.offsetY) + size.rowSpan, (int)MathF.Ceiling(this.offsetX) + size.colSpan);
    }

    internal bool IsIn(GridRange range) => IsIn(range.minRow, range.minCol) && IsIn(range.maxRow, range.maxCol);

    public bool IsIn(int row, int col) => row >= start.row && row < end.row && col >= start.col && col < end.col;

    /// <summary>Whether a board has a cell at the place, and the player sees it.</summary>
    public bool IsCellValid(int row, int col)
    {
        if (!IsIn(row, col))
            return false;
        foreach (var board in Boards)
            if (board.GetCellAt(row, col) is { isShaft: false })
                return true;
        return false;
    }

    /// <summary>Whether the cell next to a place, one step in a direction, is in view.</summary>
    public bool IsIn(int row, int col, Vector2 dir) => IsIn(row + (int)dir.Y, col + (int)dir.X);

    /// <summary>Whether the player sees what lies next to a cell in a direction; for a diagonal, the cells on both sides of it.</summary>
    public bool IsVisableAt(int row, int col, Vector2 dir) =>
        IsIn(row, col) && IsIn(row, col, dir) && Boards.Exists(board => board.IsVisibleAt(row, col, dir));

    /// <summary>Whether the player sees the cells on both sides of any diagonal.</summary>
    public bool HasVisableAngle(int row, int col) => Array.Exists(DirectionUtil.diagonals, diagonal => IsVisableAt(row, col, diagonal));

    void Cover(GridModel board) =>
        totalSize = new(Math.Max(totalSize.rowSpan, board.range.maxRow + 1), Math.Max(totalSize.colSpan, board.range.maxCol + 1));
}
