namespace Tolmira;

/// <summary>What happened in the running round.</summary>
public class RoundInfo
{
    public int step;

    /// <summary>How many of the tasks at the round's end have had their turn.</summary>
    public int tasksTried;

    public bool isSwapDoneThisRound, isUsedPropThisRound, isCottonEliminated, isAnyBombExploded, isCameraMoved;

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
