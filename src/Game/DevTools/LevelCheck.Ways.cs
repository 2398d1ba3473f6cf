namespace Tolmira;

/// <summary>The part of the level check that follows pieces: how they come in, how notes leave, and what swaps can join.</summary>
public partial class LevelCheck
{
    /// <summary>
    /// How many moves a part of a board should open with on average. With fewer, at least one game in ten leaves the part without any for four moves
    /// or longer.
    /// </summary>
    const float FewestMoves = 4.5f;

    static readonly (int Rows, int Columns)[] sides = [(1, 0), (0, 1), (-1, 0), (0, -1)], falls = [(-1, 0), (-1, -1), (-1, 1)];
    static readonly (int Rows, int Columns)[] ofNotes = [.. falls, (0, -1), (0, 1)];

    /// <summary>Follows all ways that pieces can fall.</summary>
    void CheckWays(GridModel board)
    {
        foreach (var portal in board.portals.Values)
            if (portal.teleIn is { } entrance && board.GetBorder(entrance.row, entrance.col, Direction.Down) is not null)
                TellAt(entrance.pos, "a wall below this teleporter lets nothing fall through");
        if (!board.borders.Values.Any(static line => line.Count > 0))
            return;                             // without walls the tops of the columns tell all
        foreach (var (row, line) in board.borders.ToList())
            foreach (var (column, _) in line.Where(static wall => !wall.Value.IsSteady).ToList())
                board.RemoveBorder(row, column);            // those that break let everything through in the end
        var reached = Follow(board.AllCells().Where(static cell => cell.HasGenerator), cell => Ways(board, cell, falls));
        var shut = board.AllCells().Where(cell => IsWay(cell) && cell.conveyor is null && !reached.Contains(cell)).ToList();
        if (shut.Count > 0)
            TellAt(shut[0].pos, $"walls keep everything from falling in there, and into {shut.Count} such cells in all");
    }

    /// <summary>Whether pieces can ever come into a cell: what lies there may break and make way, but some things never do.</summary>
    static bool IsWay(CellModel? cell) => cell is { available: true, element: not ({ isSteady: true } or { type: ElementType.CottonCandyCreator }) };

    /// <summary>The cells to which these steps lead from a cell and, unless they are <see cref="sides"/>, the next one on its fall path.</summary>
    static IEnumerable<CellModel> Ways(GridModel board, CellModel cell, (int Rows, int Columns)[] steps)
    {
        foreach (var (rows, columns) in steps)
            if (board.GetCellAt(cell.row + rows, cell.col + columns) is { } to && IsWay(to) && !board.IsBorderBlock(cell, to))
                yield return to;
        if (steps != sides && cell.next is { } next && !board.IsBorderBlock(cell, next))
            yield return next;
    }

    /// <summary>All cells to which there is a way from the first ones.</summary>
    static HashSet<CellModel> Follow(IEnumerable<CellModel> first, Func<CellModel, IEnumerable<CellModel>> next)
    {
        var reached = first.ToHashSet();
        var open = new Queue<CellModel>(reached);
        while (open.TryDequeue(out var from))
            foreach (var to in next(from).Where(reached.Add))
                open.Enqueue(to);
        return reached;
    }

    /// <summary>Checks that there is an exit wherever the fall of a note may end: it can hardly ever be swapped away from there.</summary>
    void CheckExits(GridModel board, ItemGeneratorManagerConfig drops)
    {
        var notesDrop = AllDrops(drops).Any(static drop => drop.type == ElementType.MusicNote);
        var reached = Follow(
            board.AllCells().Where(cell => cell.element is { isMusicNote: true } || (notesDrop && cell.HasGenerator)),
            cell => cell.isExit ? [] : Ways(board, cell, ofNotes));
        var ends = reached.Where(cell => !cell.isExit && (!IsWay(cell.next) || board.IsBorderBlock(cell, cell.next))).ToList();
        if (ends.Count > 0)
            TellAt(ends[0].pos, $"a note that comes there needs an exit, and {ends.Count} such cells in all");
    }

    /// <summary>
    /// Checks that a part of the board which nothing joins to the others has moves enough of its own: it is shuffled only when no part has any.
    /// </summary>
    void CheckParts(GridModel board, ItemGeneratorManagerConfig drops)
    {
        var colours = drops.weightedItems.weights.Where(static pair => new ElementModel(pair.element).isMatchElement).ToList();
        var three = colours.Sum(pair => MathF.Pow(pair.weight / colours.Sum(static other => (float)other.weight), 3));
        var left = board.AllCells().Where(IsWay).ToHashSet();
        var isWhole = true;
        while (left.Count > 0)
        {
            var part = Follow([left.First()], cell => Ways(board, cell, sides));
            left.ExceptWith(part);
            isWhole &= left.Count == 0;
            if (!isWhole && CountPatterns(board, part) * three is < FewestMoves and var moves)
                TellAt(
                    part.First().pos,
                    $"nothing joins this part of {part.Count} cells to the others, and {moves:0} moves on average leave it without any at times");
        }
    }

    /// <summary>In how many ways one swap can complete a line of three.</summary>
    static int CountPatterns(GridModel board, HashSet<CellModel> part)
    {
        var cells = part.Where(static cell => cell.element is not { isSwappable: false }).ToHashSet();
        return cells.Sum(cell => CountLines(cell, 0, 1) + CountLines(cell, 1, 0));

        int CountLines(CellModel first, int rows, int columns)
        {
            CellModel?[] line = [first, board.GetCellAt(first.row + rows, first.col + columns), board.GetCellAt(first.row + 2 * rows, first.col + 2 * columns)];
            return Array.TrueForAll(line, cell => cell is not null && cells.Contains(cell))
                ? line.Sum(gap => Ways(board, gap!, sides).Count(from => cells.Contains(from) && !line.Contains(from)))
                : 0;
        }
    }
}
