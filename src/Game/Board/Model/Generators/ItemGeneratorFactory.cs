namespace Tolmira;

/// <summary>
/// Builds the generators of a level from its settings. Conditions ask the level for its board, its targets and its moves,
/// which are there by the time the first round starts.
/// </summary>
public class ItemGeneratorFactory(LevelModel level)
{
    /// <summary>The number that stands for no limit.</summary>
    public const int MAX_COUNT = 99999;

    List<TargetModel> targetModels = [];

    /// <summary>Builds the generators of the level; null when the level uses the older ones.</summary>
    public ItemGeneratorManager? CreateItemGeneratorManager(ItemGeneratorManagerConfig conf, List<TargetModel> targets)
    {
        if (!conf.useNewMethod)
            return null;
        targetModels = targets;
        var helper = CreateElementPrototypeHelper();
        var weightedItems = CreateWeightedItems(conf.weightedItems, helper);
        var counter = new ItemGenerateCounter(() => level.currentGrid);
        var multiDrop = CreateMultiDropMode(conf.multiDrop);
        List<ItemGenerator?> generators = [null];
        foreach (var generator in conf.itemGenerators)
            generators.Add(CreateItemGenerator(
                helper, weightedItems, counter, multiDrop, generator, conf.MinRedCarpetOnBoard, conf.ContinuesRedCarpetRollsStop));
        helper.InitAllSpecialTypes(weightedItems.SharedColors);
        counter.RegisterAllElementPrototypes(helper.SharedPrototypes);
        return new(generators, weightedItems, counter, multiDrop);
    }

    public ElementPrototypeHelper CreateElementPrototypeHelper() => new();

    public WeightedItems CreateWeightedItems(WeightedItemsConfig conf, ElementPrototypeHelper helper)
    {
        var items = new WeightedItems();
        items.InitElemWeights(conf.weights, helper);
        return items;
    }

    public MultiDropMode? CreateMultiDropMode(MultiDropModeConfig? conf) =>
        conf == null ? null : new(conf.initCountDown, conf.minInterval, conf.maxInterval, conf.maxSpawnPerRound);

    public ItemGenerator CreateItemGenerator(
        ElementPrototypeHelper helper, WeightedItems weightedItems, ItemGenerateCounter counter, MultiDropMode? multiDrop,
        ItemGeneratorConfig conf, int minRedCarpetOnBoard, bool continuesRedCarpetRollsStop)
    {
        GeneratorWeightedItems? ownWeights = null;
        if (conf.weightConfig is { } own)
            (ownWeights = new()).Init(own.mode, own.weights, helper);

        var conditions = new List<IGenerateCondition>();
        if (conf.defaultConfig != null)
            conditions.Add(CreateGenerateConditionDefault(helper, weightedItems, counter, multiDrop, ownWeights, conf.defaultConfig));
        if (conf.presetQueueConfig != null)
            conditions.Add(CreateGenerateConditionItemQueue(helper, conf.presetQueueConfig));
        conditions.AddRange(conf.roundConfigs.Select(one => CreateGenerateConditionRoundBased(helper, counter, one)));
        conditions.AddRange(conf.elimConfigs.Select(one => CreateGenerateConditionItemElim(helper, counter, one)));
        conditions.AddRange(conf.keepConfigs.Select(one => CreateGenerateConditionKeep(helper, counter, one)));
        if (minRedCarpetOnBoard > 0 && conf.GeneRedCarpetRolls)
            conditions.Add(CreateGenerateConditionRedCarpetRolls(helper, counter, minRedCarpetOnBoard, continuesRedCarpetRollsStop));
        return new(conditions, conf.generatorID);
    }

    public GenerateConditionDefault CreateGenerateConditionDefault(
        ElementPrototypeHelper helper, WeightedItems weightedItems, ItemGenerateCounter counter, MultiDropMode? multiDrop,
        GeneratorWeightedItems? ownWeights, ItemGenerateConditionDefaultConfig conf)
    {
        var limits = new GenerateLimits();
        foreach (var (element, data) in conf.data)
        {
            var prototype = helper.GetSharedPrototype(element);
            if (data.maxLimit > 0)
            {
                limits.onBoard[prototype] = data.maxLimit;
                counter.RegisterCountsOnBoard(prototype);
            }
            if (data.maxSpawnPerRound > 0)
                limits.perRound[prototype] = data.maxSpawnPerRound;
            if (data.maxSpawnTotal >= 0)
                limits.total[prototype] = CorrectData(prototype, data.maxSpawnTotal);
            if (data.reductionRate != 100)
                limits.reductionRate[prototype] = data.reductionRate * 0.01f;
        }
        var condition = new GenerateConditionDefault(helper, limits, weightedItems, counter, multiDrop, ownWeights);
        multiDrop?.BindGenerateCondition(condition);
        return condition;
    }

    public GenerateConditionItemQueue CreateGenerateConditionItemQueue(ElementPrototypeHelper helper, ItemGenerateConditionPresetQueueConfig conf) =>
        new(helper, [.. conf.elements.Select(helper.GetSharedPrototype)], conf.cycleTimes);

    public GenerateConditionRoundBased CreateGenerateConditionRoundBased(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, ItemGenerateConditionRoundConfig conf) =>
        new(helper, counter, helper.GetSharedPrototype(conf.element), conf.initCountDown, conf.minInterval, conf.maxInterval,
            OrNone(conf.maxGenePerRound), OrNone(conf.maxGeneTotal));

    public GenerateConditionElim CreateGenerateConditionItemElim(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, ItemGenerateConditionElimConfig conf)
    {
        var prototype = helper.GetSharedPrototype(conf.element);
        counter.RegisterCountsOnBoard(prototype);
        return new(helper, counter, prototype, OrNone(conf.maxGenePerRound), OrNone(conf.maxGeneTotal), OrNone(conf.maxOnBoard), conf.continuesElimStop, level);
    }

    public GenerateConditionKeep CreateGenerateConditionKeep(ElementPrototypeHelper helper, ItemGenerateCounter counter, ItemGenerateConditionKeepConfig conf)
    {
        TolmiraDebug.LogError("ItemGeneratorFactory: no level of this game is meant to have a keep condition.");
        var prototype = helper.GetSharedPrototype(conf.element);
        counter.RegisterCountsOnBoard(prototype);
        return new(helper, counter, prototype, conf.minOnBoard, OrNone(conf.maxOnBoard), conf.startSpawn, GenerateIntervals.Pick(conf.expectedMoves), level);
    }

    public GenerateConditionRedCarpetRolls CreateGenerateConditionRedCarpetRolls(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, int minRedCarpetOnBoard, bool continuesRedCarpetRollsStop) =>
        new(helper, counter, minRedCarpetOnBoard, continuesRedCarpetRollsStop, level);

    /// <summary>The limit of a kind for the level, cut for music notes to what their target asks for.</summary>
    public int CorrectData(ElementPrototype prototype, int total)
    {
        if (prototype.Type != ElementType.MusicNote)
            return total;
        var target = targetModels.Find(one => one.type == ItemType.Element && one.subType == (int)ElementType.MusicNote && one.numReq < total);
        if (target == null)
            return total;
        TolmiraDebug.LogError("wrong music note config!!!" + total);
        return target.numReq;
    }

    static int OrNone(int limit) => limit <= 0 ? MAX_COUNT : limit;
}
