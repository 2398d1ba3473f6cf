namespace Tolmira;

/// <summary>Counting towards the targets of a level.</summary>
public partial class LevelModel
{
    public TargetModel? GetTargetModelByItem(ItemType type, int subType, ElementColor color) =>
        targets.Find(target => target.EqualItem(type, subType, color));

    /// <summary>What is left of the item's target; −1 when it has none.</summary>
    public int CheckThenGetRemainNumOfTarget(ItemType type, int subType, ElementColor color) =>
        GetCountingTarget(type, subType, color)?.GetRemainNum() ?? -1;

    /// <summary>Counts one item and answers its target, if it has one. The caller then has to see to it that the item arrives there.</summary>
    public TargetModel? TryAddElimItemToTargets(ItemType type, int subType, ElementColor color) => Count(GetCountingTarget(type, subType, color));

    /// <summary>Counts one item if its target still wants some, and answers that target; null for an item that is not wanted.</summary>
    public TargetModel? CountIfWanted(ItemType type, int subType, ElementColor color) =>
        GetCountingTarget(type, subType, color) is { } target && target.GetRemainNum() > 0 ? Count(target) : null;

    /// <summary>Counts a piece that leaves the board, if its target still wants some: it flies there, or arrives at once.</summary>
    /// <param name="fly">Lets the piece fly; false when nothing can be seen to fly.</param>
    public TargetModel? Collect(int subType, ElementColor color, Func<TargetModel, bool> fly)
    {
        var target = CountIfWanted(ItemType.Element, subType, color);
        if (target is not null && !fly(target))
            target.Arrive();
        return target;
    }

    /// <summary>Whether nothing that was counted is still on its way to the top bar.</summary>
    public bool hasAllArrived => !targets.Exists(static target => target.isArriving);

    /// <summary>
    /// Counts in an item that has come onto the board. Answers whether a target asks for all items of its kind that the boards hold.
    /// </summary>
    public bool TryAddReqItemToTargets(ItemType type, int subType, ElementColor color) => TryChangeRequired(type, subType, color, 1);

    /// <summary>
    /// Counts out an item that has left the board uncollected. Answers whether a target asks for all items of its kind that the boards hold.
    /// </summary>
    public bool TryReduceReqItemToTargets(ItemType type, int subType, ElementColor color) => TryChangeRequired(type, subType, color, -1);

    bool TryChangeRequired(ItemType type, int subType, ElementColor color, int by)
    {
        if (GetTargetModelByItem(type, subType, color) is not { isDynamic: true } target)
            return false;
        target.AddNumReq(by);
        return true;
    }

    public int GetRemainTargetClimberNum() =>
        targets.Where(target => target.type == ItemType.Element && target.subType == (int)ElementType.Climber).Sum(target => target.GetRemainNum());

    public string GetRemainTargetStr() => string.Concat(targets.Select(target => target.GetRemain() + ","));

    /// <summary>What the boards hold of a target now.</summary>
    public int CountOnBoards(TargetModel target) => grids.Sum(grid => CountTargetInGrid(target, grid));

    static TargetModel? Count(TargetModel? target)
    {
        target?.AddNumElim(1);
        return target;
    }

    /// <summary>The target that an item counts for. Special pieces without a target of their own count as the jelly of their colour.</summary>
    TargetModel? GetCountingTarget(ItemType type, int subType, ElementColor color)
    {
        var own = GetTargetModelByItem(type, subType, color);
        var isSpecial = type == ItemType.Element && (ElementType)subType is ElementType.Gift or ElementType.Fish or ElementType.Bomb;
        return own is null && isSpecial ? GetTargetModelByItem(ItemType.Element, (int)ElementType.Jelly, color) : own;
    }

    void CountWhatTheBoardsHold(TargetModel target)
    {
        var counts = grids.ConvertAll(grid => CountTargetInGrid(target, grid));
        if (target.isDynamic)
            counts.ForEach(target.AddNumReq);
        if (target.type != ItemType.Element || target.subType != (int)ElementType.FlyMob)
            return;
        var missing = target.numReq;
        foreach (var count in counts)
        {
            if (missing == count)
                return;
            missing -= count;
        }
        flyMobCreateList.AddRange(Enumerable.Repeat(target.color, Math.Max(0, missing)));
    }

    static int CountTargetInGrid(TargetModel target, GridModel grid) => target.type switch
    {
        _ when ItemKinds.Of(target.type, target.subType) is { } kind => CountItems(target, kind, grid),
        ItemType.Collection => grid.collections.Count(hidden => (int)hidden.type == target.subType),
        ItemType.Jam => grid.AllCells().Count(cell => cell.CanJam),
        _ => 0,
    };

    static int CountItems(TargetModel target, ItemKind kind, GridModel grid) => grid.AllCells()
        .Where(cell => ItemOf(cell, target) is { } item && (!item.isRanged || item.position == cell.pos))
        .Sum(cell => kind.Worth?.Invoke(cell) ?? 1);

    /// <summary>What the cell holds of a target.</summary>
    static ItemModel? ItemOf(CellModel cell, TargetModel target) => target.type switch
    {
        ItemType.Element when cell.element is { } it && (int)it.type == target.subType && (it.color == target.color || it.Kind.AnyColour) => it,
        ItemType.Obstacle when cell.obstacle is { } it && (int)it.type == target.subType => it,
        ItemType.Addition when cell.addition is { } it && (int)it.type == target.subType => it,
        _ => null,
    };
}
