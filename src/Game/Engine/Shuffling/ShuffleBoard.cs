namespace Tolmira;

/// <summary>A place where one swap can make a line of three: the side cells must all get one colour.</summary>
class ShuffleUnit(CellModel middle, Direction swapWith, CellModel?[] sideCells, CellModel? behindLine)
{
    /// <summary>The cell into which the swap brings the missing piece.</summary>
    public readonly CellModel Middle = middle;
    public readonly Direction SwapWith = swapWith;
    public readonly CellModel?[] SideCells = sideCells;
    /// <summary>The cell after the line; with the same colour it would make the line complete too soon.</summary>
    public readonly CellModel? BehindLine = behindLine;

    // What the last look at the unit found: the cells still to be filled and the colours they may get.
    public readonly List<CellModel> FreeCells = [];
    public readonly List<ElementColor> Colors = [];
}

class ShuffleCandidate(List<ShuffleUnit> units)
{
    public readonly List<ShuffleUnit> Units = units;
}

/// <summary>
/// The rules of the shuffle: which colours a cell may still take, and where moves can be planted. A cell is open until it has its new piece; only
/// from then on does its colour count.
/// </summary>
class ShuffleBoard(GridModel grid, Dictionary<CellModel, ShuffleInfo> infos, List<ElementModel>[] pool)
{
    static readonly (Direction direction, int row, int col)[] Steps =
        [(Direction.Up, 1, 0), (Direction.Right, 0, 1), (Direction.Down, -1, 0), (Direction.Left, 0, -1)];
    const int Up = 0, Right = 1, Down = 2, Left = 3;

    readonly List<ElementColor> banned = [];

    public IEnumerable<CellModel> ActiveCells()
    {
        for (var row = grid.activeRange.minRow; row <= grid.activeRange.maxRow; row++)
            for (var col = grid.activeRange.minCol; col <= grid.activeRange.maxCol; col++)
                if (grid.GetActiveCellAt(row, col) is { } cell)
                    yield return cell;
    }

    /// <summary>The cells around which at least one move could be planted.</summary>
    public List<ShuffleCandidate> FindCandidates()
    {
        List<ShuffleCandidate> candidates = [];
        foreach (CellModel cell in ActiveCells())
            if (IsRunCell(cell) && UnitsAround(cell) is { Count: > 0 } units)
                candidates.Add(new ShuffleCandidate(units));
        return candidates;
    }

    List<ShuffleUnit> UnitsAround(CellModel cell)
    {
        Span<int> run = stackalloc int[4];
        for (int side = 0; side < 4; side++)
            run[side] = RunLength(cell, side);
        List<ShuffleUnit> units = [];
        for (int main = 0; main < 4; main++)
        {
            // The line lies ahead of the cell, and the missing piece is swapped in from another side.
            for (int side = 0; side < 4 && run[main] > 1; side++)
                if (side != main && run[side] > 0)
                    units.Add(new(cell, Steps[side].direction, [Next(cell, side), Next(cell, main), Next(cell, main, 2)], Next(cell, main, 3)));
            // The line runs through the cell, and the missing piece is swapped in from the side opposite to main.
            if (run[(main + 1) % 4] > 0 && run[(main + 2) % 4] > 0 && run[(main + 3) % 4] > 0)
                units.Add(new(
                    cell, Steps[(main + 2) % 4].direction,
                    [.. new[] { Up, Down, Left, Right }.Where(side => side != main).Select(side => Next(cell, side))], null));
        }
        return units;
    }

    int RunLength(CellModel cell, int side)
    {
        var length = 0;
        while (Next(cell, side, length + 1) is { } next && IsRunCell(next))
            length++;
        return length;
    }

    static bool IsRunCell(CellModel cell) => cell.matchable || cell.swapable;

    CellModel? Next(CellModel cell, int side, int distance = 1) =>
        grid.GetActiveCellAt(cell.row + Steps[side].row * distance, cell.col + Steps[side].col * distance);

    /// <summary>Looks which cells of a unit are still open and which colours would do; false when nothing can be planted there.</summary>
    public bool Evaluate(ShuffleUnit unit)
    {
        unit.FreeCells.Clear();
        unit.Colors.Clear();
        if (!CanSwap(unit) || !FindAnchor(unit, out var anchor) || unit.FreeCells.Count == 0)
        {
            unit.FreeCells.Clear();
            return false;
        }
        if (anchor is not null)
            TryColor(unit, anchor.color);
        else
            foreach (var cell in unit.FreeCells)
                foreach (var color in infos[cell].AllowedColors)
                    TryColor(unit, color);
        if (unit.Colors.Count == 0)
            unit.FreeCells.Clear();
        return unit.Colors.Count > 0;
    }

    bool CanSwap(ShuffleUnit unit) =>
        IsSwapable(unit.Middle) && !grid.IsBorderBlock(unit.Middle.row, unit.Middle.col, unit.SwapWith)
        && IsSwapable(Next(unit.Middle, Array.FindIndex(Steps, step => step.direction == unit.SwapWith)));

    bool IsSwapable(CellModel? cell) =>
        cell is not null && (infos.ContainsKey(cell) || cell.swapable) && cell.Curtain is null or { isOpen: true };

    // The side cells that have their piece must already agree; the last of them says the colour.
    bool FindAnchor(ShuffleUnit unit, out ElementModel? anchor)
    {
        anchor = null;
        for (var i = unit.SideCells.Length - 1; i >= 0; i--)
        {
            if (unit.SideCells[i] is not { } cell)
                return false;
            if (IsOpen(cell))
                unit.FreeCells.Insert(0, cell);
            else if (!cell.matchable || !cell.isElimByMatch || (anchor is not null && !cell.CanMatch(anchor.color)))
                return false;
            else
                anchor ??= cell.element;
        }
        return true;
    }

    void TryColor(ShuffleUnit unit, ElementColor color)
    {
        if (!unit.Colors.Contains(color) && pool[(int)color].Count >= unit.FreeCells.Count
            && !IsSettledWith(unit.Middle, color) && !IsSettledWith(unit.BehindLine, color)
            && unit.FreeCells.TrueForAll(cell => infos[cell].AllowedColors.Contains(color)))
        {
            unit.Colors.Add(color);
        }
    }

    bool IsSettledWith(CellModel? cell, ElementColor color) =>
        IsSettled(cell) && cell!.matchable && cell.element!.color == color;

    bool IsOpen(CellModel cell) => infos.TryGetValue(cell, out var info) && info.NewElement is null;

    bool IsSettled(CellModel? cell) => cell is not null && !IsOpen(cell);

    /// <summary>
    /// Takes from an open cell the colours that would complete a line or a square with its settled neighbours.
    /// True when it lost one; what it lost is noted for taking it back.
    /// </summary>
    public bool BanColors(CellModel cell, List<(CellModel cell, ElementColor color)>? lost)
    {
        if (!IsOpen(cell))
            return false;
        banned.Clear();
        Span<bool> isCorner = stackalloc bool[4];
        for (int side = 0; side < 4; side++)
            isCorner[side] = BanLine(cell, side);
        if (GameConfig.MATCH_FOURSQUARE)
            for (var one = 0; one < 4; one++)
                for (int other = 0; other < 4; other++)
                    if (isCorner[one] && isCorner[other] && !DirectionUtil.isSameLine(Steps[one].direction, Steps[other].direction))
                        BanSquare(cell, one, other);

        var anyLost = false;
        foreach (var color in banned)
        {
            if (!infos[cell].AllowedColors.Remove(color))
                continue;
            lost?.Add((cell, color));
            anyLost = true;
        }
        return anyLost;
    }

    // True when the neighbour on that side may still be part of a square.
    bool BanLine(CellModel cell, int side)
    {
        if (Next(cell, side) is not { } near || !IsRunCell(near) || IsOpen(near))
            return false;
        var piece = near.element!;
        if (banned.Contains(piece.color))
            return true;
        if (Next(cell, (side + 2) % 4) is { } opposite && IsSettled(opposite) && opposite.CanMatch(piece.color))
        {
            banned.Add(piece.color);
            return true;
        }
        if (Next(cell, side, 2) is { } far && IsRunCell(far) && IsSettled(far) && near.CanMatch(far.element!.color))
        {
            banned.Add(piece.color);
            return false;
        }
        return true;
    }

    void BanSquare(CellModel cell, int one, int other)
    {
        var piece = Next(cell, one)!.element!;
        var beside = Next(cell, other)!;
        if (!banned.Contains(piece.color) && beside.CanMatch(piece.color)
            && Next(beside, one) is { } across && IsSettled(across) && across.CanMatch(piece.color))
        {
            banned.Add(piece.color);
        }
    }
}
