namespace Tolmira;

/// <summary>One generator: the conditions under which it drops something, and weights of its own.</summary>
public class ItemGeneratorConfig
{
    /// <summary>Should be the generator's place in the level's list, counted from 1: cells find their generator by that place.</summary>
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

    /// <summary>Adds a condition of a kind with its defaults; false when there is no such kind, or no room for a second one.</summary>
    /// <param name="name">"default" and "presetQueue" stand alone, "elim", "round" and "keep" may come several times.</param>
    public bool AddGeneratorCondition(string name)
    {
        switch (name)
        {
            case "default" when defaultConfig == null:
                defaultConfig = new(null);
                return true;
            case "presetQueue" when presetQueueConfig == null:
                presetQueueConfig = new(null);
                return true;
            case "elim":
                elimConfigs.Add(new(null));
                return true;
            case "round":
                roundConfigs.Add(new(null));
                return true;
            case "keep":
                keepConfigs.Add(new(null));
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Takes the last condition of a kind away; false when there is no such kind, or none left of those that may come several times.
    /// </summary>
    public bool RemoveGeneratorCondition(string name)
    {
        switch (name)
        {
            case "default":
                defaultConfig = null;
                return true;
            case "presetQueue":
                presetQueueConfig = null;
                return true;
            case "elim":
                return elimConfigs.RemoveLast();
            case "round":
                return roundConfigs.RemoveLast();
            case "keep":
                return keepConfigs.RemoveLast();
            default:
                return false;
        }
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("generatorID", generatorID);
        if (GeneRedCarpetRolls)
            record.Add("geneRedCarpetRolls", true);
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
