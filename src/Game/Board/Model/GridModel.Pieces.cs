namespace Tolmira;

/// <summary>Questions about the pieces of a whole board.</summary>
public partial class GridModel
{
    /// <summary>Whether a tap could still set something off.</summary>
    public bool HasAnyTriggerableElement =>
        CellsInRange().Any(cell => cell.HasTriggerableBomb() && !cell.HasObstacle && cell.Curtain is not { isOpen: false });

    /// <summary>The cells with bombs, the strongest first.</summary>
    public List<CellModel> GetSortedBombs() =>
        [.. CellsInRange().Where(cell => cell.element is { isBomb: true }).OrderByDescending(cell => cell.element!.subType)];

    public List<ElementModel> GetAllLittleMushroomModels() =>
        [.. CellsInRange().Where(cell => cell.element is { isLittleMushroom: true }).Select(cell => cell.element!)];

    IEnumerable<CellModel> CellsInRange()
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (GetCellAt(row, col) is { } cell)
                    yield return cell;
    }
}
