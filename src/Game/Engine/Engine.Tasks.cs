namespace Tolmira;

/// <summary>
/// When the special objects of a board act: some whenever the board has come to rest, others once after a swap.
/// The engine chooses their cells and begins their commands; a task answers whether it started anything.
/// </summary>
public partial class Engine
{
    static readonly Func<Engine, bool>[] StableStateTasks =
    [
        engine => engine.LawnmowersToRun(),
        engine => engine.TriggerJamJars(),
        engine => engine.TriggerPopcorns(),
        engine => engine.TriggerBubbleNozzles(),
        engine => engine.TryRollToyTrain(),
        engine => engine.SendFairy(home: true),
    ];

    // In this order, each once a round. Tasks that share a row leave all pieces where they are, and act together, so that nobody waits
    // for them one by one.
    static readonly Func<Engine, bool>[][] RoundEndTasks =
    [
        [engine => engine.MoveClimbers()],
        [engine => engine.ConveyorsRun()],
        [engine => engine.DyeRugsTakeEffect()],
        [engine => engine.ChangeAlternater(), engine => engine.LittleMushroomGrowUp()],
        [engine => engine.BreakBubbles()],
        [engine => engine.WalkFairy()],
        [engine => engine.FlyMobsAction()],
        [engine => !engine.round.isCottonEliminated && engine.SprawlCottonCandy()],
        [
            engine => engine.TryTriggerClockCountDown(), engine => engine.TryTriggerCuckooClockCountDown(),
            engine => engine.TryRingNextTelephone(), engine => engine.TrySwitchCurtains(),
        ],
        [engine => engine.GenerateClimbers()],
    ];

    bool CheckStableStateBasedTasks()
    {
        foreach (var task in StableStateTasks)
            if (task(this))
                return true;
        return false;
    }

    bool CheckRoundEndTasks()
    {
        var hasBegun = false;
        while (!hasBegun && round.tasksTried < RoundEndTasks.Length)
            foreach (var task in RoundEndTasks[round.tasksTried++])
                hasBegun |= task(this);
        return hasBegun;
    }

    /// <summary>Starts the only task of a round's end that may follow a booster: the next telephone rings if the ringing one was picked up.</summary>
    bool CheckRoundEndTasksUseProp() => round.tasksTried++ == 0 && grid.telephoneCurrent is { Value.isDead: true } && TryRingNextTelephone();
}
