using System.Numerics;

namespace Tolmira;

/// <summary>
/// When the special objects of a board act: some whenever the board has come to rest, others once after a swap.
/// The engine chooses their cells and queues their commands; a task answers whether it started anything.
/// </summary>
public partial class Engine
{
    delegate ref bool RoundFlag(RoundInfo round);

    static readonly Func<Engine, bool>[] StableStateTasks =
    [
        engine => engine.LawnmowersToRun(),
        engine => engine.TriggerJamJars(),
        engine => engine.TriggerPopcorns(),
        engine => engine.TriggerBubbleNozzles(),
        engine => engine.TryRollToyTrain(),
    ];

    // In this order, each at most once a round: its flag is set before it is tried.
    static readonly (RoundFlag tried, Func<Engine, bool> task)[] RoundEndTasks =
    [
        ((round) => ref round.isClimberMoved, engine => engine.MoveClimbers()),
        ((round) => ref round.isConveyorMoved, engine => engine.ConveyorsRun()),
        ((round) => ref round.isDyeRugsTakEffect, engine => engine.DyeRugsTakeEffect()),
        ((round) => ref round.isAlternaterChanged, engine => engine.ChangeAlternater()),
        ((round) => ref round.isLittleMushroomGrowuped, engine => engine.LittleMushroomGrowUp()),
        ((round) => ref round.isBubbleMoved, engine => engine.BreakBubbles()),
        ((round) => ref round.isCottonSprawled, engine => !engine.round.isCottonEliminated && engine.SprawlCottonCandy()),
        ((round) => ref round.isClockChecked, engine => engine.TryTriggerClockCountDown()),
        ((round) => ref round.isCuckooClockCountDown, engine => engine.TryTriggerCuckooClockCountDown()),
        ((round) => ref round.isTelephoneRinged, engine => engine.TryRingNextTelephone()),
        ((round) => ref round.isCurtainSwitched, engine => engine.TrySwitchCurtains()),
        ((round) => ref round.isClimberGenerated, engine => engine.GenerateClimbers()),
    ];

    const int MostWaitingFlyMobs = 2;
    const int JamJarReach = 8;
    const float BubbleDelay = 0.2f;

    readonly List<ElementModel> _replaceList = [];
    readonly List<ElementModel> _alternateFlyMobs = [];

    /// <summary>Fly mobs that wait beside the board.</summary>
    public IReadOnlyList<ElementModel> alternateFlyMobs => _alternateFlyMobs;

    bool CheckStableStateBasedTasks()
    {
        foreach (var task in StableStateTasks)
            if (task(this))
                return true;
        return false;
    }

    bool CheckRoundEndTasks()
    {
        foreach ((var tried, var task) in RoundEndTasks)
        {
            if (tried(round))
                continue;
            tried(round) = true;
            if (task(this))
                return true;
        }
        return false;
    }

    /// <summary>After a booster only the telephones go on, when the ringing one was picked up.</summary>
    bool CheckRoundEndTasksUseProp()
    {
        if (round.isTelephoneRinged)
            return false;
        round.isTelephoneRinged = true;
        return grid.telephoneCurrent is { Value.isDead: true } && TryRingNextTelephone();
    }

    bool LawnmowersToRun()
    {
        var ready = GetActiveCells(grid, static cell => cell is { element: { type: ElementType.Lawnmower, isInvincible: true }, obstacle: not { isInvincible: true } }, false, int.MaxValue);
        foreach (var cell in ready ?? [])
            _commander.AddCommand(new DelayElimLawnmower(cell));
        return ready is not null;
    }

    bool TriggerJamJars()
    {
        var threw = false;
        foreach (var cell in GetWaitingTriggerCells(ElementType.JamJar))
        {
            var jar = cell.element!;
            var targets = GetJamJarTargets(cell);
            if (currGridView?.GetElement(jar).Living is { } view)
                view.ShowTriggerAnim(null, 0);
            SoundManager.Instance?.JamJarEruption();
            foreach (var target in targets)
                threw |= SprawlJam(target, EffectController.Current.Living?.PlayTriggerFlyAnim(jar, target.pos) ?? 0);
            jar.ResetTriggerCD();
        }
        return threw;
    }

    /// <summary>Jam flies far, also beyond the camera's window; cells under an obstacle come last.</summary>
    List<CellModel> GetJamJarTargets(CellModel jar)
    {
        List<CellModel> free = [], covered = [];
        for (var row = jar.row - JamJarReach; row <= jar.row + JamJarReach; row++)
            for (var col = jar.col - JamJarReach; col <= jar.col + JamJarReach; col++)
                if (grid.GetCellAt(row, col) is { CanJam: true } cell && cell != jar)
                    (cell.HasObstacle ? covered : free).Add(cell);

        var wanted = GameConfig.GetSpawnNumber(ElementType.JamJar);
        while (free.Count < wanted && covered.Count > 0)
        {
            var index = Chance.Int(0, covered.Count);
            free.Add(covered[index]);
            covered.RemoveAt(index);
        }
        free.RandomShuffle();
        if (free.Count > wanted)
            free.RemoveRange(0, free.Count - wanted);
        return free;
    }

    bool TriggerPopcorns()
    {
        var buckets = GetWaitingTriggerCells(ElementType.PopcornBucket);
        if (buckets.Count == 0)
            return false;
        _commander.AddCommand(new TriggerPopcornBucketCmd(buckets));
        return true;
    }

    bool TriggerBubbleNozzles()
    {
        List<CellModel> aimedAt = [];
        foreach (var cell in GetWaitingTriggerCells(ElementType.BubbleNozzle))
        {
            var nozzle = cell.element!;
            var targets = GetActiveCells(grid, target => CellModel.VerifyBubbleWrapped(target) && !aimedAt.Contains(target), true, GameConfig.GetSpawnNumber(ElementType.BubbleNozzle));
            currGridView?.GetElement(nozzle).Living?.ShowTriggerAnim(targets, 0);
            if (targets is not null)
            {
                _commander.AddCommand(new SprayBubblesCmd(nozzle, targets), BubbleDelay);
                aimedAt.AddRange(targets);
            }
            nozzle.ResetTriggerCD();
        }
        return aimedAt.Count > 0;
    }

    bool TryRollToyTrain()
    {
        if (grid.trainModel is not { ticketCount: > 0 } train || !train.IsActive())
            return false;
        _commander.AddCommand(new TrainRollingCmd());
        return true;
    }

    bool ConveyorsRun()
    {
        var belts = grid.conveyorBelts?.FindAll(static belt => belt.isActive && !belt.conveyorCells.Exists(static cell => cell.isBlockConveyor)) ?? [];
        if (belts.Count == 0)
            return false;
        _commander.AddCommand(new ConveyorMoveCmd(belts), ConveyorMoveCmd.CONVEYOR_MOVE_START_DELAY);
        return true;
    }

    bool DyeRugsTakeEffect()
    {
        if (GetActiveCells(grid, CellModel.VerifyHasDyeRug, false, int.MaxValue) is not { } rugs)
            return false;
        foreach (var cell in rugs)
            if (!cell.HasObstacle && cell.element?.CanDyeing() == true)
                _commander.AddCommand(new DyeRugTakeEffectCmd(cell));
        SoundManager.Instance?.DyeRugTakeEffect();
        return true;
    }

    bool ChangeAlternater()
    {
        if (GetActiveCells(grid, ElementType.Alternater, ElementColor.None, false, int.MaxValue) is not { } cells)
            return false;
        _commander.AddCommand(new SwitchAlternaterStateCmd(cells));
        return true;
    }

    bool LittleMushroomGrowUp()
    {
        var mushrooms = grid.GetAllLittleMushroomModels();
        foreach (var mushroom in mushrooms)
        {
            mushroom.subType--;
            currGridView?.GetElement(mushroom).Living?.UpdateView();
        }
        return mushrooms.Count > 0;
    }

    /// <summary>Bubbles at the top of the board burst; whether others are left.</summary>
    bool BreakBubbles()
    {
        var bubbles = FindCells(static cell => cell.HasBubble);
        for (var i = bubbles.Count - 1; i >= 0; i--)
        {
            var cell = bubbles[i];
            if (!cell.CanBreakBubble() && grid.IsActiveCell(cell.prev))
                continue;
            ObstacleDisappear(cell);
            bubbles.RemoveAt(i);
        }
        return bubbles.Count > 0;
    }

    /// <summary>One cell of cotton a round, on a plain piece rather than on a special one.</summary>
    bool SprawlCottonCandy()
    {
        var fromCreator = false;
        var sources = GetActiveCells(grid, ElementType.CottonCandy, ElementColor.None, false, int.MaxValue);
        if (sources is null)
        {
            fromCreator = true;
            sources = GetActiveCells(grid, ElementType.CottonCandyCreator, ElementColor.None, false, int.MaxValue);
        }

        List<CellModel> candidates = [];
        foreach (var source in sources ?? [])
            foreach (var side in SIDE_DIRECTIONS)
                if (grid.GetActiveCellAt(source.row + (int)side.Y, source.col + (int)side.X) is
                        { available: true, HasObstacle: false, HasConveyor: false, element.type: ElementType.Jelly or ElementType.Bomb } cell
                    && !grid.IsBorderBlock(source, cell) && !candidates.Contains(cell))
                    candidates.Add(cell);
        if (candidates.Count == 0)
            return false;

        candidates.RandomShuffle();
        var target = candidates.Find(static cell => cell.element!.isJelly) ?? candidates[0];
        _commander.AddCommand(fromCreator ? new SprawlCottonFromCreatorCmd(target) : new SprawlCottonCmd(target));
        return true;
    }

    bool TryTriggerClockCountDown()
    {
        var clocks = GetActiveCells(grid, static cell => cell is { element.type: ElementType.Clock, HasChain: false }, false, int.MaxValue);
        if (clocks is null)
            return false;
        _commander.AddCommand(new CountDownClockCmd(clocks, -1));
        return true;
    }

    /// <summary>Extra moves give the alarm clocks as much time; true when there are any.</summary>
    public bool TryTriggerClockCountUp(int value)
    {
        round.isClockChecked = true;
        if (GetActiveCells(grid, ElementType.Clock, ElementColor.None, false, int.MaxValue) is not { } clocks)
            return false;
        _commander.AddCommand(new CountUpClockCmd(clocks, value));
        isStable = false;
        return true;
    }

    /// <summary>A clock beaten down to its last hit point recovers when it still stands a swap later.</summary>
    bool TryTriggerCuckooClockCountDown()
    {
        List<CellModel> recovering = [];
        foreach (var cell in GetActiveCells(grid, ElementType.CuckooClock, ElementColor.None, false, int.MaxValue) ?? [])
        {
            var clock = cell.element!;
            if (clock.recoverHp && clock.hp > 0)
                recovering.Add(cell);
            clock.recoverHp = !clock.recoverHp && clock.hp == 1;
        }
        if (recovering.Count == 0)
            return false;
        _commander.AddCommand(new ResetCuckooClockCmd(recovering));
        return true;
    }

    bool TryRingNextTelephone()
    {
        if (grid.telephoneSorted is not { Count: >= 2 })
            return false;
        _commander.AddCommand(new RingNextTelephoneCmd());
        return true;
    }

    bool TrySwitchCurtains()
    {
        List<CurtainModel> curtains = [.. grid.AllCells().Where(static cell => cell.isCellInCurtainLeftCornor).Select(static cell => cell.Curtain!)];
        if (curtains.Count == 0)
            return false;
        _commander.AddCommand(new CurtainSwitchCmd(curtains));
        return true;
    }

    /// <summary>Spreads honey on a cell; the level then asks for that much more of it.</summary>
    public bool SplashHoney(CellModel cell)
    {
        if (!cell.CanHoney)
            return false;
        var replaced = cell.AddAddition(AdditionType.Honey, 1);
        _level?.TryAddReqItemToTargets(ItemType.Addition, (int)AdditionType.Honey, ElementColor.None);
        if (replaced is not null && replaced.type != AdditionType.Honey)
            _level?.TryReduceReqItemToTargets(ItemType.Addition, (int)replaced.type, ElementColor.None);
        if (cell.addition is { } honey)
            _commander.AddCommand(new AddAdditionCmd(honey, replaced));
        return true;
    }

    public bool SprawlJam(CellModel cell, float delay)
    {
        if (cell.hasJam)
            return false;
        cell.hasJam = true;
        _level?.ReportCounted(_level.TryAddElimItemToTargets(ItemType.Jam, 0, ElementColor.None));
        _commander.AddCommand(new SprawlJamCmd(cell, delay));
        return true;
    }

    /// <summary>Random pieces for a bucket's popcorn; two buckets of one round never choose the same.</summary>
    public CellModel[] GetReplaceablePopcornTarget(GridPosition triggerPos, int amount)
    {
        List<CellModel> targets = [];
        foreach (var filter in (ReadOnlySpan<CellFilter>)[CellModel.VerifySpawnPopcorn, CellModel.VerifySpawnPopcornMarkedJelly])
            foreach (var cell in GetActiveCells(grid, filter, true, int.MaxValue) ?? [])
                if (targets.Count < amount && CanReplaceElement(cell.element!))
                    targets.Add(cell);
        return [.. targets];
    }

    bool CanReplaceElement(ElementModel element)
    {
        if (_replaceList.Contains(element))
            return false;
        _replaceList.Add(element);
        return true;
    }

    public void ChangePopcorn(ElementModel elementToReplace, float delay)
    {
        var popcorn = elementToReplace.isMarkedJelly ? ElementModel.CreateMarkedPopcorn() : ElementModel.CreatePopcorn();
        _commander.AddCommand(new JammingTimeCmd(elementToReplace, popcorn, delay, false, JammingTimeCmd.Source.PopcornBucket));
    }

    public void StartMouseMoveCmd(MouseModel mouse) =>
        _commander.AddCommand(mouse.toCell == mouse.fromCell ? new MouseMoveBackCmd(mouse, _miceHelper) : new MouseMoveCmd(mouse, _miceHelper));

    /// <summary>The pieces of a kind that have counted down, from the lowest row up.</summary>
    public List<CellModel> GetWaitingTriggerCells(ElementType elementType) =>
        FindCells(cell => cell.element is { isReadyToTrigger: true } element && element.type == elementType);

    /// <summary>All active cells that pass, from the lowest row up; the queries for targets go from the top down.</summary>
    List<CellModel> FindCells(Predicate<CellModel> filter)
    {
        List<CellModel> found = [];
        var range = grid.activeRange;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (grid.GetActiveCellAt(row, col) is { } cell && filter(cell))
                    found.Add(cell);
        return found;
    }

    bool CreateAlternateFlyMobs(bool hasAnim)
    {
        var before = _alternateFlyMobs.Count;
        while (_alternateFlyMobs.Count < MostWaitingFlyMobs && _level?.CreateFlyMob() is { } color and not ElementColor.None)
        {
            var flyMob = ElementModel.CreateFlyMob(color);
            _alternateFlyMobs.Add(flyMob);
            if (hasAnim)
                Scene?.alternateFlyMobPlatform.Living?.AddMob(flyMob);
        }
        return _alternateFlyMobs.Count > before;
    }
}
