namespace Tolmira;

/// <summary>What happened in the running round, so that every task of its end is tried only once.</summary>
public class RoundInfo
{
    public int step;

    public bool isClimberMoved, isConveyorMoved, isDyeRugsTakEffect, isAlternaterChanged, isLittleMushroomGrowuped,
        isBubbleMoved, isFlyMobActioned, isFairyMoved, isCottonSprawled, isClockChecked, isCuckooClockCountDown,
        isTelephoneRinged, isCurtainSwitched, isClimberGenerated, isCameraMoved;

    public bool isSwapDoneThisRound, isUsedPropThisRound, isCottonEliminated, isAnyBombExploded;

    public int collapseTimes, jammingTimeAutoBombTimes;
    public ShuffleType shuffleType;

    public void Start() => step++;

    public void End()
    {
        isClimberMoved = isConveyorMoved = isDyeRugsTakEffect = isAlternaterChanged = isLittleMushroomGrowuped =
            isBubbleMoved = isFlyMobActioned = isFairyMoved = isCottonSprawled = isClockChecked = isCuckooClockCountDown =
            isTelephoneRinged = isCurtainSwitched = isClimberGenerated = isCameraMoved = false;
        isSwapDoneThisRound = isUsedPropThisRound = isCottonEliminated = isAnyBombExploded = false;
        collapseTimes = jammingTimeAutoBombTimes = 0;
        shuffleType = ShuffleType.Normal;
    }
}
