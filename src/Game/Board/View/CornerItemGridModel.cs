namespace Tolmira;

/// <summary>
/// Which piece belongs on each corner between cells. A corner's code has one bit for each cell around it that takes
/// part: 1 up left, 2 up right, 4 down left, 8 down right. Corner (row, col) is the lower left one of that cell.
/// </summary>
public class CornerItemGridModel(CornerItemChecker checker)
{
    readonly Dictionary<GridPosition, int> codes = [];

    public CornerItemChecker itemChecker { get; } = checker;

    /// <summary>Works out the corners of the range anew, its upper and right edge included.</summary>
    public void Refresh(GridRange range)
    {
        for (var row = range.minRow; row <= range.maxRow + 1; row++)
            for (var col = range.minCol; col <= range.maxCol + 1; col++)
            {
                var code = Bit(1, row, col - 1) | Bit(2, row, col) | Bit(4, row - 1, col - 1) | Bit(8, row - 1, col);
                if (code == 0)
                    codes.Remove(new(row, col));
                else
                    codes[new(row, col)] = code;
            }
    }

    public int GetItemID(GridPosition pos) => codes.GetValueOrDefault(pos);

    /// <summary>Whether a code is that of an outer corner: one cell takes part, or none.</summary>
    internal static bool isIdAngle(int code) => (code & (code - 1)) == 0;

    int Bit(int bit, int row, int col) => itemChecker.VerifyCornerItem(row, col) ? bit : 0;
}
