namespace Tolmira;

/// <summary>Rates the cells that a clover or a candelabra could strike. What nothing is heading for yet comes first.</summary>
public class TargetRanking
{
    const int UntouchedCellBonus = 2000;

    readonly List<TargetFinder> _finders;
    readonly Dictionary<CellModel, int> _markedCells;
    readonly CellModel? _sourceCell;

    /// <param name="sourceCell">The cell of the clover that asks; null for a candelabra.</param>
    public TargetRanking(List<TargetFinder> finders, Dictionary<CellModel, int> markedCells, CellModel? sourceCell)
    {
        (_finders, _markedCells, _sourceCell) = (finders, markedCells, sourceCell);
        foreach (var finder in finders)
            finder.Setup();
    }

    /// <summary>How urgent the cell is as a target; the first finder that wants it decides.</summary>
    public int GetPriority(CellModel cell)
    {
        var bonus = _markedCells.ContainsKey(cell) ? 0 : UntouchedCellBonus;
        foreach (var finder in _finders)
            if (finder.GetCellPriority(cell, _sourceCell) is > 0 and var priority)
                return bonus + priority;
        return bonus;
    }

    /// <summary>Notes that something is on its way to the cell.</summary>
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
