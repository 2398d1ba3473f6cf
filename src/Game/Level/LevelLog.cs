namespace Tolmira;

public enum LevelLogResult { Failed, Succ, QuitLevel, QuitApp, QuitLevelWithoutSwap }

/// <summary>Statistics of one play of a level.</summary>
public partial class LevelLog
{
    public LevelLogResult result;
    public int level, seedId;
    public int shuffleCount, initMoves, currMoves;
    public string targetInfo = "";
    public int numProps, challengeCount, coinObtained;
    public long timePassed;
    /// <summary>
    /// Rounds in which special pieces went off; swaps that neither moved nor made one and matched nothing wanted; special pieces that went off.
    /// </summary>
    public int bombRound, failedOperation, bombExplode;
    /// <summary>Rounds by the number of their cascades; the last entry counts all longer ones.</summary>
    public readonly int[] continuousElim = new int[10];
    public int moveStepLeft, failedCount;
    public int bombCreated, addFiveStep;
    public readonly Dictionary<string, int> usedProps = [];

    /// <summary>Jellies that are gone, by colour.</summary>
    public readonly int[] jellies = new int[(int)ElementColor.Pink + 1];

    public void AddPropUsed() => numProps++;
    public void AddStartPropUsed(StartPropType type) => numProps += type == StartPropType.None ? 0 : 1;
}
