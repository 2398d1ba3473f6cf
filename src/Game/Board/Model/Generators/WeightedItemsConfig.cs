namespace Tolmira;

/// <summary>The kinds of piece that drop in a level, and how often. A missing list means six colours of jelly.</summary>
public class WeightedItemsConfig
{
    static readonly ElementColor[] Standard =
        [ElementColor.Blue, ElementColor.Green, ElementColor.Yellow, ElementColor.Red, ElementColor.Brown, ElementColor.Purple];

    /// <summary>The kinds of piece that drop, each with its weight. Two entries for the same kind stay two.</summary>
    public readonly List<(ElementConfig element, int weight)> weights = [];

    public WeightedItemsConfig(TolmiraJSONObject? records)
    {
        if (records == null)
            CreateDefaultWeightedItemsConfig();
        else
            weights = ReadWeights(records, "weightedItems");
    }

    public void CreateDefaultWeightedItemsConfig() => weights.AddRange(Standard.Select(color => (Jelly(color), 1000)));

    /// <summary>Replaces all entries by one jelly for each colour, from the colour weights of a level with older generators.</summary>
    public void CreateWeightedItemsConfigByOldConfig(IReadOnlyList<int>? colorWeights)
    {
        if (colorWeights == null)
            return;
        weights.Clear();
        weights.AddRange(colorWeights.Select(static (weight, index) => (Jelly((ElementColor)(index + 1)), weight)));
    }

    /// <summary>Takes the last entry away; false when there is none.</summary>
    public bool Remove() => weights.RemoveLast();

    public TolmiraJSONObject GetJsonData() => WriteWeights(weights.Where(static pair => pair.weight > 0));

    public static List<(ElementConfig element, int weight)> ReadWeights(TolmiraJSONObject records, string name) =>
        [.. (records.list ?? throw new RecordException($"\"{name}\" is no list")).Select((record, index) => Records.In(
            $"entry {index} of \"{name}\"",
            () => record is null ? throw new RecordException("null") : (new ElementConfig(record.Require("element")), record.RequireInt("weight"))))];

    public static TolmiraJSONObject WriteWeights(IEnumerable<(ElementConfig element, int weight)> weights) =>
        weights.Select(pair =>
        {
            var record = TolmiraJSONObject.CreateDict();
            record.Add("element", pair.element.GetJsonData());
            record.Add("weight", pair.weight);
            return record;
        }).ToJsonList();

    static ElementConfig Jelly(ElementColor color) => new(ElementType.Jelly, color, 1, 0);
}

/// <summary>The weights of a single generator.</summary>
public class GeneratorWeightedItemsConfig
{
    /// <summary>0 if the weights replace all of the level's, 1 if they replace only those of the kinds listed, also by a weight of 0.</summary>
    public int mode;

    public readonly List<(ElementConfig element, int weight)> weights = [];

    public GeneratorWeightedItemsConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        mode = record.GetInt("mode", 0);
        if (record.TryGet("elemWeights", out var pairs))
            weights = WeightedItemsConfig.ReadWeights(pairs, "elemWeights");
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("mode", mode);
        record.Add("elemWeights", WeightedItemsConfig.WriteWeights(weights));
        return record;
    }
}
