namespace Tolmira;

/// <summary>
/// The player's moves: which swaps are valid, what they eliminate, and the tap that sets off a special piece.
/// The same test finds the hints and tells whether a move is left.
/// </summary>
public partial class Engine
{
    /// <summary>The swap of two neighbouring cells, or null when the pieces go back. The board stays as it is.</summary>
    public SwapablePair? TrySwapping(CellModel activeCell, CellModel passiveCell)
    {
        if (grid.IsBorderBlock(activeCell, passiveCell))
            return null;
        var type = SwapablePair.GetSwapType(activeCell, passiveCell);
        switch (type)
        {
            case SwapType.None or SwapType.Dye_Fish:        // a colour bomb and a colourless piece add up to Dye_Fish, too
                return null;
            case SwapType.Normal or SwapType.Square_Normal or SwapType.Striped_Normal or SwapType.Cross_Normal or SwapType.Color:
                break;
            default:
                return new(type, activeCell, passiveCell, null, null);
        }

        SwapCell(activeCell, passiveCell, withCover: true);
        var atPassive = matcher.GetMatchAt(grid, passiveCell, passiveCell.pos);
        var atActive = matcher.GetMatchAt(grid, activeCell, activeCell.pos);
        SwapCell(activeCell, passiveCell, withCover: true);

        // The active cell is the one whose piece makes the first match.
        if (atPassive is not null)
            return new(type, activeCell, passiveCell, atPassive, atActive);
        if (atActive is not null)
            return new(type, passiveCell, activeCell, atActive, null);
        return type == SwapType.Normal ? null : new(type, activeCell, passiveCell, null, null);
    }

    /// <summary>Exchanges the pieces of two cells in the model, what covers them, or both; the caller shows it.</summary>
    public void SwapCell(CellModel? cell1, CellModel? cell2, bool withCover, bool withPiece = true)
    {
        if (cell1 is null || cell2 is null)
            return;
        if (withCover)
        {
            (cell1.obstacle, cell2.obstacle) = (cell2.obstacle, cell1.obstacle);
            cell1.obstacle?.SetPosition(cell1.row, cell1.col);
            cell2.obstacle?.SetPosition(cell2.row, cell2.col);
        }
        if (!withPiece)
            return;
        (cell1.element, cell2.element) = (cell2.element, cell1.element);
        cell1.element?.SetPosition(cell1.row, cell1.col);
        cell2.element?.SetPosition(cell2.row, cell2.col);
        if (cell1.element is not null && cell2.element is not null)
        {
            cell1.element.SwapMinPosWeights(cell2.element);
            return;
        }
        cell1.element?.UpdateMinPosWeight(cell1);
        cell2.element?.UpdateMinPosWeight(cell2);
    }

    /// <summary>Performs a valid swap, and starts its round.</summary>
    public void DoSwapping(SwapablePair pair)
    {
        round.isSwapDoneThisRound = true;
        if (Scene?.levelLog is { } log && CheckIfSwapFailedOperation(pair))
            log.failedOperation++;
        isStable = false;
        SwapCell(pair.activeCell, pair.passiveCell, withCover: true);
        EliminateSwap(pair);
    }

    /// <summary>Whether a swap is of no use: it moves no bomb, forms none, and matches no piece that a target asks for.</summary>
    bool CheckIfSwapFailedOperation(SwapablePair pair) =>
        pair.activeCell.element is { isBomb: false } active && pair.passiveCell.element is { isBomb: false } passive
        && !IsUseful(pair.activeMatchInfo, active) && !IsUseful(pair.passiveMatchInfo, passive);

    bool IsUseful(MatchInfo? match, ElementModel element) =>
        match is { complex.isBomb: true }
        || (match is not null && _level?.GetTargetModelByItem(ItemType.Element, (int)element.type, element.color) is not null);

    // The pieces have changed places: each of the two cells now holds the piece of the other.
    void EliminateSwap(SwapablePair pair)
    {
        CellModel active = pair.activeCell, passive = pair.passiveCell;
        switch (pair.type)
        {
            case SwapType.Normal:
                EliminateMatchesOf(pair);
                break;
            case SwapType.Square_Normal:
                EliminateBombAndNormal(pair, static element => element.isSquareBomb, CreateSquareBlast);
                break;
            case SwapType.Striped_Normal:
                EliminateBombAndNormal(
                    pair, static element => element.isStripedBomb, static bomb => GameConfig.JOV_TYPE == 0 ? new ElimStripedCmd(bomb) : null);
                break;
            case SwapType.Cross_Normal:
                EliminateBombAndNormal(pair, static element => element.isCrossBomb, static bomb => new ElimSquareNoColorCmd(bomb, 2));
                break;
            case SwapType.Fish_Fish or SwapType.Striped_Fish or SwapType.Square_Fish:
                EliminateFishAndOther(passive, active);
                break;
            case SwapType.Striped_Striped or SwapType.Square_Striped:
                EliminatePair(passive, active, static (first, second, _) => new ElimStripedStripedCmd(first, second));
                break;
            case SwapType.Square_Square:
                EliminatePair(passive, active, static (first, second, _) => CreateDoubleSquareBlast(first, second));
                break;
            case SwapType.Cross_Cross:
                EliminatePair(passive, active, static (first, second, _) => new ElimSquareSquareNoColorCmd(first, second));
                break;
            case SwapType.Cross_Square or SwapType.Cross_Striped:
                EliminatePair(passive, active, static (first, second, jam) => new ElimSquareStripedCmd(first, second, jam));
                break;
            case SwapType.Color_Color:
                EliminatePair(passive, active, static (first, second, _) => new ElimColorColorCmd(first, second));
                break;
            case SwapType.Color or SwapType.Color_Fish or SwapType.Color_Square or SwapType.Color_Striped or SwapType.Color_Cross:
                EliminateColorAndOther(pair);
                break;
        }
    }

    static BaseCommand? CreateDoubleSquareBlast(ElementModel first, ElementModel second) => GameConfig.JOV_TYPE switch
    {
        0 => new ElimSquareSquareNoColorCmd(first, second),
        1 => new ElimSquareSquareCmd(first, second),
        _ => null,
    };

    void EliminateMatchesOf(SwapablePair pair)
    {
        if (MatchesOf(pair) is not { Count: > 0 } matches)
            return;
        ModelBinder.OnPropChanged(GenerateConditionElim.ON_SWITCH_MATCH, matches, 0);
        EliminateMatches(matches);
    }

    static List<MatchInfo> MatchesOf(SwapablePair pair)
    {
        List<MatchInfo> matches = [];
        if (pair.activeMatchInfo is { } first)
            matches.Add(first);
        if (pair.passiveMatchInfo is { } second)
            matches.Add(second);
        return matches;
    }

    /// <summary>Eliminates the matches that a swap made, and then sets off the swapped bomb where it has come to stand.</summary>
    void EliminateBombAndNormal(SwapablePair pair, Predicate<ElementModel> isBomb, Func<ElementModel, BaseCommand?> createBlast)
    {
        var bombIsActive = pair.activeCell.element is { } element && isBomb(element);
        var bombCell = bombIsActive ? pair.activeCell : pair.passiveCell;
        var otherCell = bombIsActive ? pair.passiveCell : pair.activeCell;
        EliminateMatchesOf(pair);
        if (bombCell.element is not { } bomb)
            return;
        Hit(bombCell, ElimSource.Undefined, jam: hasJamInCellArrays([bombCell, otherCell]), silent: true);
        Begin(createBlast(bomb));
    }

    /// <summary>Uses up two swapped special pieces silently, and begins the one command that plays what they do together.</summary>
    void EliminatePair(CellModel cell1, CellModel cell2, Func<ElementModel, ElementModel, CellModel?, BaseCommand?> createBlast)
    {
        var jamSource = hasJamInCellArrays([cell1, cell2]);
        ElementModel first = cell1.element!, second = cell2.element!;
        Hit(cell1, ElimSource.Undefined, jam: jamSource, silent: true);
        Hit(cell2, ElimSource.Undefined, jam: jamSource, silent: true);
        Begin(createBlast(first, second, jamSource));
    }

    void EliminateFishAndOther(CellModel fishCell, CellModel otherCell)
    {
        if (fishCell.element is not { isFish: true })
            (fishCell, otherCell) = (otherCell, fishCell);
        EliminatePair(fishCell, otherCell, (fish, other, _) => new ElimFishOtherCmd(fish, other, SharedFishFinders));
    }

    /// <summary>
    /// Sets off a swapped colour bomb. Its command also takes over the matches that the swap made or, without any, the hits beside the two pieces.
    /// </summary>
    void EliminateColorAndOther(SwapablePair pair)
    {
        var bombIsActive = pair.activeCell.element is { isColorBomb: true };
        var bombCell = bombIsActive ? pair.activeCell : pair.passiveCell;
        var otherCell = bombIsActive ? pair.passiveCell : pair.activeCell;
        ElementModel bomb = bombCell.element!, other = otherCell.element!;
        if (MatchesOf(pair) is { Count: > 0 } matches)
        {
            Begin(new ElimColorCmd(bomb.row, bomb.col, other.color, false, matches));
            return;
        }
        var jamSource = hasJamInCellArrays([bombCell, otherCell]);
        Hit(bombCell, ElimSource.ColorBomb, jam: jamSource, silent: true);
        Hit(otherCell, ElimSource.ColorBomb, jam: jamSource, silent: true);
        Begin(new ElimColorCmd(bomb, other, HoldNeighboursBack()));
    }

    /// <summary>For developers: moves a piece against the flow into another cell.</summary>
    public void ReverseMove(CellModel fromCellModel, CellModel toCellModel, float delay = 0) =>
        Begin(new ReverseMoveCmd(fromCellModel, toCellModel), delay);

    /// <summary>Sets off a special piece at its second tap, which costs a move; false when the cell has none.</summary>
    public bool TriggerBombByClick(CellModel? cell)
    {
        if (cell is null || !cell.HasTriggerableBomb())
            return false;
        Hit(cell, ElimSource.Undefined, jam: cell.hasJam ? cell : null);
        if (_level is not null)
        {
            _level.moves--;
            IngameUI.Current?.OfferHelp(_level.moves);
        }
        round.isSwapDoneThisRound = true;
        isStable = false;
        return true;
    }

    /// <summary>Whether the player has a move left. Under closed curtains there is none, even while a shuffle takes what lies there.</summary>
    public bool CheckSwappable()
    {
        var shuffle = round.shuffleType;
        round.shuffleType = ShuffleType.Normal;
        var any = GetRandomSwapablePairs(grid, grid.activeRange) is not null;
        round.shuffleType = shuffle;
        return any;
    }

    /// <summary>One valid swap within a part of the board that is in play: the first one from a random cell on, or null when there is none.</summary>
    public SwapablePair? GetRandomSwapablePairs(GridModel grid, GridRange range)
    {
        if (!grid.activeRange.Contains(range))
            return null;
        var dice = TolmiraFastRandom.Looks;
        int firstRow = dice.Next(range.rowSpan), firstCol = dice.Next(range.colSpan);
        for (var i = 0; i < range.rowSpan; i++)
            for (var j = 0; j < range.colSpan; j++)
            {
                int row = range.minRow + (firstRow + i) % range.rowSpan, col = range.minCol + (firstCol + j) % range.colSpan;
                if (grid.GetCellAt(row, col) is { swapable: true } cell
                    && (TrySwapping(cell, row + 1, col, range) ?? TrySwapping(cell, row, col + 1, range)) is { } pair)
                    return pair;
            }
        return null;
    }

    /// <summary>Every valid swap of a part of the board, the best first; null when there is none.</summary>
    public List<SwapablePair>? GetAllSwapablePairs(GridRange range)
    {
        List<SwapablePair> pairs = [.. FindSwaps(range).OrderByDescending(static pair => pair.weight)];
        return pairs.Count > 0 ? pairs : null;
    }

    /// <summary>Finds every valid swap of a range, from the lowest row up; each cell is tried with its upper and its right neighbour.</summary>
    IEnumerable<SwapablePair> FindSwaps(GridRange range)
    {
        if (!grid.activeRange.Contains(range))
            yield break;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
            {
                if (grid.GetCellAt(row, col) is not { swapable: true } cell)
                    continue;
                if (TrySwapping(cell, row + 1, col, range) is { } up)
                    yield return up;
                if (TrySwapping(cell, row, col + 1, range) is { } across)
                    yield return across;
            }
    }

    SwapablePair? TrySwapping(CellModel cell, int row, int col, GridRange range) =>
        range.Contains(row, col) && grid.GetCellAt(row, col) is { } other ? TrySwapping(cell, other) : null;

    /// <summary>Shuffles a board that has no move left, and answers all cells that took part; none when no arrangement helps.</summary>
    public List<CellModel> Shuffle()
    {
        if (!matcher.Shuffle(grid, out var cells))
            return [];
        grid.InitPosWeights();
        return cells;
    }

    /// <summary>The colour that most plain pieces of the board show; on a tie the one met first from the lower left.</summary>
    public ElementColor GetMajorColor(List<ElementColor>? exceptColors, bool isOtherComplex)
    {
        Span<int> counts = stackalloc int[(int)ElementColor.Popcorn + 1];
        List<ElementColor> met = [];
        foreach (var cell in FindCells(cell => IsFree(cell, isOtherComplex)))
        {
            ElementColor color = cell.showedJellyColor;
            if (color == ElementColor.None || exceptColors?.Contains(color) == true)
                continue;
            if (counts[(int)color]++ == 0)
                met.Add(color);
        }
        var major = ElementColor.None;
        foreach (ElementColor color in met)
            if (counts[(int)color] > counts[(int)major])
                major = color;
        return major;
    }

    /// <summary>
    /// Adds the pieces of a colour that a colour bomb takes; one swapped with another bomb takes only plain pieces that nothing covers.
    /// </summary>
    public List<ElementModel> GetColorBombTargets(ElementColor targetColor, List<ElementModel>? targets, bool isOtherComplex)
    {
        targets ??= [];
        if (targetColor == ElementColor.None)
            return targets;
        foreach (var cell in FindCells(cell => cell.isElimByBomb && cell.showedColor == targetColor && IsFree(cell, isOtherComplex)))
            if (cell.element is { isMatchElement: true } element && (!isOtherComplex || element.IsJellyOrMarkedJelly))
                targets.Add(element);
        return targets;
    }

    static bool IsFree(CellModel cell, bool inTheOpen) => cell.element is { isElimLocked: false } && !(inTheOpen && cell.HasObstacle);
}
