namespace Tolmira;

/// <summary>Counting towards the targets of a level.</summary>
public partial class LevelModel
{
    /// <summary>−1 when the item counts for no target.</summary>
    public int GetTargetIndexByItem(ItemType type, int subType, ElementColor color) =>
        targets.FindIndex(target => target.EqualItem(type, subType, color));

    public TargetModel? GetTargetModelByItem(ItemType type, int subType, ElementColor color) =>
        targets.Find(target => target.EqualItem(type, subType, color));

    /// <summary>What is left of the item's target; −1 when it has none.</summary>
    public int CheckThenGetRemainNumOfTarget(ItemType type, int subType, ElementColor color) =>
        GetCountingTarget(type, subType, color) is >= 0 and var index ? targets[index].GetRemainNum() : -1;

    /// <summary>Counts one item and answers its target's index; −1 when it has none.</summary>
    public int TryAddElimItemToTargets(ItemType type, int subType, ElementColor color)
    {
        var index = GetCountingTarget(type, subType, color);
        if (index >= 0)
            targets[index].AddNumElim(1);
        return index;
    }

    /// <summary>Counts an item that its target still wants, and answers that target's index; else −1.</summary>
    public int CountIfWanted(ItemType type, int subType, ElementColor color) =>
        CheckThenGetRemainNumOfTarget(type, subType, color) > 0 ? TryAddElimItemToTargets(type, subType, color) : -1;

    /// <summary>The same for what leaves the board now: it flies to its target, or is reported there at once.</summary>
    /// <param name="fly">Given the target's index; false when nothing can be seen to fly.</param>
    public int Collect(ItemType type, int subType, ElementColor color, Func<int, bool>? fly)
    {
        var index = CountIfWanted(type, subType, color);
        if (index >= 0 && fly?.Invoke(index) != true)
            ReportCounted(index);
        return index;
    }

    /// <summary>Call it with the answer of <see cref="TryAddElimItemToTargets"/> when the item does not fly to the target.</summary>
    public void ReportCounted(int index)
    {
        if (index >= 0)
            targets[index].ReportCounted();
    }

    /// <summary>One more such item has come onto the board.</summary>
    public bool TryAddReqItemToTargets(ItemType type, int subType, ElementColor color) => TryChangeReq(type, subType, color, 1);

    /// <summary>One such item has left the board uncounted.</summary>
    public bool TryReduceReqItemToTargets(ItemType type, int subType, ElementColor color) => TryChangeReq(type, subType, color, -1);

    public int GetRemainTargetClimberNum() =>
        targets.Where(target => target.type == ItemType.Element && target.subType == (int)ElementType.Climber).Sum(target => target.GetRemainNum());

    public string GetRemainTargetStr() => string.Concat(targets.Select(target => target.GetRemain() + ","));

    /// <summary>What the boards hold of a target now.</summary>
    public int CountOnBoards(TargetModel target) => grids.Sum(grid => CountTargetInGrid(target, grid));

    /// <summary>Special pieces without a target of their own count as the jelly of their colour.</summary>
    int GetCountingTarget(ItemType type, int subType, ElementColor color)
    {
        var index = GetTargetIndexByItem(type, subType, color);
        var isSpecial = type == ItemType.Element && (ElementType)subType is ElementType.Gift or ElementType.Fish or ElementType.Bomb;
        return index == -1 && isSpecial ? GetTargetIndexByItem(ItemType.Element, (int)ElementType.Jelly, color) : index;
    }

    bool TryChangeReq(ItemType type, int subType, ElementColor color, int change)
    {
        if (GetTargetModelByItem(type, subType, color) is not { isDynamic: true } target)
            return false;
        target.AddNumReq(change);
        return true;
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

    static int CountTargetInGrid(TargetModel target, GridModel grid) => ItemKinds.Of(target.type, target.subType) is { } kind ? CountItems(target, kind, grid) : target.type switch
    {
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
