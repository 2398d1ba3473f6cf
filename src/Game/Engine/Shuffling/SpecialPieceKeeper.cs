namespace Tolmira;

/// <summary>Chooses which special pieces go along when the camera leaves a part of the board, and where they reappear.</summary>
public class SpecialPieceKeeper(GridModel grid, UnMatchHandler unmatcher)
{
    /// <summary>Answers where each special piece that goes along has stood, and where it reappears; colour bombs come first, clovers last.</summary>
    public Dictionary<GridPosition, GridPosition> GetKeepDictionary(GridRange fromRange, GridRange toRange)
    {
        Dictionary<GridPosition, GridPosition> kept = [];
        var places = GetReplaceableCells(toRange);
        foreach (var cell in GetSpecialPiecesToKeep(fromRange, toRange, places.Count))
        {
            // Rather a place that may line up a match than no place at all.
            var index = places.FindIndex(place => Fits(cell.element!, place));
            var chosen = places[index >= 0 ? index : places.Count - 1];
            places.Remove(chosen);
            kept[cell.pos] = chosen.pos;
        }
        return kept;
    }

    List<CellModel> GetReplaceableCells(GridRange range)
    {
        List<CellModel> cells = [.. CellsOf(range).Where(cell =>
            cell is { obstacle: null, element.isJelly: true } && unmatcher.graph?.GetNode(cell.row, cell.col) is { ColorLocked: false })];
        IListExtensions.Shuffle(cells);
        return cells;
    }

    // What stays in the picture needs no place of its own.
    List<CellModel> GetSpecialPiecesToKeep(GridRange range, GridRange toRange, int maxPiecesToMove) =>
        [.. CellsOf(range).Where(cell => cell is { obstacle: null, element.isComplex: true } && !toRange.Contains(cell.pos))
            .OrderBy(static cell => GetCellPriority(cell.element!)).Take(maxPiecesToMove)];

    /// <summary>The place of a special piece in the order of choice, the lowest first: every bomb comes before the first clover.</summary>
    public static int GetCellPriority(ElementModel element) => (element.isBomb ? 0 : 10) + (BombType)element.subType switch
    {
        BombType.Color => 0,
        BombType.Square => 1,
        BombType.Horizontal or BombType.Vertical => 2,
        _ => 3,
    };

    bool Fits(ElementModel piece, CellModel place) =>
        piece.isColorBomb || unmatcher.graph!.GetNode(place.row, place.col)!.CanFormColor(piece.color);

    IEnumerable<CellModel> CellsOf(GridRange range)
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (grid.GetCellAt(row, col) is { } cell)
                    yield return cell;
    }
}
