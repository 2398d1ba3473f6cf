namespace Tolmira;

/// <summary>Drops a roll of red carpet while the board lacks carpet, counting what the rolls on it will lay.</summary>
public class GenerateConditionRedCarpetRolls : IGenerateCondition
{
    /// <summary>How many cells of carpet one roll is expected to lay; it really goes on until something stops it.</summary>
    const int RED_CARPET_COUNT_OF_ROLL = 10;

    /// <summary>The rolls on the board at the start of the round: one count for all generators.</summary>
    sealed class Rolls
    {
        public int onBoard;
        public bool countAnew;
    }

    static readonly StageLocal<Rolls> shared = new(() => new());

    readonly ItemGenerateCounter counter;
    readonly ElementPrototype roll;
    readonly int minRedCarpetOnBoard;
    readonly bool continuesRedCarpetRollsStop;
    readonly LevelModel level;

    public GenerateConditionRedCarpetRolls(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, int minRedCarpetOnBoard, bool continuesRedCarpetRollsStop, LevelModel level)
    {
        this.counter = counter;
        this.minRedCarpetOnBoard = minRedCarpetOnBoard;
        this.continuesRedCarpetRollsStop = continuesRedCarpetRollsStop;
        this.level = level;
        roll = helper.GetSharedPrototype(ElementType.RedCarpetRolls, ElementColor.None, 0, 1);
        Engine.Instance.StateChangeEvent += Reset;
    }

    public bool Setup(bool startDone, bool basedOnSwap) => true;

    public int GetPriority() => ItemGenerator.CON_RED_CARPET_ROLLS;

    public bool IsConditionMet()
    {
        var total = GetRedCarpetTotalCount();
        return total < minRedCarpetOnBoard && (!continuesRedCarpetRollsStop || total < GetTargetCount());
    }

    public ElementPrototype? GenerateElementPrototype(GridPosition position) => roll;

    public int GetRedCarpetTotalCount()
    {
        var rolls = shared.Value;
        if (rolls.countAnew)
        {
            rolls.countAnew = false;
            rolls.onBoard = level.currentGrid.CountActive(ElementModel.VerifyRedCarpetRollsFilter);
        }
        return level.currentGrid.CountActive(RedCarpetModel.VerifyFilter) + (counter.RoundCount(roll) + rolls.onBoard) * RED_CARPET_COUNT_OF_ROLL;
    }

    public int GetTargetCount() =>
        level.targets.Find(target => target.EqualItem(ItemType.Addition, (int)AdditionType.RedCarpet, ElementColor.None))?.GetRemainNum() ?? 0;

    public void Reset(EngineState state)
    {
        if (state != EngineState.RoundEnded)
            return;
        shared.Value.onBoard = 0;
        shared.Value.countAnew = true;
    }

    public void OnDestroy()
    {
        if (Engine.s_instance is { } engine)
            engine.StateChangeEvent -= Reset;
    }
}
