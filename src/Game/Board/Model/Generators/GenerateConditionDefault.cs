namespace Tolmira;

/// <summary>The limits of a default condition by kind; a kind that is not listed has none.</summary>
public class GenerateLimits
{
    public readonly Dictionary<ElementPrototype, int> onBoard = [], perRound = [], total = [];

    /// <summary>What is left of a kind's weight once its target is met, in order of the level's settings.</summary>
    public readonly OrderedDictionary<ElementPrototype, float> reductionRate = [];
}

/// <summary>The ordinary flow of pieces: a weighted pick within the limits of every kind.</summary>
public class GenerateConditionDefault : IGenerateCondition
{
    readonly ElementPrototypeHelper helper;
    readonly GenerateLimits limits;
    readonly ItemGenerateCounter counter;
    readonly MultiDropMode? multiDropMode;

    /// <summary>The share of its weight that a kind keeps now: the rate of a met target, and 0 for clocks when too few moves are left.</summary>
    readonly Dictionary<ElementPrototype, float> activeReductionRate = [];

    readonly Dictionary<GridPosition, ContinuedDropLimiter> colorLimiter = [];
    readonly List<ElementPrototype> validElements = [];
    readonly List<int> validWeights = [];

    public List<(ElementPrototype prototype, int weight)> selfElementWeights { get; private set; } = [];

    /// <summary>Jelly colours that the condition drops without a limit for the level.</summary>
    public readonly HashSet<ElementColor> countUnlimitedJelly = [];

    public GenerateConditionDefault(
        ElementPrototypeHelper helper, GenerateLimits limits, WeightedItems weightedItems, ItemGenerateCounter counter,
        MultiDropMode? multiDropMode, GeneratorWeightedItems? ownWeights)
    {
        this.helper = helper;
        this.limits = limits;
        this.counter = counter;
        this.multiDropMode = multiDropMode;
        InitSelfElementWeights(weightedItems, ownWeights);
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetSatisfied), OnLevelTargetSatisfied);
        EventManager.RegisterEvent(LevelModel.MOVES_LESSTHAN_CLOCK, HandleMovesLessThanClockCount);
    }

    public void InitSelfElementWeights(WeightedItems weightedItems, GeneratorWeightedItems? ownWeights)
    {
        selfElementWeights = ownWeights?.mode switch
        {
            null => weightedItems.elemWeights,
            GeneratorWeightedItems.USE_SELF_MODE => ownWeights.elemWeights,
            GeneratorWeightedItems.OVERRIDE_MODE => [.. ownWeights.elemWeights, .. weightedItems.elemWeights.Where(pair => !IsOwn(pair.prototype))],
            _ => [],
        };
        foreach (var (prototype, weight) in selfElementWeights)
            if (weight > 0
                && prototype.Type is ElementType.Jelly or ElementType.MarkedJelly
                && prototype.Color is >= ElementColor.Red and <= ElementColor.MagicMirror
                && limits.total.GetValueOrDefault(prototype, ItemGeneratorFactory.MAX_COUNT) >= ItemGeneratorFactory.MAX_COUNT)
                countUnlimitedJelly.Add(prototype.Color);

        bool IsOwn(ElementPrototype other) => ownWeights.elemWeights.Exists(own => own.prototype.ShallowMatches(other.Type, other.Color, other.SubType));
    }

    public bool Setup(bool startDone, bool basedOnSwap) => true;

    public bool IsConditionMet() => true;

    public int GetPriority() => ItemGenerator.CON_DEFAULT;

    public ElementPrototype? GenerateElementPrototype(GridPosition position)
    {
        if (selfElementWeights.Count == 0)
            return null;
        if (multiDropMode?.TryGetElementPrototype(this) is { } copy)
            return copy;
        if (!colorLimiter.TryGetValue(position, out var limiter))
            colorLimiter[position] = limiter = new();

        ListCandidates(limiter);
        if (validElements.Count == 0)
            return null;
        var index = GetRandomElementModelByWeights(validWeights);
        if (index == -1)
            return null;
        var picked = validElements[index];
        multiDropMode?.RegisterElementPrototype(this, picked);
        limiter.CountColor(picked.Color);
        return picked;
    }

    /// <summary>Whether one of the kind's own limits is reached.</summary>
    public bool ReachGenerateLimit(ElementPrototype prototype)
    {
        return Reached(limits.perRound, counter.RoundCount(prototype))
            || Reached(limits.total, counter.TotalCount(prototype))
            || Reached(limits.onBoard, counter.BoardCount(prototype));

        bool Reached(Dictionary<ElementPrototype, int> limit, int count) => limit.TryGetValue(prototype, out var most) && count >= most;
    }

    /// <summary>Whether the board lacks what the kind needs, as a key needs a door.</summary>
    public bool RelyOnReachGenerateLimit(ElementPrototype prototype) => counter.GetBoardRelyOnCounts(prototype) == 0;

    /// <summary>A kind's weight after the reductions in force. It is worked out in single precision, so 10 % of 1000 is 99.</summary>
    public int GetActualWeight(ElementPrototype prototype, int weight)
    {
        if (activeReductionRate.Count == 0)
            return weight;
        if (!activeReductionRate.TryGetValue(prototype, out var rate)
            && (prototype.CountedEp == null || !activeReductionRate.TryGetValue(prototype.CountedEp, out rate)))
            return weight;
        return (int)(rate * weight);
    }

    /// <summary>Draws an index by weight; −1 when all weights are 0.</summary>
    public int GetRandomElementModelByWeights(List<int> weights)
    {
        var rest = Chance.Int(0, weights.Sum());
        for (var i = 0; i < weights.Count; i++)
        {
            if (weights[i] > rest)
                return i;
            rest -= weights[i];
        }
        TolmiraDebug.LogError("should never be there? GetRandomElementModelByWeights");
        return -1;
    }

    public void OnLevelTargetSatisfied(object? value)
    {
        if (value is not TargetModel { type: ItemType.Element } target)
            return;
        foreach (var (prototype, rate) in limits.reductionRate)
            if (TargetMatch(prototype, target))
                activeReductionRate[prototype] = rate;
    }

    public bool TargetMatch(ElementPrototype prototype, TargetModel target) =>
        target.subType == (int)ElementType.MusicNote
            ? prototype.Type == ElementType.MusicNote
            : prototype.ShallowMatches((ElementType)target.subType, target.color, 0);

    /// <summary>Stops the drop of clocks, because a new one could no longer run down.</summary>
    public void HandleMovesLessThanClockCount()
    {
        foreach (var (prototype, _) in selfElementWeights)
            if (prototype.Type == ElementType.Clock)
                activeReductionRate[prototype] = 0;
    }

    public void OnDestroy()
    {
        ModelBinder.UnbindProp(nameof(ModelPropKey.LevelTargetSatisfied), OnLevelTargetSatisfied);
        EventManager.UnregisterEvent(LevelModel.MOVES_LESSTHAN_CLOCK, HandleMovesLessThanClockCount);
    }

    void ListCandidates(ContinuedDropLimiter limiter)
    {
        validElements.Clear();
        validWeights.Clear();
        foreach (var (listed, weight) in selfElementWeights)
        {
            // Keys come in a colour; any other family in the list drops as it stands.
            var prototype = listed is { Type: ElementType.Key, IsNotSpawnable: true } ? helper.GetSpawnable(listed) : listed;
            if (prototype == null || RelyOnReachGenerateLimit(prototype) || ReachGenerateLimit(prototype)
                || (prototype.CountedEp != null && ReachGenerateLimit(prototype.CountedEp)))
                continue;
            validElements.Add(prototype);
            validWeights.Add(limiter.ReachLimit(prototype.Color) ? 1 : GetActualWeight(prototype, weight));
        }
    }
}
