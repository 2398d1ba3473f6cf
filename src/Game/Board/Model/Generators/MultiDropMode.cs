namespace Tolmira;

/// <summary>
/// Double drops. While they are on, every plain jelly that a default condition draws is followed by one more of its kind:
/// the very next piece that this condition is asked for.
/// </summary>
public class MultiDropMode
{
    public const int MAX_CONTINUOUS_DROP = 2;

    readonly int initCount, minInterval, maxInterval, maxLimit;
    readonly Dictionary<IGenerateCondition, int> spawnCounters = [];
    readonly Dictionary<IGenerateCondition, ElementPrototype?> registeredElements = [];
    bool activeThisRound;

    /// <summary>Successful swaps left until double drops begin.</summary>
    int count;

    public MultiDropMode(List<int> initCounts, int minInterval, int maxInterval, int maxLimit)
    {
        (this.minInterval, this.maxInterval) = GenerateIntervals.OrNever(minInterval, maxInterval);
        this.maxLimit = maxLimit;
        count = initCount = GenerateIntervals.Pick(initCounts);
        ModelBinder.BindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);
        StartWhenDue();
    }

    public void BindGenerateCondition(IGenerateCondition condition)
    {
        spawnCounters[condition] = 0;
        registeredElements[condition] = null;
    }

    public void Reset()
    {
        foreach (var condition in spawnCounters.Keys)
        {
            spawnCounters[condition] = 0;
            registeredElements[condition] = null;
        }
        count = GenerateIntervals.Draw(minInterval, maxInterval);
    }

    public void OnSuccessfulSwitch(object? value)
    {
        activeThisRound = false;
        count--;
        StartWhenDue();
    }

    /// <summary>The copy to drop now, or null when a fresh piece is due.</summary>
    public ElementPrototype? TryGetElementPrototype(IGenerateCondition condition)
    {
        if (!activeThisRound || spawnCounters.GetValueOrDefault(condition) % MAX_CONTINUOUS_DROP != 1)
            return null;
        CountSpawn(condition);
        return registeredElements[condition];
    }

    /// <summary>Notes the piece that a condition has drawn, so that its copy follows; only plain jellies are doubled.</summary>
    public void RegisterElementPrototype(IGenerateCondition condition, ElementPrototype prototype)
    {
        if (!activeThisRound || prototype.Type != ElementType.Jelly)
            return;
        CountSpawn(condition);
        registeredElements[condition] = prototype;
    }

    public void CountSpawn(IGenerateCondition condition)
    {
        spawnCounters[condition] = spawnCounters.GetValueOrDefault(condition) + 1;
        if (spawnCounters[condition] > maxLimit)
            activeThisRound = false;
    }

    public void OnDestroy() => ModelBinder.UnbindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);

    public string GetDebugInfo() =>
        $"initCount:{initCount} minInterval:{minInterval} maxInterval:{maxInterval} maxDropPerRound:{maxLimit} countDown:{count}";

    void StartWhenDue()
    {
        if (count > 0)
            return;
        activeThisRound = true;
        Reset();
    }
}

/// <summary>Countdowns of swaps, as generation settings give them.</summary>
static class GenerateIntervals
{
    /// <summary>The interval as given; two zeros become one that never ends.</summary>
    public static (int min, int max) OrNever(int min, int max) =>
        min == 0 && max == 0 ? (ItemGeneratorFactory.MAX_COUNT, ItemGeneratorFactory.MAX_COUNT) : (min, max);

    /// <summary>A random number of the interval, both ends included.</summary>
    public static int Draw(int min, int max) => Chance.Int(min, max + 1);

    /// <summary>One of the values at random; 0 when there are none.</summary>
    public static int Pick(List<int> values) => values.Count == 0 ? 0 : values[Chance.Int(0, values.Count)];
}
