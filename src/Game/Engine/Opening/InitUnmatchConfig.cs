namespace Tolmira;

/// <summary>The colour weights that a level file may give for the opening board.</summary>
public class InitUnmatchConfig
{
    public readonly Dictionary<ElementColor, int> colorWeights = [];

    /// <param name="json">Weights by colour name, or a list of colours with their weights.</param>
    public InitUnmatchConfig(TolmiraJSONObject? json)
    {
        if (json?.dict is { } byName)
            foreach ((var name, var weight) in byName)
                colorWeights.Add(DataUtil.ParseEnum<ElementColor>(name), weight!.i);
        else if (json?.list is { } entries)
            foreach (var entry in entries)
                colorWeights.Add((ElementColor)entry!["color"]!.i, entry["weight"]!.i);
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
}
