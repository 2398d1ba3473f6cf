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

    // In this order, each once a round. Neighbours that leave all pieces where they are act together, so that nobody waits for
    // them one by one.
    static readonly (Func<Engine, bool> task, bool inPlace)[] RoundEndTasks =
    [
        (engine => engine.MoveClimbers(), false),
        (engine => engine.ConveyorsRun(), false),
        (engine => engine.DyeRugsTakeEffect(), false),
        (engine => engine.ChangeAlternater(), true),
        (engine => engine.LittleMushroomGrowUp(), true),
        (engine => engine.BreakBubbles(), false),
        (engine => engine.WalkFairy(), false),
        (engine => engine.FlyMobsAction(), false),
        (engine => !engine.round.isCottonEliminated && engine.SprawlCottonCandy(), false),
        (engine => engine.TryTriggerClockCountDown(), true),
        (engine => engine.TryTriggerCuckooClockCountDown(), true),
        (engine => engine.TryRingNextTelephone(), true),
        (engine => engine.TrySwitchCurtains(), true),
        (engine => engine.GenerateClimbers(), false),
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
        while (round.tasksTried < RoundEndTasks.Length)
        {
            var (task, inPlace) = RoundEndTasks[round.tasksTried];
            if (hasBegun && !inPlace)
                break;
            round.tasksTried++;
            hasBegun |= task(this);
            if (hasBegun && !inPlace)
                break;
        }
        return hasBegun;
    }

    /// <summary>After a booster only the telephones go on, when the ringing one was picked up.</summary>
    bool CheckRoundEndTasksUseProp() => round.tasksTried++ == 0 && grid.telephoneCurrent is { Value.isDead: true } && TryRingNextTelephone();
}
