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

    // In this order, each at most once a round: its flag is set before it is tried. Neighbours that leave all pieces where they
    // are act together, so that nobody waits for them one by one.
    static readonly (RoundFlag tried, Func<Engine, bool> task, bool inPlace)[] RoundEndTasks =
    [
        ((round) => ref round.isClimberMoved, engine => engine.MoveClimbers(), false),
        ((round) => ref round.isConveyorMoved, engine => engine.ConveyorsRun(), false),
        ((round) => ref round.isDyeRugsTakEffect, engine => engine.DyeRugsTakeEffect(), false),
        ((round) => ref round.isAlternaterChanged, engine => engine.ChangeAlternater(), true),
        ((round) => ref round.isLittleMushroomGrowuped, engine => engine.LittleMushroomGrowUp(), true),
        ((round) => ref round.isBubbleMoved, engine => engine.BreakBubbles(), false),
        ((round) => ref round.isFairyMoved, engine => engine.WalkFairy(), false),
        ((round) => ref round.isFlyMobActioned, engine => engine.FlyMobsAction(), false),
        ((round) => ref round.isCottonSprawled, engine => !engine.round.isCottonEliminated && engine.SprawlCottonCandy(), false),
        ((round) => ref round.isClockChecked, engine => engine.TryTriggerClockCountDown(), true),
        ((round) => ref round.isCuckooClockCountDown, engine => engine.TryTriggerCuckooClockCountDown(), true),
        ((round) => ref round.isTelephoneRinged, engine => engine.TryRingNextTelephone(), true),
        ((round) => ref round.isCurtainSwitched, engine => engine.TrySwitchCurtains(), true),
        ((round) => ref round.isClimberGenerated, engine => engine.GenerateClimbers(), false),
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
        foreach (var (tried, task, inPlace) in RoundEndTasks)
        {
            if (tried(round))
                continue;
            if (hasBegun && !inPlace)
                break;
            tried(round) = true;
            hasBegun |= task(this);
            if (hasBegun && !inPlace)
                break;
        }
        return hasBegun;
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
