namespace Tolmira;

/// <summary>Keeps some pieces of a kind on the board while their target needs them, at a pace that fits the moves.</summary>
public class GenerateConditionKeep(
    ElementPrototypeHelper helper, ItemGenerateCounter counter, ElementPrototype prototype,
    int minCountsOnBoard, int maxCountsOnBoard, int spawnFlag, int expectedMoves, LevelModel level) : IGenerateCondition
{
    TargetModel? targetBond;

    /// <summary>How many pieces must drop in the round before the condition's next one, unless the board has too few of its kind.</summary>
    int spawnFlagCounter;

    public bool Setup(bool startDone, bool basedOnSwap)
    {
        SetupPerRound();
        return true;
    }

    public void SetupPerRound()
    {
        if (targetBond == null)
            BindTargetModel();
        spawnFlagCounter = spawnFlag;
    }

    public void BindTargetModel()
    {
        targetBond = level.targets.Find(target => target.type == ItemType.Element && target.subType == (int)prototype.Type);
        if (targetBond == null)
            TolmiraDebug.LogError("Cant find model to bind!!");
    }

    public bool IsConditionMet()
    {
        if (targetBond == null)
            return false;
        var onBoard = GetElemCountsOnBoard();
        var need = targetBond.GetRemainNum() - onBoard;
        if (need <= 0)
            return false;
        if (onBoard < minCountsOnBoard)
            return true;
        if (onBoard >= maxCountsOnBoard || counter.SpawnTotalThisRound < spawnFlagCounter)
            return false;
        var movesMeant = level.originalMoves - expectedMoves;
        return movesMeant == 0 || (level.moves - expectedMoves) * targetBond.numReq / movesMeant < need;
    }

    public int GetElemCountsOnBoard() => counter.BoardCount(prototype.CountedEp ?? prototype);

    public ElementPrototype? GenerateElementPrototype(GridPosition position)
    {
        spawnFlagCounter = counter.SpawnTotalThisRound + spawnFlag;
        return helper.GetSpawnable(prototype);
    }

    public int GetPriority() => ItemGenerator.CON_ITEM_KEEP;

    public void OnDestroy()
    {
    }
}
