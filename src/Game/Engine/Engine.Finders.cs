namespace Tolmira;

/// <summary>What clovers and candelabras strike: the things that the level asks for, settled once when the level starts.</summary>
public partial class Engine
{
    public List<TargetFinder> SharedFishFinders { get; private set; } = [];
    public List<TargetFinder> SharedFireWorkFinders { get; private set; } = [];

    public void InitAllTargetFinders()
    {
        List<TargetFinder> fish = [new DefaultTargetFinder()];
        List<TargetFinder> fireWork = [];
        if (_level is { } level && Scene?.mode is { } mode)
            AddFindersByMode(level, mode, fish, fireWork);
        if (_level?.fishTargetModel is { } forced)
        {
            if (forced.forcedElement != ElementType.None)
                fish.Add(Certain(TargetFinder.FORCED_TARGET, element: forced.forcedElement));
            if (forced.forcedObstacle != ObstacleType.None)
                fish.Add(Certain(TargetFinder.FORCED_TARGET, obstacle: forced.forcedObstacle));
        }
        SharedFishFinders = [.. fish.OrderByDescending(static finder => finder.Priority)];
        SharedFireWorkFinders = [.. fireWork.OrderByDescending(static finder => finder.Priority)];
    }

    void AddFindersByMode(LevelModel level, LevelModeInfo mode, List<TargetFinder> fish, List<TargetFinder> fireWork)
    {
        if (mode.HasType(LevelModeType.CollectItems))
            AddCollectFinders(level, fish, fireWork);
        if (mode.HasType(LevelModeType.SprawlJam))
            fish.Add(new SprawlJamFinder());
        if (mode.HasType(LevelModeType.FindEnvelope))
            fireWork.Add(new EnvelopeFinder());
        if (mode.HasType(LevelModeType.FindAntique))
            fireWork.Add(new BearFinder());
        if (mode.HasType(LevelModeType.FindMice))
            fireWork.Add(Certain(TargetFinder.FIND_TOYS, element: ElementType.MiceBox, collection: CollectionType.Mice));
        if (mode.HasType(LevelModeType.ExitMusicNote))
        {
            HashSet<ObstacleType> anyObstacle = [.. Enum.GetValues<ObstacleType>().Where(static type => type != ObstacleType.None)];
            var coveredNotes = new CertainItemsFinder(anyObstacle, [ElementType.MusicNote], null, null) { Priority = TargetFinder.OBSTALCES_OVER_MUSICNOTE };
            fish.AddRange([coveredNotes, new ExitMusicNoteFinder()]);
            fireWork.AddRange([coveredNotes, new ExitMusicNoteFinder()]);
        }
        if (mode.HasType(LevelModeType.ReachLollipop))
            fish.Add(Certain(TargetFinder.REACH_LOLLIPOP, addition: AdditionType.Cloud));
        if (mode.HasType(LevelModeType.DoorAndKey))
            fireWork.Add(new DoorKeyFinder());
        if (mode.HasType(LevelModeType.CollectCuckooClock))
            fireWork.Add(new CuckooClockFinder(level));
        if (mode.HasType(LevelModeType.RedCarpet))
            fireWork.Add(new RedCarpetRollsFinder());
        if (mode.HasType(LevelModeType.ToyTrain))
            fireWork.Add(new TrainTicketFinder());
        fireWork.Add(new LawnmowerJellyFinder(level));
    }

    void AddCollectFinders(LevelModel level, List<TargetFinder> fish, List<TargetFinder> fireWork)
    {
        var isDynamic = level.fishTargetModel?.priorityBasedOnRemainNum == true;
        if (level.targets.Exists(static target => target.type == ItemType.Obstacle))
            AddToBoth(static (level, isDynamic) => new CollectObstacleFinder(level, isDynamic));
        if (level.targets.Exists(static target => target.type == ItemType.Addition))
            AddToBoth(static (level, isDynamic) => new CollectAdditionFinder(level, isDynamic));
        if (level.targets.Exists(static target =>
            target.type == ItemType.Element && !CollectElementFinder.nonCollectableElements.Contains((ElementType)target.subType)))
            AddToBoth(static (level, isDynamic) => new CollectElementFinder(level, isDynamic));

        var asksForPopcorn = level.targets.Exists(static target =>
            target is { type: ItemType.Element, subType: (int)ElementType.Jelly or (int)ElementType.MarkedJelly, color: ElementColor.Purple });
        if (asksForPopcorn && GetActiveCells(grid, ElementType.PopcornBucket, amount: 1) is not null)
            fireWork.Add(new PopcornBucketFinder());

        void AddToBoth(Func<LevelModel, bool, TargetFinder> create)
        {
            fish.Add(create(level, isDynamic));
            fireWork.Add(create(level, isDynamic));
        }
    }

    static CertainItemsFinder Certain(int priority, ElementType element = ElementType.None, ObstacleType obstacle = ObstacleType.None,
        AdditionType addition = AdditionType.None, CollectionType collection = CollectionType.None) =>
        new(element, obstacle, addition, collection) { Priority = priority };
}
