namespace Tolmira;

/// <summary>
/// The part of the level check that finds what would keep every player from winning, however good: a task without its tool, a place without a way in.
/// </summary>
public partial class LevelCheck
{
    /// <summary>Things that work on boards for tests only, and belong to no level.</summary>
    static readonly HashSet<string> Unfinished =
    [
        nameof(ElementType.Book), nameof(ElementType.WaterPot), nameof(ElementType.Lampe), nameof(ElementType.PowerSupply), nameof(ElementType.Lollipop),
        nameof(AdditionType.Cloud), nameof(CollectionType.Bear), nameof(BombType.BigBomb2x2),
    ];

    /// <summary>
    /// Whether the camera waits for this target before it moves on to the next part of the board. It waits for no other, and never comes back.
    /// </summary>
    static bool HoldsJourney(TargetModel target) =>
        target is { type: ItemType.Element, subType: (int)ElementType.MusicNote } or { type: ItemType.Collection, subType: (int)CollectionType.ToyUnicorn };

    /// <summary>Whether the target's pieces come by falling in, one by one.</summary>
    static bool IsFalling(TargetModel target) => target.type == ItemType.Element
        && (ElementType)target.subType is ElementType.Jelly or ElementType.CupCake or ElementType.MusicNote or ElementType.Clock;

    void CheckTools(SeedConfig seed, LevelModel model)
    {
        var board = model.currentGrid;
        var pieces = board.AllCells().Select(static cell => cell.element).OfType<ElementModel>().Distinct().ToList();
        var drops = seed.itemGeneratorManager is { useNewMethod: true } manager ? AllDrops(manager).ToList() : null;
        Need(ElementType.Door, ElementType.Key, "its doors take {0} keys, and there are {1}");
        Need(ElementType.TrainCarriage, ElementType.TrainTicket, "there is no ticket for its train");
        if (Has(ElementType.MusicNote) && board.exits.Count == 0)
            Tell("its notes have no exit");
        if (model.targets.Exists(static target => target is { type: ItemType.Element, subType: (int)ElementType.Fairy }) && !Has(ElementType.FairyDestination))
            Tell("its fairy has no house to go to");
        if (drops?.Exists(static drop => drop.type == ElementType.Clock && !AlarmClock.CanShow(drop.subType)) == true
            && !pieces.Exists(static piece => piece.type == ElementType.Clock))
            Tell("drops: without one on the board, alarm clocks need a number from 1 to 99");
        if (drops is not null)
            foreach (var piece in pieces)
                foreach (var color in WaitsFor(piece).Where(color => !Comes(color)))
                    if (piece.type != ElementType.Lock || !pieces.Exists(other => other.isMatchElement && other.color == color))          // one match opens it
                        TellAt(piece.position, $"this {piece.type} waits for {color}, and nothing {color} drops");

        bool Comes(ElementColor color) => drops.Exists(drop => drop.color == color) || board.AllCells().Any(cell => cell.dyeRug?.color == color);

        bool Has(ElementType type) => pieces.Exists(piece => piece.type == type) || drops?.Exists(drop => drop.type == type) == true;

        // Each hit on a door takes a key; one ticket after the other moves the train.
        void Need(ElementType task, ElementType tool, string fault)
        {
            var needed = pieces.Where(piece => piece.type == task).Sum(static piece => piece.hp);
            var there = pieces.Count(piece => piece.type == tool);
            if (needed > there && drops?.Exists(drop => drop.type == tool) == false)
                Tell(string.Format(fault, needed, there));
        }
    }

    static IEnumerable<ElementColor> WaitsFor(ElementModel piece) => piece.type switch
    {
        ElementType.Lawnmower or ElementType.Lock => [piece.color],
        ElementType.Umbrella => piece.umbrellaColorsToGet,
        _ => [],
    };

    void CheckKinds(GridModel board)
    {
        foreach (var cell in board.AllCells())
        {
            var piece = cell.element is { isBomb: true } bomb ? $"{(BombType)bomb.subType}" : $"{cell.element?.type}";
            foreach (var kind in (string[])[piece, $"{cell.addition?.type}", $"{cell.collectionModel?.type}"])
                if (Unfinished.Contains(kind))
                    TellAt(cell.pos, $"a {kind} belongs to no level");
        }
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
            if (!HoldsJourney(target) && !IsFalling(target))
                Tell($"the picture moves on while {target.resource} is left, and never comes back");
    }
}
