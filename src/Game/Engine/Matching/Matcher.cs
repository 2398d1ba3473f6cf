using System.Numerics;

namespace Tolmira;

/// <summary>
/// Says what a match is: a line of three to five pieces of one colour, a square of four, or several of them through one cell. Swaps, hints and
/// cascades ask it thousands of times a level, so a cell without a match costs no memory.
/// </summary>
public partial class Matcher
{
    const int MIN_MATCH_COUNT = 3, SPECIAL_MATCH_COUNT = 4, MAX_MATCH_COUNT = 5;

    static readonly (int row, int col)[] DiagonalSteps = [(1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly List<MatchModel> shapes = [];
    readonly List<CellModel> elimCells = [];

    /// <summary>The match in which a cell takes part, or none.</summary>
    /// <param name="targetPos">Where a special piece should land; with an invalid position the way the pieces fall decides.</param>
    public MatchInfo? GetMatchAt(GridModel grid, CellModel? cell, GridPosition targetPos)
    {
        if (!GetMatchModelAt(grid, cell, shapes))
            return null;
        shapes.Sort(static (a, b) => a.count != b.count ? b.count - a.count : a.type - b.type);

        int patternId = 0, hCount = 0, vCount = 0, fCount = 0;
        Vector2 fallDirection = default;
        var shared = shapes[0].range;
        elimCells.Clear();
        foreach (var shape in shapes)
        {
            patternId += (int)shape.type;
            switch (shape.type)
            {
                case MatchType.Horizontal: hCount = shape.count; break;
                case MatchType.Vertical: vCount = shape.count; break;
                default: fCount = shape.count; break;
            }
            shared = shared.intersection(shape.range);
            CollectElimCells(grid, shape.range, shared, ref fallDirection);
        }
        if (fCount > 0 && elimCells.Count == 5 && TryFindExtraElimCellForFiveSquareMatches(grid, elimCells) is { } sixth)
            elimCells.Add(sixth);

        if (elimCells.Count < SPECIAL_MATCH_COUNT)
            return PlainMatch();
        if (targetPos == GridPosition.invalid)
            targetPos = CalculateTargetPosition(fallDirection, shared);
        var complexCell = grid.GetCellAt(targetPos);
        CheckPosToFormComplex(elimCells, ref targetPos);
        if (targetPos == GridPosition.invalid)
            return PlainMatch();

        var complex = FormComplex(patternId, hCount, vCount, fCount, elimCells.Count, cell!.element!.color);
        if (complex is null)
            return GameConfig.JOV_TYPE == 0 ? null : PlainMatch();
        complex.position = targetPos;
        return new MatchInfo([.. elimCells], complex, complexCell, grid.GetCellAt(targetPos));
    }

    MatchInfo PlainMatch() => new([.. elimCells], null, null, null);

    void CollectElimCells(GridModel grid, GridRange range, GridRange shared, ref Vector2 fallDirection)
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
        {
            for (var col = range.minCol; col <= range.maxCol; col++)
            {
                var cell = grid.GetCellAt(row, col)!;
                if (fallDirection == default && row == shared.minRow && col == shared.minCol)
                    fallDirection = cell.direction;
                if (!elimCells.Contains(cell))
                    elimCells.Add(cell);
            }
        }
    }

    /// <summary>Gathers the lines and squares through a cell; false when there is none.</summary>
    public bool GetMatchModelAt(GridModel grid, CellModel? cell, List<MatchModel> result)
    {
        result.Clear();
        if (cell is null || !IsCellValidForMatch(cell))
            return false;
        var color = cell.showedColor;
        var row = GetMatchCellsAt(grid, cell, color, MatchType.Horizontal);
        var column = GetMatchCellsAt(grid, cell, color, MatchType.Vertical);
        int hCount = row.colSpan, vCount = column.rowSpan;

        // A line of five leaves no room for a line that crosses it.
        var patternId = 0;
        if (hCount >= MIN_MATCH_COUNT && vCount < MAX_MATCH_COUNT)
        {
            result.Add(new(MatchType.Horizontal, row));
            patternId += (int)MatchType.Horizontal;
        }
        if (vCount >= MIN_MATCH_COUNT && hCount < MAX_MATCH_COUNT)
        {
            result.Add(new(MatchType.Vertical, column));
            patternId += (int)MatchType.Vertical;
        }
        if (hCount >= 2 && vCount >= 2 && CanMatchFourSquare(patternId, hCount, vCount))
            AddSquares(grid, cell, color, result);
        return result.Count > 0;
    }

    void AddSquares(GridModel grid, CellModel cell, ElementColor color, List<MatchModel> result)
    {
        foreach ((var rowStep, var colStep) in DiagonalSteps)
        {
            if (Joins(grid, cell.row + rowStep, cell.col + colStep, color)
                && Joins(grid, cell.row + rowStep, cell.col, color)
                && Joins(grid, cell.row, cell.col + colStep, color))
            {
                result.Add(new(MatchType.Foursquare, GridRange.Get(cell.pos, cell.pos.Add(rowStep, colStep))));
            }
        }
    }

    /// <summary>
    /// The line of one colour through a cell, the cell alone when no neighbour joins. It grows by one step on each side in turn
    /// and stops at five, so of a longer line the cells nearest to the given one are taken.
    /// </summary>
    public GridRange GetMatchCellsAt(GridModel grid, CellModel cell, ElementColor color, MatchType type)
    {
        (var rowStep, var colStep) = type == MatchType.Vertical ? (1, 0) : (0, 1);
        int before = 0, after = 0;
        bool growsBefore = true, growsAfter = true;
        for (var i = 1; (growsBefore || growsAfter) && before + after + 1 < MAX_MATCH_COUNT; i++)
        {
            if (growsBefore && (growsBefore = Joins(grid, cell.row - i * rowStep, cell.col - i * colStep, color)))
                before++;
            if (growsAfter && (growsAfter = Joins(grid, cell.row + i * rowStep, cell.col + i * colStep, color)))
                after++;
        }
        var length = before + after;
        return new GridRange(cell.row - before * rowStep, cell.col - before * colStep, 1 + length * rowStep, 1 + length * colStep);
    }

    bool Joins(GridModel grid, int row, int col, ElementColor color) =>
        color != ElementColor.None && grid.GetActiveCellAt(row, col) is { } cell && cell.showedColor == color && IsCellValidForMatch(cell);

    /// <summary>Whether a cell may be part of a match at all. Unlike the search after a fall it takes moving pieces too.</summary>
    public bool IsCellValidForMatch(CellModel cell) =>
        (takenCells.Count == 0 || !takenCells.Contains(cell)) && cell.available && cell.isElimByMatch;

    public static bool CanMatchFourSquare(int patternId, int hCount, int vCount) =>
        patternId != (int)(MatchType.Horizontal | MatchType.Vertical)
        && hCount < SPECIAL_MATCH_COUNT && vCount < SPECIAL_MATCH_COUNT && GameConfig.MATCH_FOURSQUARE;
}
