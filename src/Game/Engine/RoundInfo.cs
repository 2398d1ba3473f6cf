namespace Tolmira;

/// <summary>What happened in the running round.</summary>
public class RoundInfo
{
    /// <summary>The number of the round, counted from 1 in every level.</summary>
    public int step;

    /// <summary>How many rows of the engine's tasks at the round's end have had their turn.</summary>
    public int tasksTried;

    public bool isSwapDoneThisRound, isUsedPropThisRound, isCottonEliminated, isAnyBombExploded, isCameraMoved;

    /// <summary>How often matches lay on the board when it came to rest, and how often bombs did in the bonus after a win.</summary>
    public int collapseTimes, jammingTimeAutoBombTimes;
    public ShuffleType shuffleType;

    public void Start() => step++;

    public void End()
    {
        isSwapDoneThisRound = isUsedPropThisRound = isCottonEliminated = isAnyBombExploded = isCameraMoved = false;
        tasksTried = collapseTimes = jammingTimeAutoBombTimes = 0;
        shuffleType = ShuffleType.Normal;
    }
}
