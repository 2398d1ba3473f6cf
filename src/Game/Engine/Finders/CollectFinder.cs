namespace Tolmira;

/// <summary>What the level still has to collect; on some levels the more is left of a kind, the more urgent it is.</summary>
public abstract class CollectFinder : TargetFinder
{
    const int MostExtra = 99;
    readonly bool dynamicPriority;

    protected readonly LevelModel Level;

    protected CollectFinder(LevelModel level, bool confDynamicPriority)
    {
        Priority = COLLECT_TARGET;
        Level = level;
        dynamicPriority = confDynamicPriority;
    }

    protected int Rate(int remaining)
    {
        if (remaining <= 0)
            return NoTarget;
        return dynamicPriority ? Priority + Math.Min(remaining, MostExtra) : Priority;
    }
}

public class CollectObstacleFinder(LevelModel level, bool confDynamicPriority) : CollectFinder(level, confDynamicPriority)
{
    public override int GetCellPriority(CellModel cell, CellModel? fishCell) => cell.obstacle is { } obstacle
        ? Rate(Level.CheckThenGetRemainNumOfTarget(ItemType.Obstacle, (int)obstacle.type, ElementColor.None)) : NoTarget;
}

public class CollectAdditionFinder(LevelModel level, bool confDynamicPriority) : CollectFinder(level, confDynamicPriority)
{
    public override int GetCellPriority(CellModel cell, CellModel? fishCell) => cell is { obstacle: null, addition: { } addition }
        ? Rate(Level.CheckThenGetRemainNumOfTarget(ItemType.Addition, (int)addition.type, ElementColor.None)) : NoTarget;
}

public class CollectElementFinder(LevelModel level, bool confDynamicPriority) : CollectFinder(level, confDynamicPriority)
{
    /// <summary>Pieces that leave the board through an exit; a hit does not collect them.</summary>
    public static readonly IReadOnlySet<ElementType> nonCollectableElements = new HashSet<ElementType> { ElementType.MusicNote };

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (cell is not { obstacle: null, element: { } element })
            return NoTarget;
        var remaining = Remaining(element.type, element.color);
        // Under the mark is a jelly, and that one counts too.
        if (remaining <= 0 && element.isMarkedJelly)
            remaining = Remaining(ElementType.Jelly, element.color);
        return Rate(remaining);
    }

    int Remaining(ElementType type, ElementColor color) =>
        Level.CheckThenGetRemainNumOfTarget(ItemType.Element, (int)type, color);
}
