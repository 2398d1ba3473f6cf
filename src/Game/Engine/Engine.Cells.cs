namespace Tolmira;

/// <summary>Finding cells of the board, and putting one piece in the place of another.</summary>
public partial class Engine
{
    // Pieces to be born where another one is eliminated.
    readonly Dictionary<ElementModel, ElementModel> delayBornElems = [];
    int scoreCount;

    /// <summary>
    /// Active cells that pass the filter, from the top row down; null when there are none. Those that a running lesson uses are left out.
    /// </summary>
    public CellModel[]? GetActiveCells(GridModel grid, CellFilter? filter, bool randomOrder, int amount)
    {
        var taken = TutorialManager.Instance?.CtrlList;
        return Choose([.. grid.ActiveCells().Where(IsWanted)], randomOrder, amount);

        bool IsWanted(CellModel cell) => (filter is null || filter(cell)) && taken?.Exists(other => other.pos == cell.pos) != true;
    }

    /// <summary>
    /// Active cells with a piece of a kind and colour, from the top row down; null when there are none. The colour None stands for all.
    /// </summary>
    public CellModel[]? GetActiveCells(
        GridModel grid, ElementType type, ElementColor color = ElementColor.None, bool randomOrder = false, int amount = int.MaxValue) =>
        Choose([.. grid.ActiveCells().Where(cell => IsOf(cell.element, type, color))], randomOrder, amount);

    /// <summary>The pieces of a kind that have counted down, from the lowest row up.</summary>
    public List<CellModel> GetWaitingTriggerCells(ElementType elementType) =>
        FindCells(cell => cell.element is { isReadyToTrigger: true } element && element.type == elementType);

    /// <summary>All active cells that pass the filter, from the lowest row up; the queries for targets go from the top down.</summary>
    List<CellModel> FindCells(Predicate<CellModel> filter)
    {
        List<CellModel> found = [];
        var range = grid.activeRange;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (grid.GetActiveCellAt(row, col) is { } cell && filter(cell))
                    found.Add(cell);
        return found;
    }

    /// <summary>The pieces of a kind and colour that are shown outside the board's active range; the colour None stands for all.</summary>
    public ElementModel[]? GetUnActiveCells(
        GridModel grid, ElementType type, ElementColor color = ElementColor.None, bool randomOrder = false, int amount = int.MaxValue)
    {
        var outside = grid.AllCells().Where(cell => !grid.IsActiveCell(cell)).Select(static cell => cell.element).OfType<ElementModel>().Distinct();
        return Choose([.. outside.Where(piece => IsOf(piece, type, color) && currGridView?.GetElement(piece) is not null)], randomOrder, amount);
    }

    static bool IsOf(ElementModel? element, ElementType type, ElementColor color) =>
        element is not null && element.type == type && (color == ElementColor.None || element.color == color);

    static T[]? Choose<T>(List<T> found, bool randomOrder, int amount)
    {
        if (randomOrder)
            found.RandomShuffle();
        var count = Math.Min(amount, found.Count);
        return count > 0 ? found.GetRange(0, count).ToArray() : null;
    }

    /// <summary>The active cells of a square, row by row from below.</summary>
    /// <param name="distance">How many cells the square reaches from its middle to each side.</param>
    /// <param name="amount">So many of the cells at most, by chance; 0 for all of them.</param>
    /// <param name="cornerSize">Cells fewer steps than this from a corner are left out, unless <paramref name="includeCorner"/> is true.</param>
    public List<CellModel> GetAdjacentCells(
        int row, int col, int distance, int amount = 0, CellFilter? filter = null, bool includeSelf = false, bool includeCorner = false, int cornerSize = 1)
    {
        List<CellModel> cells = [];
        for (var up = -distance; up <= distance; up++)
            for (var right = -distance; right <= distance; right++)
            {
                if ((up == 0 && right == 0 && !includeSelf) || (!includeCorner && Math.Abs(up) + Math.Abs(right) > 2 * distance - cornerSize))
                    continue;
                if (grid.GetActiveCellAt(row + up, col + right) is { } cell && filter?.Invoke(cell) != false)
                    cells.Add(cell);
            }
        if (amount > 0 && amount < cells.Count)
        {
            cells.RandomShuffle();
            cells.RemoveRange(amount, cells.Count - amount);
        }
        return cells;
    }

    /// <summary>The first of the cells that has jam, from which a hit spreads it; null when none has any.</summary>
    public CellModel? hasJamInCellArrays(IReadOnlyList<CellModel?>? cells)
    {
        for (var i = 0; i < cells?.Count; i++)
            if (cells[i] is { hasJam: true } cell)
                return cell;
        return null;
    }

    /// <summary>Puts the second cell's piece, what covers it, or both into the first cell as well; the caller then clears the second.</summary>
    public void ReplaceCell(CellModel? cell1, CellModel? cell2, bool withCover = true, bool withPiece = true)
    {
        if (cell1 is null || cell2 is null)
            return;
        if (withCover)
        {
            cell1.obstacle = cell2.obstacle;
            cell1.obstacle?.SetPosition(cell1.row, cell1.col);
        }
        if (withPiece)
        {
            cell1.element = cell2.element;
            cell1.element?.SetPosition(cell1.row, cell1.col);
        }
    }

    public void ReplaceCellElement(CellModel cell, ElementModel element)
    {
        cell.element = element;
        element.SetPosition(cell.row, cell.col);
    }

    /// <summary>Puts a new piece in the place of an old one; a falling one goes on falling.</summary>
    public void ReplaceElement(ElementModel oldElem, ElementModel newElem, bool destoryOld, bool createNew)
    {
        newElem.isMoving = oldElem.isMoving;
        newElem.elimLocker = oldElem.elimLocker;
        newElem.SwapMinPosWeights(oldElem);
        newElem.SetPosition(oldElem.row, oldElem.col);
        // A piece that is still behind its generator may stand over the cell of another.
        if (grid.GetCellAt(oldElem.position) is { } cell && (!oldElem.isMoving || cell.element == oldElem))
            cell.element = newElem;
        oldElem.alternateElement = newElem;
        if (oldElem.isMoving)
            newElem.moveInfo.Clone(oldElem.moveInfo);

        if (currGridView is not { } board)
            return;
        if (destoryOld)
            board.DestroyItem(board.GetElement(oldElem));
        if (createNew)
            board.AddItem(AssetUtility.CreateElement(newElem, !grid.activeRange.Contains(newElem.range)));
    }

    /// <summary>Has a command replace a piece, after a delay and with an effect.</summary>
    public void ReplaceElementWithEffect(ElementModel rawElement, ElementModel newElement, float animTime, float delayStart) =>
        Begin(new JammingTimeCmd(rawElement, newElement, animTime, JammingTimeCmd.Source.Undefined), delayStart);

    /// <summary>Turns one of the board's plain pieces, drawn at random, into a gift.</summary>
    public void GiftComplex()
    {
        if (_level is not { } level)
            return;
        List<CellModel> plain = [.. level.currentGrid.ActiveCells().Where(cell => cell.element is { IsJellyOrMarkedJelly: true })];
        if (plain.Count == 0 || level.GenerateGiftElement() is not { } gift)
            return;
        ReplaceElement(plain[Chance.Int(0, plain.Count)].element!, gift, true, true);
        currGridView?.GetElement(gift)?.ShowBombAnim();
    }

    public void AddDelayBornElement(ElementModel elimElement, ElementModel bornElement) => delayBornElems[elimElement] = bornElement;

    /// <summary>The piece that is to appear where the given one goes, or null. It is handed out only once.</summary>
    public ElementModel? GetDelayBornElement(ElementModel element) => delayBornElems.Remove(element, out var born) ? born : null;

    public void AddScore(int score)
    {
        if (score <= 0)
            return;
        scoreCount += score;
        LevelTopBar.Current?.AddScore(score);
    }

    /// <summary>Logs pieces whose own place is not that of their cell; a large one is logged for all its cells but the first.</summary>
    public void PrintCellsWithBadElem()
    {
        var lines = string.Join('\n', grid.AllCells()
            .Where(cell => cell.element is { } element && element.position != cell.pos)
            .Select(cell => $"-> Cell({cell.row}, {cell.col}) with bad elem({cell.element!.row}, {cell.element.col})"));
        if (lines != "")
            TolmiraDebug.LogWarning(lines);
    }
}
