namespace Tolmira;

/// <summary>What would keep every player from winning, however good: a task without its tool, a place without a way in.</summary>
public partial class LevelCheck
{
    /// <summary>They work on boards for tests, and belong to no level.</summary>
    static readonly HashSet<string> Unfinished =
    [
        nameof(ElementType.Book), nameof(ElementType.WaterPot), nameof(ElementType.Lampe), nameof(ElementType.PowerSupply), nameof(ElementType.Lollipop),
        nameof(AdditionType.Cloud), nameof(CollectionType.Bear), nameof(BombType.BigBomb2x2),
    ];

    /// <summary>Nothing ever counts for them.</summary>
    static readonly HashSet<string> Uncounted = [nameof(AdditionType.Honey), nameof(ElementType.ColorCopier)];

    /// <summary>What the picture of a journey waits for; it never comes back to what else was left.</summary>
    static bool HoldsJourney(TargetModel target) =>
        target is { type: ItemType.Element, subType: (int)ElementType.MusicNote } or { type: ItemType.Collection, subType: (int)CollectionType.ToyUnicorn };

    void CheckTools(SeedConfig seed, LevelModel model)
    {
        var board = model.currentGrid;
        var pieces = board.AllCells().Select(static cell => cell.element).OfType<ElementModel>().Distinct().ToList();
        var drops = seed.itemGeneratorManager is { useNewMethod: true } manager ? AllDrops(manager).ToList() : null;
        Need(ElementType.Door, ElementType.Key, "no key opens its doors");
        Need(ElementType.TrainCarriage, ElementType.TrainTicket, "there is no ticket for its train");
        if (Has(ElementType.MusicNote) && board.exits.Count == 0)
            Tell("its notes have no exit");
        if (drops is not null)
            foreach (var mower in pieces.Where(static piece => piece.type == ElementType.Lawnmower))
                if (!drops.Exists(drop => drop.color == mower.color) && !board.AllCells().Any(cell => cell.dyeRug?.color == mower.color))
                    TellAt(mower.position, $"nothing {mower.color} drops, so this lawnmower never starts");

        bool Has(ElementType type) => pieces.Exists(piece => piece.type == type) || drops?.Exists(drop => drop.type == type) == true;

        void Need(ElementType task, ElementType tool, string fault)
        {
            if (pieces.Exists(piece => piece.type == task) && !Has(tool) && drops is not null)
                Tell(fault);
        }
    }

    void CheckKinds(GridModel board)
    {
        foreach (var cell in board.AllCells())
            foreach (var kind in (string?[])[cell.element is { isBomb: true } bomb ? ((BombType)bomb.subType).ToString() : cell.element?.type.ToString(), cell.addition?.type.ToString(), cell.collectionModel?.type.ToString()])
                if (kind is not null && Unfinished.Contains(kind))
                    TellAt(cell.pos, $"a {kind} belongs to no level");
        if (board.outBubbleNozzles.Count > 0)
            Tell("bubble nozzles on a board's edge belong to no level");
    }

    void CheckJourney(GridModel board, List<TargetModel> targets)
    {
        if (board.cameraTargets.Count < 2)
            return;
        if (!targets.Exists(HoldsJourney))
            Tell("the picture moves on when notes or letters are gone, and none are wanted");
        foreach (var target in targets)
            if (!HoldsJourney(target) && !(target.type == ItemType.Element && Falling.Contains((ElementType)target.subType)))
                Tell($"the picture moves on while {target.resource} is left, and never comes back");
    }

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
}
