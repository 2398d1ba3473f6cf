namespace Tolmira;

// One finder for each mechanic that clovers and candelabras help along.

public class LawnmowerJellyFinder : TargetFinder
{
    readonly LevelModel levelModel;

    public LawnmowerJellyFinder(LevelModel level)
    {
        Priority = LAWNMOWER_JELLY;
        levelModel = level;
    }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        cell is { obstacle: null, element: { IsJellyOrMarkedJelly: true } jelly } && levelModel.currentGrid.HasSpecifiedLawnmower(jelly.color)
            ? Priority : NoTarget;
}

public class BearFinder : TargetFinder
{
    public BearFinder() => Priority = FIND_TOYS;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (cell is not { element: { type: ElementType.AntiqueBox } box, collectionModel.type: CollectionType.Antique })
            return NoTarget;
        return box.hp == 1 ? Priority : Priority - 1;
    }
}

public class EnvelopeFinder : TargetFinder
{
    public EnvelopeFinder() => Priority = FIND_TOYS;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        cell is
        {
            obstacle: null or { isElimByBomb: true }, element.isElimByBomb: true, addition.type: AdditionType.IceLayer,
            collectionModel.type: CollectionType.ToyUnicorn,
        }
            ? Priority : NoTarget;
}

public class SprawlJamFinder : TargetFinder
{
    public SprawlJamFinder() => Priority = SPRAW_JAM;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        fishCell is { hasJam: true } && !cell.hasJam ? Priority : NoTarget;
}

public class DoorKeyFinder : TargetFinder
{
    public DoorKeyFinder() => Priority = DOOR_KEY;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        cell.element is { type: ElementType.Key } && Engine.Instance.grid.doorsSorted.Count > 0 ? Priority : NoTarget;
}

public class TrainTicketFinder : TargetFinder
{
    public TrainTicketFinder() => Priority = TRAIN_TICKET;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        cell.element is { type: ElementType.TrainTicket } && Engine.Instance.grid.trainModel.IsActive() ? Priority : NoTarget;
}

public class CuckooClockFinder : TargetFinder
{
    readonly LevelModel levelModel;

    public CuckooClockFinder(LevelModel level)
    {
        Priority = COLLECT_TARGET;
        levelModel = level;
    }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (cell is not { obstacle: null, element: { type: ElementType.CuckooClock, hp: 1 or 2 } clock }
            || levelModel.CheckThenGetRemainNumOfTarget(ItemType.Element, (int)clock.type, clock.color) <= 0)
        {
            return NoTarget;
        }
        return clock.hp == 1 ? Priority + 1 : Priority;
    }
}

/// <summary>Finds popcorn buckets; they give purple pieces, so they can wait while there are some.</summary>
public class PopcornBucketFinder : TargetFinder
{
    readonly GridModel grid = Engine.Instance.grid;
    bool hasAnyPurpleElementOnBoard;

    public PopcornBucketFinder() => Priority = COLLECT_TARGET;

    public override void Setup() => hasAnyPurpleElementOnBoard =
        Engine.Instance.GetActiveCells(grid, static cell => cell.element is { IsJellyOrMarkedJelly: true, color: ElementColor.Purple }, false, 1) is not null;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (cell.element is not { type: ElementType.PopcornBucket })
            return NoTarget;
        return hasAnyPurpleElementOnBoard ? Priority - 1 : Priority;
    }
}

/// <summary>Finds rolls of red carpet. It is asked last, because it has no priority yet when the finders are put in order.</summary>
public class RedCarpetRollsFinder : TargetFinder
{
    public const int RED_CARPET_ROLLS_PRIORITY = 900;
    const int LessUrgent = 10;
    int redCarpetCount;

    public override void Setup()
    {
        Priority = RED_CARPET_ROLLS_PRIORITY;
        var engine = Engine.Instance;
        redCarpetCount = engine.GetActiveCells(engine.grid, static cell => cell.addition is { IsRedCarpet: true }, false, int.MaxValue)?.Length ?? 0;
    }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (cell.element is not { type: ElementType.RedCarpetRolls })
            return NoTarget;
        return redCarpetCount > 0 ? Priority - LessUrgent : Priority;
    }
}
