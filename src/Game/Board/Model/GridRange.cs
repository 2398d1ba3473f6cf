namespace Tolmira;

/// <summary>A rectangle of cells; both its corners belong to it.</summary>
public record struct GridRange(int minRow, int minCol, int rowSpan, int colSpan)
{
    /// <summary>The answer of <see cref="intersection"/> for two rectangles that don't overlap. It still contains cell (0, 0).</summary>
    public static readonly GridRange invalid = new(-1, -1, 2, 2);

    /// <summary>False for the answer of <see cref="intersection"/> that there is no overlap.</summary>
    public readonly bool isValid => this != invalid;

    public int maxRow { readonly get => minRow + rowSpan - 1; set => rowSpan = value - minRow + 1; }
    public int maxCol { readonly get => minCol + colSpan - 1; set => colSpan = value - minCol + 1; }

    public static GridRange Get(int minR, int minC, int maxR, int maxC) => new(minR, minC, maxR - minR + 1, maxC - minC + 1);

    internal static GridRange Get(int minR, int minC, GridSize size) => new(minR, minC, size.rowSpan, size.colSpan);

    /// <summary>The smallest range that holds both positions.</summary>
    public static GridRange Get(GridPosition pos1, GridPosition pos2) =>
        Get(Math.Min(pos1.row, pos2.row), Math.Min(pos1.col, pos2.col), Math.Max(pos1.row, pos2.row), Math.Max(pos1.col, pos2.col));

    public readonly bool Contains(int row, int col) => row >= minRow && row <= maxRow && col >= minCol && col <= maxCol;

    public readonly bool Contains(GridPosition pos) => Contains(pos.row, pos.col);

    public readonly bool Contains(GridRange other) =>
        other.minRow >= minRow && other.maxRow <= maxRow && other.minCol >= minCol && other.maxCol <= maxCol;

    public readonly GridRange intersection(GridRange other)
    {
        var overlap = Get(
            Math.Max(minRow, other.minRow), Math.Max(minCol, other.minCol),
            Math.Min(maxRow, other.maxRow), Math.Min(maxCol, other.maxCol));
        return overlap.rowSpan < 1 || overlap.colSpan < 1 ? invalid : overlap;
    }

    public readonly override int GetHashCode() => minRow ^ (rowSpan << 2) ^ (minCol >> 2) ^ (colSpan >> 1);

    public readonly override string ToString() => $"[GridRange:({minRow},{minCol}), ({maxRow},{maxCol})]";
}
