namespace Tolmira;

/// <summary>Questions about the pieces of a whole board.</summary>
public partial class GridModel
{
    /// <summary>Whether a tap could still set off a piece in the part of the board that the camera shows.</summary>
    public bool HasAnyTriggerableElement => ActiveCells().Any(CanBeSetOff);

    /// <summary>The cells with bombs, the strongest first.</summary>
    public List<CellModel> GetSortedBombs() =>
        [.. ActiveCells().Where(static cell => cell.element is { isBomb: true }).OrderByDescending(static cell => cell.weight)];

    /// <summary>The cell with the strongest bomb that a tap sets off; null when there is none.</summary>
    public CellModel? BombToTap => GetSortedBombs().Find(CanBeSetOff);

    static bool CanBeSetOff(CellModel cell) =>
        GameConfig.JOV_TYPE == 0 && cell.HasTriggerableBomb() && !cell.HasObstacle && cell.Curtain is not { isOpen: false };

    public List<ElementModel> GetAllLittleMushroomModels() =>
        [.. AllCells().Where(cell => cell.element is { isLittleMushroom: true }).Select(cell => cell.element!)];

    /// <summary>The cells in play, the top row first and from left to right.</summary>
    public IEnumerable<CellModel> ActiveCells()
    {
        for (var row = activeRange.maxRow; row >= activeRange.minRow; row--)
            for (var col = activeRange.minCol; col <= activeRange.maxCol; col++)
                if (GetActiveCellAt(row, col) is { } cell)
                    yield return cell;
    }

    public int CountActive(Func<CellModel, bool> filter) => ActiveCells().Count(filter);

    /// <summary>All cells of the board, the bottom row first and from left to right.</summary>
    public IEnumerable<CellModel> AllCells()
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (GetCellAt(row, col) is { } cell)
                    yield return cell;
    }
}
