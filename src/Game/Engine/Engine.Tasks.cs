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
        ((round) => ref round.isFairyMoved, engine => engine.WalkFairy()),
        ((round) => ref round.isFlyMobActioned, engine => engine.FlyMobsAction()),
        ((round) => ref round.isCottonSprawled, engine => !engine.round.isCottonEliminated && engine.SprawlCottonCandy()),
        ((round) => ref round.isClockChecked, engine => engine.TryTriggerClockCountDown()),
        ((round) => ref round.isCuckooClockCountDown, engine => engine.TryTriggerCuckooClockCountDown()),
        ((round) => ref round.isTelephoneRinged, engine => engine.TryRingNextTelephone()),
        ((round) => ref round.isCurtainSwitched, engine => engine.TrySwitchCurtains()),
        ((round) => ref round.isClimberGenerated, engine => engine.GenerateClimbers()),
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
}
