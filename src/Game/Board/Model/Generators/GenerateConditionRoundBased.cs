namespace Tolmira;

/// <summary>Drops its piece every few successful swaps.</summary>
public class GenerateConditionRoundBased : IGenerateCondition
{
    readonly ElementPrototypeHelper helper;
    readonly ItemGenerateCounter counter;
    readonly ElementPrototype prototype;
    readonly int minInterval, maxInterval, maxGenerateCountPerRound, maxGenerateCountTotal;

    /// <summary>Successful swaps until the next drop.</summary>
    int count;

    bool willSpawnThisRound;

    public GenerateConditionRoundBased(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, ElementPrototype prototype, List<int> initCountDown,
        int minInterval, int maxInterval, int maxPerRound, int maxTotal)
    {
        this.helper = helper;
        this.counter = counter;
        this.prototype = prototype;
        (this.minInterval, this.maxInterval) = GenerateIntervals.OrNever(minInterval, maxInterval);
        maxGenerateCountPerRound = maxPerRound;
        maxGenerateCountTotal = maxTotal;
        count = GenerateIntervals.Pick(initCountDown);
        SpawnWhenDue();
        ModelBinder.BindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);
    }

    public bool Setup(bool startDone, bool basedOnSwap) => basedOnSwap || !startDone;

    public bool IsConditionMet() => willSpawnThisRound;

    public int GetPriority() => ItemGenerator.CON_ROUND_BASED;

    public ElementPrototype? GenerateElementPrototype(GridPosition position) =>
        ReachGenerateLimit(prototype) ? null : helper.GetSpawnable(prototype);

    public bool ReachGenerateLimit(ElementPrototype prototype) =>
        counter.RoundCount(prototype) >= maxGenerateCountPerRound || counter.TotalCount(prototype) >= maxGenerateCountTotal;

    public void OnSuccessfulSwitch(object? value)
    {
        willSpawnThisRound = false;
        count--;
        SpawnWhenDue();
    }

    public void ResetCounter() => count = GenerateIntervals.Draw(minInterval, maxInterval);

    public void OnDestroy() => ModelBinder.UnbindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);

    void SpawnWhenDue()
    {
        if (count > 0)
            return;
        willSpawnThisRound = true;
        ResetCounter();
    }
}
