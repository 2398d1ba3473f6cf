namespace Tolmira;

/// <summary>
/// The search behind a shuffle. It plants up to four moves, each a place where one swap makes a line of three, and then fills
/// the other cells. A cell never takes a colour that would complete a line or a square with the cells that are already settled.
/// Only the cells of one planted move, which are filled at once, can do so together; that is rare.
/// </summary>
class ShuffleSolver
{
    const int PlantedMoves = 4;
    const int MostPlacements = 5_000;           // a board needs some hundred; past this the search would freeze the game
    const int Deals = 200;

    readonly Engine engine = Engine.Instance;
    readonly Dictionary<CellModel, ShuffleInfo> infos = [];
    readonly List<ElementModel>[] pool = new List<ElementModel>[Enum.GetValues<ElementColor>().Length];
    readonly ShuffleBoard board;
    readonly List<CellModel> openCells = [];
    bool _freshUnits;
    int placements;

    /// <summary>All cells whose pieces the shuffle may move, row by row.</summary>
    public List<CellModel> Cells { get; } = [];

    public ShuffleSolver(GridModel grid)
    {
        for (var i = 0; i < pool.Length; i++)
            pool[i] = [];
        board = new ShuffleBoard(grid, infos, pool);
        List<ElementColor> colors = [];
        foreach (var cell in board.ActiveCells())
        {
            if (!cell.CanShuffle() || cell.element is not { combo: ElementCombo.Normal } element)
                continue;
            if (!colors.Contains(element.color))
                colors.Add(element.color);
            pool[(int)element.color].Add(element);
            infos[cell] = new ShuffleInfo(element);
            Cells.Add(cell);
        }
        foreach (var info in infos.Values)
            info.AllowedColors.AddRange(colors);
        openCells.AddRange(Cells);
    }

    /// <param name="freshUnits">Judge every planted move once more just before it is made.</param>
    public bool Solve(bool freshUnits)
    {
        _freshUnits = freshUnits;
        ReleaseHeldCells();
        var candidates = board.FindCandidates();
        if (openCells.Count == 0 || candidates.Count == 0)
            return false;
        if (PlantMove(0, candidates))
            return true;
        Restore();
        return false;
    }

    /// <summary>
    /// Gives each cell in turn any piece that completes nothing, and begins anew when there is none; false when that never works out.
    /// </summary>
    public bool Deal()
    {
        var dice = new Random(Cells.Count);
        ElementColor[] colors = [.. Cells.Select(static cell => cell.element!.color).Distinct()];
        for (var deal = 0; deal < Deals; deal++)
            if (Cells.TrueForAll(PlaceAny) && engine.CheckSwappable())
                return true;
            else
                TakeAllBack();
        return false;

        bool PlaceAny(CellModel cell)
        {
            board.BanColors(cell, null);
            var fitting = infos[cell].AllowedColors.SelectMany(color => pool[(int)color]).ToList();
            if (fitting.Count == 0)
                return false;
            Place(cell, fitting[dice.Next(fitting.Count)].color);
            return true;
        }

        void TakeAllBack()
        {
            foreach (var info in infos.Values)
            {
                if (info.NewElement is { } piece)
                    pool[(int)piece.color].Add(piece);
                info.NewElement = null;
                info.AllowedColors = [.. colors];
            }
        }
    }

    public void Restore()
    {
        foreach ((var cell, var info) in infos)
            engine.ReplaceCellElement(cell, info.OldElement);
    }

    // A cell whose neighbours leave it a single colour keeps its piece and takes no part.
    void ReleaseHeldCells()
    {
        bool anyReleased;
        do
        {
            anyReleased = false;
            for (var i = openCells.Count - 1; i >= 0; i--)
            {
                var cell = openCells[i];
                if (!board.BanColors(cell, null) || infos[cell].AllowedColors.Count != 1)
                    continue;
                pool[(int)cell.element!.color].Remove(cell.element);
                infos.Remove(cell);
                openCells.RemoveAt(i);
                anyReleased = true;
            }
        }
        while (anyReleased);
    }

    bool PlantMove(int level, List<ShuffleCandidate> candidates)
    {
        if (placements > MostPlacements)
            return false;
        if (level == PlantedMoves || BestCandidates(candidates) is not { Count: > 0 } best)
            return level > 0 && Fill(openCells);
        foreach (var candidate in best)
        {
            candidates.Remove(candidate);
            foreach (var unit in candidate.Units)
            {
                if (_freshUnits)
                    board.Evaluate(unit);
                if (unit.FreeCells.Count > 0 && PlantMove(level, candidates, unit))
                    return true;
            }
            candidates.Add(candidate);
        }
        return false;
    }

    bool PlantMove(int level, List<ShuffleCandidate> candidates, ShuffleUnit unit)
    {
        // Deeper levels judge the same units again and refill their lists.
        CellModel[] cells = [.. unit.FreeCells];
        ElementColor[] colors = [.. MostPiecesFirst(unit.Colors)];
        foreach (var cell in cells)
            openCells.Remove(cell);
        foreach (var color in colors)
        {
            if (pool[(int)color].Count < cells.Length)
                continue;
            foreach (var cell in cells)
                Place(cell, color);
            var undo = new Undo();
            if (SettleForcedCells(openCells, undo) && PlantMove(level + 1, candidates))
                return true;
            TakeBack(undo, openCells);
            foreach (var cell in cells)
                pool[(int)color].Add(infos[cell].NewElement!);
        }
        foreach (var cell in cells)
            Reopen(cell, openCells);
        return false;
    }

    List<ShuffleCandidate>? BestCandidates(List<ShuffleCandidate> candidates)
    {
        var highest = 0;
        List<ShuffleCandidate>? best = null;
        foreach (var candidate in candidates)
        {
            var score = 0;
            foreach (var unit in candidate.Units)
                score += board.Evaluate(unit) ? 1 : 0;
            if (score == 0 || score < highest)
                continue;
            if (score > highest)
                best = [];
            highest = score;
            best!.Add(candidate);
        }
        return best;
    }

    bool Fill(List<CellModel> openCells)
    {
        if (openCells.Count == 0)
            return true;
        if (placements > MostPlacements)
            return false;
        var cells = MostColorsFirst(openCells);
        var cell = cells[0];
        var info = infos[cell];
        if (info.AllowedColors.Count == 0)
            return false;
        var colors = info.AllowedColors = MostPiecesFirst(info.AllowedColors);
        if (pool[(int)colors[0]].Count == 0)
            return false;
        cells.RemoveAt(0);
        for (var i = 0; i < colors.Count && pool[(int)colors[i]].Count > 0; i++)
        {
            var color = colors[i];
            Place(cell, color);
            var undo = new Undo();
            if (SettleForcedCells(cells, undo) && Fill(cells))
                return true;
            TakeBack(undo, cells);
            pool[(int)color].Add(info.NewElement!);
        }
        Reopen(cell, cells);
        return false;
    }

    // What a placement leaves no choice for is placed at once. False when some cell has nothing left to take.
    bool SettleForcedCells(List<CellModel> openCells, Undo undo)
    {
        bool anyPlaced;
        do
        {
            anyPlaced = false;
            for (var i = openCells.Count - 1; i >= 0; i--)
            {
                var cell = openCells[i];
                if (!board.BanColors(cell, undo.BannedColors))
                    continue;
                var choices = 0;
                var only = ElementColor.None;
                foreach (var color in infos[cell].AllowedColors)
                {
                    if (pool[(int)color].Count == 0)
                        continue;
                    only = color;
                    if (++choices == 2)
                        break;
                }
                if (choices == 0)
                    return false;
                if (choices > 1)
                    continue;
                Place(cell, only);
                openCells.RemoveAt(i);
                undo.PlacedCells.Add(cell);
                anyPlaced = true;
            }
        }
        while (anyPlaced);
        return true;
    }

    void Place(CellModel cell, ElementColor color)
    {
        var pieces = pool[(int)color];
        infos[cell].NewElement = pieces[0];
        engine.ReplaceCellElement(cell, pieces[0]);
        pieces.RemoveAt(0);
        placements++;
    }

    void TakeBack(Undo undo, List<CellModel> openCells)
    {
        foreach ((var cell, var color) in undo.BannedColors)
            infos[cell].AllowedColors.Add(color);
        foreach (var cell in undo.PlacedCells)
        {
            var piece = infos[cell].NewElement!;
            pool[(int)piece.color].Add(piece);
            Reopen(cell, openCells);
        }
    }

    // The board still shows the last piece tried in an open cell; without a new element it counts for nothing.
    void Reopen(CellModel cell, List<CellModel> openCells)
    {
        infos[cell].NewElement = null;
        openCells.Add(cell);
    }

    List<CellModel> MostColorsFirst(List<CellModel> cells) => MostFirst(cells, cell => infos[cell].AllowedColors.Count);

    List<ElementColor> MostPiecesFirst(List<ElementColor> colors) => MostFirst(colors, color => pool[(int)color].Count);

    // Highest first; of equals the later one of the old order comes first. Those that count nothing stay in order at the end.
    static List<T> MostFirst<T>(List<T> items, Func<T, int> countOf)
    {
        List<T> ordered = new(items.Count);
        foreach (var item in items)
        {
            var count = countOf(item);
            if (count > 0)
                ordered.Insert(ordered.FindIndex(other => countOf(other) <= count) is >= 0 and var index ? index : ordered.Count, item);
        }
        foreach (var item in items)
            if (countOf(item) == 0)
                ordered.Add(item);
        return ordered;
    }

    class Undo
    {
        public readonly List<(CellModel cell, ElementColor color)> BannedColors = [];
        public readonly List<CellModel> PlacedCells = [];
    }
}

/// <summary>What the search knows of one cell.</summary>
class ShuffleInfo(ElementModel oldElement)
{
    public readonly ElementModel OldElement = oldElement;
    /// <summary>The new piece of the cell; null while the cell is open.</summary>
    public ElementModel? NewElement;
    public List<ElementColor> AllowedColors = [];
}
