namespace Tolmira;

/// <summary>One generator: the conditions under which it drops something, and weights of its own.</summary>
public class ItemGeneratorConfig
{
    /// <summary>The number that the level's author sees; it selects no cells.</summary>
    public int generatorID;

    /// <summary>Whether the generator drops rolls of red carpet while the board lacks carpet.</summary>
    public bool GeneRedCarpetRolls { get; }

    public ItemGenerateConditionDefaultConfig? defaultConfig;
    public ItemGenerateConditionPresetQueueConfig? presetQueueConfig;
    public readonly List<ItemGenerateConditionElimConfig> elimConfigs = [];
    public readonly List<ItemGenerateConditionRoundConfig> roundConfigs = [];
    public readonly List<ItemGenerateConditionKeepConfig> keepConfigs = [];
    public GeneratorWeightedItemsConfig? weightConfig;

    public ItemGeneratorConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        generatorID = record.GetInt("generatorID", 0);
        GeneRedCarpetRolls = record.GetBool("geneRedCarpetRolls", false);
        defaultConfig = record.Read("geneConditionDefault", json => new ItemGenerateConditionDefaultConfig(json));
        presetQueueConfig = record.Read("geneConditionPresetQueue", json => new ItemGenerateConditionPresetQueueConfig(json));
        elimConfigs.AddRange(record.GetList("geneConditionElim").Select(one => new ItemGenerateConditionElimConfig(one)));
        roundConfigs.AddRange(record.GetList("geneConditionRound").Select(one => new ItemGenerateConditionRoundConfig(one)));
        keepConfigs.AddRange(record.GetList("geneConditionKeep").Select(one => new ItemGenerateConditionKeepConfig(one)));
        weightConfig = record.Read("generatorWeights", json => new GeneratorWeightedItemsConfig(json));
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("generatorID", generatorID);
        if (defaultConfig != null)
            record.Add("geneConditionDefault", defaultConfig.GetJsonData());
        if (presetQueueConfig != null)
            record.Add("geneConditionPresetQueue", presetQueueConfig.GetJsonData());
        if (elimConfigs.Count > 0)
            record.Add("geneConditionElim", elimConfigs.Select(one => one.GetJsonData()).ToJsonList());
        if (roundConfigs.Count > 0)
            record.Add("geneConditionRound", roundConfigs.Select(one => one.GetJsonData()).ToJsonList());
        if (keepConfigs.Count > 0)
            record.Add("geneConditionKeep", keepConfigs.Select(one => one.GetJsonData()).ToJsonList());
        if (weightConfig != null)
            record.Add("generatorWeights", weightConfig.GetJsonData());
        return record;
    }
}
