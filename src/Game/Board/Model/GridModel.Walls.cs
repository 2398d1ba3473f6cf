using System.Numerics;

namespace Tolmira;

/// <summary>
/// The walls of a board, by the doubled coordinates of the point halfway between two cells: the one above (r, c) stands
/// at (2r + 1, 2c), the one to its right at (2r, 2c + 1), and those on the outer edge follow the same rule.
/// </summary>
public partial class GridModel
{
    public Dictionary<int, Dictionary<int, BorderModel>> borders { get; set; } = [];

    public BorderModel? GetBorder(int row, int col, Direction direction) => direction switch
    {
        Direction.Up => GetBorder(2 * row + 1, 2 * col),
        Direction.Down => GetBorder(2 * row - 1, 2 * col),
        Direction.Left => GetBorder(2 * row, 2 * col - 1),
        Direction.Right => GetBorder(2 * row, 2 * col + 1),
        _ => null,
    };

    public BorderModel? GetBorder(int key1, int key2) =>
        borders.TryGetValue(key1, out var line) ? line.GetValueOrDefault(key2) : null;

    /// <summary>Puts up a wall; true when it takes the place of another.</summary>
    public bool SetBorder(int key1, int key2, BorderModel border)
    {
        if (!borders.TryGetValue(key1, out var line))
            borders[key1] = line = [];
        var replaces = line.ContainsKey(key2);
        line[key2] = border;
        return replaces;
    }

    /// <summary>Takes a wall down; false when there was none.</summary>
    public bool RemoveBorder(int key1, int key2)
    {
        if (!borders.TryGetValue(key1, out var line) || !line.Remove(key2))
            return false;
        if (line.Count == 0)
            borders.Remove(key1);
        return true;
    }

    /// <summary>The walls within a rectangle of cells, and those on its outline when asked for.</summary>
    public List<BorderModel> GetRectBorders(int minRow, int maxRow, int minCol, int maxCol, bool hasOutSide)
    {
        var found = new List<BorderModel>();
        var edge = hasOutSide ? 1 : -1;
        for (var row = minRow; row <= maxRow; row++)
            for (var key = 2 * minCol - edge; key <= 2 * maxCol + edge; key += 2)
                Take(2 * row, key);
        for (var col = minCol; col <= maxCol; col++)
            for (var key = 2 * minRow - edge; key <= 2 * maxRow + edge; key += 2)
                Take(key, 2 * col);
        return found;

        void Take(int key1, int key2)
        {
            if (GetBorder(key1, key2) is { } border)
                found.Add(border);
        }
    }

    /// <summary>The walls of the smallest rectangle that holds all of the cells; none for a single cell.</summary>
    public List<BorderModel> GetRectBorders(IReadOnlyList<CellModel>? cells, bool hasOutSide) =>
        cells is not { Count: >= 2 }
            ? []
            : GetRectBorders(cells.Min(cell => cell.row), cells.Max(cell => cell.row), cells.Min(cell => cell.col), cells.Max(cell => cell.col), hasOutSide);

    /// <summary>
    /// Whether walls stop a step of so many rows and columns. A diagonal step has two ways round the corner and is
    /// stopped only when both are.
    /// </summary>
    public bool IsBorderBlock(int baseRow, int baseCol, int row, int col)
    {
        var upright = Math.Abs(row) == 1;
        var sideways = Math.Abs(col) == 1;
        var rowWall = upright && HasWall(2 * baseRow + row, 2 * baseCol);
        var colWall = sideways && HasWall(2 * baseRow, 2 * baseCol + col);
        if (!upright || !sideways)
            return rowWall || colWall;
        return (rowWall || HasWall(2 * (baseRow + row), 2 * baseCol + col))
            && (colWall || HasWall(2 * baseRow + row, 2 * (baseCol + col)));
    }

    public bool IsBorderBlock(int baseRow, int baseCol, Direction direction) =>
        IsBorderBlock(baseRow, baseCol, DirectionUtil.dirToV2(direction));

    public bool IsBorderBlock(CellModel? baseCell, int row, int col) => baseCell != null && IsBorderBlock(baseCell.row, baseCell.col, row, col);

    /// <summary>Whether a wall stops a step from the cell along its flow, or against it when <paramref name="dir"/> is false.</summary>
    public bool IsBorderBlock(CellModel? baseCell, bool dir) =>
        baseCell != null && IsBorderBlock(baseCell.row, baseCell.col, dir ? baseCell.direction : -baseCell.direction);

    /// <summary>Whether a wall stops the step between two cells; through a teleporter, one ahead of the entrance or behind the exit does.</summary>
    public bool IsBorderBlock(CellModel? cell1, CellModel? cell2)
    {
        if (cell1 == null || cell2 == null)
            return false;
        if (TwoCellLinkedByPortal(cell1, cell2))
            return IsBorderBlock(cell1, cell1.isInTeleporter) || IsBorderBlock(cell2, cell2.isInTeleporter);
        return IsBorderBlock(cell1, cell2.row - cell1.row, cell2.col - cell1.col);
    }

    public bool TwoCellLinkedByPortal(CellModel? cell1, CellModel? cell2) =>
        cell2 != null && GetPortalByCell(cell1) is { } portal && (cell1 == portal.teleIn ? portal.teleOut : portal.teleIn) == cell2;

    bool IsBorderBlock(int baseRow, int baseCol, Vector2 step) => IsBorderBlock(baseRow, baseCol, (int)step.Y, (int)step.X);

    bool HasWall(int key1, int key2) => GetBorder(key1, key2) != null;

    /// <summary>Puts up the board's walls, each from a copy of its record: broken ones must stand again at the next play.</summary>
    void InitBorders()
    {
        borders = [];
        foreach (var (key1, line) in conf.borders)
            foreach (var (key2, wall) in line)
                SetBorder(key1, key2, new(key1, key2, wall.Copy()));
    }
}
