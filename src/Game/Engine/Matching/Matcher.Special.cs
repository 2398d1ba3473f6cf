using System.Numerics;

namespace Tolmira;

// Which special piece a match of four or more cells forms, and where it lands.
public partial class Matcher
{
    static readonly Vector2 Up = new(0, 1), Down = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    /// <summary>The special piece of a shape, or none.</summary>
    /// <param name="patternId">The sum of the kinds of shapes through the cell.</param>
    public static ElementModel? FormComplex(int patternId, int hCount, int vCount, int fCount, int elimateCount, ElementColor color)
    {
        if (GameConfig.JOV_TYPE == 1)
            return null;
        const int row = (int)MatchType.Horizontal, column = (int)MatchType.Vertical, square = (int)MatchType.Foursquare;
        return patternId switch
        {
            // Stripes cut across the line that made them.
            row or row + square => FormFromLine(hCount, fCount, BombType.Vertical, color),
            column or column + square => FormFromLine(vCount, fCount, BombType.Horizontal, color),
            row + column or row + column + square when hCount == MAX_MATCH_COUNT || vCount == MAX_MATCH_COUNT => ElementModel.CreateBomb(BombType.Dye, color),
            row + column or row + column + square when elimateCount >= 5 => ElementModel.CreateBomb(BombType.Cross, ElementColor.None),
            square => ElementModel.CreateBomb(BombType.Square, ElementColor.None),
            _ => null,
        };
    }

    static ElementModel? FormFromLine(int lineCount, int squareCount, BombType stripes, ElementColor color) => lineCount switch
    {
        SPECIAL_MATCH_COUNT => ElementModel.CreateBomb(stripes, ElementColor.None),
        MAX_MATCH_COUNT => ElementModel.CreateBomb(BombType.Color, color),
        _ => squareCount > 0 ? ElementModel.CreateBomb(BombType.Square, ElementColor.None) : null,
    };

    /// <summary>
    /// Where the special piece of a match made by falling pieces should land. Of the cells that all shapes of the match share, it is the furthest
    /// along the fall; across the fall it is any but the last, by chance.
    /// </summary>
    public static GridPosition CalculateTargetPosition(Vector2 direction, GridRange range) => new(
        AlongTheFall(range.minRow, range.rowSpan, towardsStart: direction == Down, towardsEnd: direction == Up),
        AlongTheFall(range.minCol, range.colSpan, towardsStart: direction == Left, towardsEnd: direction == Right));

    static int AlongTheFall(int first, int span, bool towardsStart, bool towardsEnd)
    {
        if (span <= 1 || towardsStart)
            return first;
        return towardsEnd ? first + span - 1 : first + Chance.Int(0, span - 1);
    }

    /// <summary>
    /// Moves the landing to a cell that can take a special piece: the wished one, else the last of the match that can,
    /// else the last that can once its square bomb has gone off. Invalid when no cell can.
    /// </summary>
    public static void CheckPosToFormComplex(List<CellModel> elimCells, ref GridPosition targetPos)
    {
        GridPosition now = GridPosition.invalid, later = GridPosition.invalid;
        foreach (var cell in elimCells)
        {
            if (cell.CanCellFormComplex())
                now = cell.pos;
            if (cell.CanDelayFormComplex())
                later = cell.pos;
            if (now != GridPosition.invalid && now == targetPos)
                break;
        }
        targetPos = now != GridPosition.invalid ? now : later;
    }

    /// <summary>
    /// A line of three and a square that share two cells fill five cells of a block of six. Finds the sixth; null unless it shows the same colour.
    /// </summary>
    CellModel? TryFindExtraElimCellForFiveSquareMatches(GridModel grid, List<CellModel> elimCells)
    {
        int minRow = int.MaxValue, minCol = int.MaxValue, maxRow = int.MinValue, maxCol = int.MinValue;
        foreach (var cell in elimCells)
        {
            minRow = Math.Min(minRow, cell.row);
            maxRow = Math.Max(maxRow, cell.row);
            minCol = Math.Min(minCol, cell.col);
            maxCol = Math.Max(maxCol, cell.col);
        }
        var missing = MissingCorner(elimCells, maxRow, minCol, maxCol) ?? MissingCorner(elimCells, minRow, minCol, maxCol);
        return missing is { } pos
            && grid.GetActiveCellAt(pos.row, pos.col) is { matchable: true } corner
            && corner.showedColor == elimCells[0].showedColor
            && !takenCells.Contains(corner) ? corner : null;
    }

    static GridPosition? MissingCorner(List<CellModel> cells, int row, int minCol, int maxCol)
    {
        bool hasLeft = false, hasRight = false;
        foreach (var cell in cells)
        {
            hasLeft |= cell.row == row && cell.col == minCol;
            hasRight |= cell.row == row && cell.col == maxCol;
        }
        return !hasLeft ? new(row, minCol) : !hasRight ? new(row, maxCol) : null;
    }
}
