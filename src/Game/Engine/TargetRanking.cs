namespace Tolmira;

/// <summary>Rates the cells that a clover or a candelabra could strike. What nothing is heading for yet comes first.</summary>
public class TargetRanking
{
    const int UntouchedCellBonus = 2000;

    readonly List<TargetFinder> _finders;
    readonly Dictionary<CellModel, int> _markedCells;
    readonly CellModel? _sourceCell;

    /// <param name="sourceCell">Where the asking piece stands; a candelabra doesn't say.</param>
    public TargetRanking(List<TargetFinder> finders, Dictionary<CellModel, int> markedCells, CellModel? sourceCell)
    {
        (_finders, _markedCells, _sourceCell) = (finders, markedCells, sourceCell);
        foreach (var finder in finders)
            finder.Setup();
    }

    /// <summary>The first finder that wants the cell decides.</summary>
    public int GetPriority(CellModel cell)
    {
        var bonus = _markedCells.ContainsKey(cell) ? 0 : UntouchedCellBonus;
        foreach (var finder in _finders)
            if (finder.GetCellPriority(cell, _sourceCell) is > 0 and var priority)
                return bonus + priority;
        return bonus;
    }

    /// <summary>Something sets off for the cell.</summary>
    public static void Mark(Dictionary<CellModel, int> markedCells, CellModel cell) =>
        markedCells[cell] = markedCells.GetValueOrDefault(cell) + 1;

    public static void Unmark(Dictionary<CellModel, int> markedCells, CellModel cell)
    {
        var left = markedCells.GetValueOrDefault(cell) - 1;
        if (left > 0)
            markedCells[cell] = left;
        else
            markedCells.Remove(cell);
    }
}
