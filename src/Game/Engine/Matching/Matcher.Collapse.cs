namespace Tolmira;

// The matches that lie on a board after pieces have fallen.
public partial class Matcher
{
    struct CellMatchInfo
    {
        public int hMatchCount, vMatchCount, fMatchCount;
        public readonly int matchWeight => hMatchCount + vMatchCount + fMatchCount;
    }

    readonly HashSet<CellModel> takenCells = [];
    readonly List<int> heaviestFirst = [];
    CellMatchInfo[] weights = [];

    /// <summary>
    /// Every match of a range, or none. Cells on a crossing or on a long line are looked at first,
    /// so that they form the larger special piece before a smaller match can take their neighbours.
    /// </summary>
    public List<MatchInfo>? GetCollapseMatchInfos(GridModel grid, GridRange range)
    {
        if (!WeighCells(grid, range))
            return null;
        List<MatchInfo>? matches = null;
        takenCells.Clear();
        foreach (var key in heaviestFirst)
        {
            var index = key & 0xFFFF;
            var cell = grid.GetActiveCellAt(range.minRow + index / range.colSpan, range.minCol + index % range.colSpan);
            if (GetMatchAt(grid, cell, GridPosition.invalid) is not { } match)
                continue;
            takenCells.UnionWith(match.matchCells);
            (matches ??= []).Add(match);
        }
        takenCells.Clear();
        return matches;
    }

    bool WeighCells(GridModel grid, GridRange range)
    {
        var count = range.rowSpan * range.colSpan;
        if (weights.Length < count)
            weights = new CellMatchInfo[count];
        Array.Clear(weights);
        heaviestFirst.Clear();

        var anyMatch = false;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                anyMatch |= grid.GetActiveCellAt(row, col) is { matchable: true } cell && WeighCell(grid, range, cell);
        if (!anyMatch)
            return false;

        // Each cell becomes one number, so that plain sorting puts the heavier ones first, and equal ones in board order.
        for (var i = 0; i < count; i++)
            if (weights[i].matchWeight is > 0 and var weight)
                heaviestFirst.Add((0x7FFF - weight) << 16 | i);
        heaviestFirst.Sort();
        return true;
    }

    bool WeighCell(GridModel grid, GridRange range, CellModel cell)
    {
        var element = cell.element!;
        var index = (cell.row - range.minRow) * range.colSpan + cell.col - range.minCol;
        int hCount = 0, vCount = 0, patternId = 0;
        if (weights[index].hMatchCount == 0 && (hCount = LineFrom(grid, cell, element, 0, 1)) > 0)
        {
            patternId |= (int)MatchType.Horizontal;
            for (var i = 0; i < hCount; i++)
                weights[index + i].hMatchCount = hCount;
        }
        if (weights[index].vMatchCount == 0 && (vCount = LineFrom(grid, cell, element, 1, 0)) > 0)
        {
            patternId |= (int)MatchType.Vertical;
            for (var i = 0; i < vCount; i++)
                weights[index + i * range.colSpan].vMatchCount = vCount;
        }
        var isSquare = weights[index].fMatchCount == 0 && CanMatchFourSquare(patternId, hCount, vCount)
            && Fits(grid, cell, element, 0, 1) && Fits(grid, cell, element, 1, 0) && Fits(grid, cell, element, 1, 1);
        if (isSquare)
        {
            weights[index].fMatchCount = weights[index + 1].fMatchCount = 2;
            weights[index + range.colSpan].fMatchCount = weights[index + range.colSpan + 1].fMatchCount = 2;
        }
        return patternId != 0 || isSquare;
    }

    // The length of the line that begins at a cell; 0 when it is too short for a match.
    static int LineFrom(GridModel grid, CellModel cell, ElementModel element, int rowStep, int colStep)
    {
        var count = 1;
        while (count < MAX_MATCH_COUNT && Fits(grid, cell, element, count * rowStep, count * colStep))
            count++;
        return count >= MIN_MATCH_COUNT ? count : 0;
    }

    static bool Fits(GridModel grid, CellModel cell, ElementModel element, int rowStep, int colStep) =>
        grid.GetActiveCellAt(cell.row + rowStep, cell.col + colStep) is { } other && other.CanMatch(element.color);
}
