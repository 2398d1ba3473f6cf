using System.Globalization;

namespace Tolmira;

/// <summary>How pieces come in, how notes leave, and what swaps can join.</summary>
public partial class LevelCheck
{
    /// <summary>
    /// How many moves a part of a board should have on average when its colours are dealt. With 4 every fourth game sees one without any for several moves.
    /// </summary>
    const float FewestMoves = 4.5f;

    /// <summary>Follows all ways that pieces can fall. Walls that break let them through in the end.</summary>
    void CheckWays(GridModel board)
    {
        foreach (var portal in board.portals.Values)
            if (portal.teleIn is { } entrance && board.GetBorder(entrance.row, entrance.col, Direction.Down) is not null)
                TellAt(entrance.pos, "a wall below this teleporter lets nothing fall through");
        if (!board.borders.Values.Any(static line => line.Count > 0))
            return;                             // without walls the tops of the columns tell all
        var reached = board.AllCells().Where(static cell => cell.HasGenerator).ToHashSet();
        var open = new Queue<CellModel>(reached);
        while (open.TryDequeue(out var from))
            foreach (var to in (CellModel?[])[from.next, board.GetCellAt(from.row - 1, from.col), board.GetCellAt(from.row - 1, from.col - 1), board.GetCellAt(from.row - 1, from.col + 1)])
                if (to is { available: true } && (!board.IsBorderBlock(from, to) || HasBreakable(board, from, to)) && reached.Add(to))
                    open.Enqueue(to);
        var shut = board.AllCells().Where(cell => cell is { available: true, conveyor: null, element: not { isSteady: true } } && !reached.Contains(cell)).ToList();
        if (shut.Count > 0)
            TellAt(shut[0].pos, $"walls keep everything from falling in there, and into {shut.Count} such cells in all");
    }

    static bool HasBreakable(GridModel board, CellModel from, CellModel to) =>
        ((Direction[])[Direction.Up, Direction.Left, Direction.Right]).Any(side => board.GetBorder(to.row, to.col, side) is { IsSteady: false })
        || board.GetBorder(from.row, from.col, Direction.Down) is { IsSteady: false };

    /// <summary>What lies there may break and make way; some things never do.</summary>
    static bool IsWay(CellModel? cell) => cell is { available: true, element: not ({ isSteady: true } or { type: ElementType.CottonCandyCreator }) };

    static IEnumerable<CellModel> Ways(GridModel board, CellModel cell, params (int Rows, int Columns)[] steps) =>
        from step in steps
        let to = board.GetCellAt(cell.row + step.Rows, cell.col + step.Columns)
        where IsWay(to) && (!board.IsBorderBlock(cell, to) || HasBreakable(board, cell, to))
        select to;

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

    /// <summary>Notes fall, slide and are swapped to either side. One that has come lower than the exits stays for good.</summary>
    void CheckExits(GridModel board, ItemGeneratorManagerConfig drops)
    {
        var notesDrop = AllDrops(drops).Any(static drop => drop.type == ElementType.MusicNote);
        var reached = Follow(board.AllCells().Where(cell => cell.element is { isMusicNote: true } || (notesDrop && cell.HasGenerator)), Next);
        var lost = reached.Where(cell => !Follow([cell], Next).Any(static end => end.isExit)).ToList();
        if (lost.Count > 0)
            TellAt(lost[0].pos, $"a note that comes there never leaves the board, and {lost.Count} such cells in all");

        IEnumerable<CellModel> Next(CellModel cell) => cell.isExit ? [] : Ways(board, cell, (0, -1), (0, 1), (-1, -1), (-1, 1)).Concat(cell.next is { } next ? [next] : []);
    }

    /// <summary>Only a board that has no move anywhere is shuffled, so a part that nothing joins to the others needs enough of its own.</summary>
    void CheckParts(GridModel board, ItemGeneratorManagerConfig drops)
    {
        var colours = drops.weightedItems.weights.Where(static pair => new ElementModel(pair.element).isMatchElement).ToList();
        var three = colours.Sum(pair => MathF.Pow(pair.weight / colours.Sum(static other => (float)other.weight), 3));
        var left = board.AllCells().Where(IsWay).ToHashSet();
        var isWhole = true;
        while (left.Count > 0)
        {
            var part = Follow([left.First()], cell => Ways(board, cell, (1, 0), (0, 1), (-1, 0), (0, -1)));
            left.ExceptWith(part);
            isWhole &= left.Count == 0;
            if (!isWhole && CountPatterns(board, part) * three is < FewestMoves and var moves)
                TellAt(part.First().pos, string.Create(CultureInfo.InvariantCulture, $"nothing joins this part of {part.Count} cells to the others, and with {moves:0.0} moves on average it will be left without any"));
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
                ? line.Sum(gap => Ways(board, gap!, (1, 0), (0, 1), (-1, 0), (0, -1)).Count(from => cells.Contains(from) && !line.Contains(from)))
                : 0;
        }
    }
}
