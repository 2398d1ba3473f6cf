namespace Tolmira;

/// <summary>The colour weights that a level file may give for the opening board.</summary>
public class InitUnmatchConfig
{
    public readonly Dictionary<ElementColor, int> colorWeights = [];

    /// <param name="json">Weights by colour name, or a list of colours with their weights.</param>
    public InitUnmatchConfig(TolmiraJSONObject? json)
    {
        if (json?.dict is { } byName)
            foreach (var name in byName.Keys)
                colorWeights.Add(ColorOf(name), json.RequireInt(name));
        else if (json?.list is { } entries)
            foreach (var (color, weight) in entries.Select((entry, index) => Records.In(
                $"entry {index}", () => entry is null ? throw new RecordException("null") : (ColorOf(entry.Require("color").s), entry.RequireInt("weight")))))
                colorWeights.Add(color, weight);
    }

    /// <summary>Switches the level's own weights on, seven colours alike, or off when there are some.</summary>
    public void Add()
    {
        if (colorWeights.Count > 0)
        {
            colorWeights.Clear();
            return;
        }
        ElementColor[] colors =
            [ElementColor.Blue, ElementColor.Brown, ElementColor.Green, ElementColor.Yellow, ElementColor.Red, ElementColor.Purple, ElementColor.MagicMirror];
        foreach (var color in colors)
            colorWeights.Add(color, 1000);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var list = TolmiraJSONObject.CreateList();
        foreach ((var color, var weight) in colorWeights)
        {
            if (weight <= 0)
                continue;
            var entry = TolmiraJSONObject.CreateDict();
            entry.Add("color", (int)color);
            entry.Add("weight", weight);
            list.Add(entry);
        }
        return list;
    }

    /// <param name="word">The colour's name or its number.</param>
    static ElementColor ColorOf(string word) => DataUtil.ParseEnum<ElementColor>(word) is >= ElementColor.Red and <= ElementColor.MagicMirror and var color
        ? color
        : throw new RecordException($"there is no colour {word}");
}
