namespace Tolmira;

/// <summary>
/// The part of the level check that looks at targets: a level must hold what it asks for, to the last hit, or get more of it for as long as it is
/// wanted.
/// </summary>
public partial class LevelCheck
{
    /// <summary>Targets for which nothing ever counts.</summary>
    static readonly HashSet<string> Uncounted = [nameof(AdditionType.Honey), nameof(ElementType.ColorCopier)];

    /// <summary>Pieces that are made to take many hits; drawn without a number they would go at the first one.</summary>
    static readonly ElementType[] Lasting = [ElementType.Table, ElementType.Lamp, ElementType.CuckooClock, ElementType.Treasure];

    void CheckTarget(TargetModel target, ItemGeneratorManagerConfig? drops, LevelModel model)
    {
        if (Uncounted.Contains(target.resource))
        {
            Tell($"{target.resource} is never counted");
            return;
        }
        var name = target.type == ItemType.Element ? NameOf((ElementType)target.subType, target.color) : target.resource;
        var there = CountHits(target, model);
        if (target.numReq == 0)
            Tell($"there is no {name} on its boards to collect");
        else if (target.isDynamic && target.numReq < there)
            Tell($"\"all {name}\" is met after {target.numReq} of {there} hits: write \"{there} {name}\"");
        if (target.isDynamic)
            return;
        var coming = CountComing(target, drops, model.currentGrid);
        if (target.numReq > there + coming)
            Tell($"{target.numReq} {name} are wanted, and its boards give {there + coming}");
        else if (target.numReq < there && coming == 0 && target.type != ItemType.Jam && !IsFalling(target))
            Tell($"{target.numReq} {name} are wanted, and {there - target.numReq} more would be left over");
    }

    static string NameOf(ElementType type, ElementColor color) => color == ElementColor.None ? $"{type}" : $"{type} {color}";

    /// <summary>The hits that the boards can give for a target when the level opens.</summary>
    static int CountHits(TargetModel target, LevelModel model)
    {
        var cells = model.grids.SelectMany(static grid => grid.AllCells());
        return target.type switch
        {
            ItemType.Element when ItemKinds.Of((ElementType)target.subType).Counts == Counted.EveryHit =>
                cells.Select(static cell => cell.element).OfType<ElementModel>().Distinct()
                    .Sum(piece => target.EqualItem(ItemType.Element, (int)piece.type, piece.color) ? piece.hp : 0),
            ItemType.Obstacle => cells.Sum(cell => (int?)cell.obstacle?.type == target.subType ? cell.obstacle!.hp : 0),
            ItemType.Addition => cells.Sum(cell => (int?)cell.addition?.type == target.subType ? cell.addition!.hp : 0),
            _ => model.CountOnBoards(target),
        };
    }

    /// <summary>
    /// How many more hits for a target come while the level is played; <see cref="ItemGeneratorFactory.MAX_COUNT"/> for no end of them.
    /// </summary>
    static int CountComing(TargetModel target, ItemGeneratorManagerConfig? drops, GridModel board)
    {
        var isEndless = target.type switch
        {
            ItemType.Element => (ElementType)target.subType switch
            {
                ElementType.EndlessWell => true,
                ElementType.CottonCandy => Holds(ElementType.CottonCandyCreator),
                ElementType.Climber => Holds(ElementType.Climber),              // a new one rises for each that is lost
                ElementType.Jelly => board.AllCells().Any(cell => cell.dyeRug?.color == target.color)
                    || (target.color == ElementColor.Purple && Holds(ElementType.PopcornBucket)),
                _ => false,
            },
            ItemType.Obstacle => target.subType == (int)ObstacleType.Bubble && Holds(ElementType.BubbleNozzle),
            ItemType.Addition => target.subType == (int)AdditionType.RedCarpet && drops is { MinRedCarpetOnBoard: > 0 }
                && drops.itemGenerators.Exists(static one => one.GeneRedCarpetRolls),
            _ => false,
        };
        if (isEndless || drops is null)             // the older generators drop whatever is wanted
            return ItemGeneratorFactory.MAX_COUNT;
        return AllDrops(drops)
            .Where(drop => target.EqualItem(ItemType.Element, (int)drop.type, drop.color))
            .Select(drop => MostDrops(drop, drops))
            .DefaultIfEmpty().Max();

        bool Holds(ElementType type) => board.AllCells().Any(cell => cell.element?.type == type);
    }

    static int MostDrops(ElementConfig drop, ItemGeneratorManagerConfig drops) => drops.itemGenerators
        .SelectMany(static generator => generator.defaultConfig?.data ?? [])
        .Where(limit => IsLimitedBy(drop, limit.element))
        .Select(static limit => limit.limits.maxSpawnTotal)
        .DefaultIfEmpty(ItemGeneratorFactory.MAX_COUNT).Min();

    void CheckLasting(ElementModel piece)
    {
        if (Lasting.Contains(piece.type) && piece.hp < piece.Kind.Hits)
            TellAt(piece.position, $"this {piece.type} goes after {piece.hp} of {piece.Kind.Hits} hits: write \"hp {piece.Kind.Hits}\"");
    }
}
