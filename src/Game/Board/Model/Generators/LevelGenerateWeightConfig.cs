namespace Tolmira;

/// <summary>A level's colour weights, and how many pieces of a kind may be on its boards.</summary>
public class LevelGenerateWeightConfig
{
    /// <summary>How many colours there are, from red to popcorn.</summary>
    public static readonly int Colors = Enum.GetValues<ElementColor>().Length - 1;

    public List<int>? levelColorWeight;
    public List<GenerateTypeConfig>? genTypeConfs;

    public LevelGenerateWeightConfig()
    {
    }

    public LevelGenerateWeightConfig(TolmiraJSONObject record)
    {
        var given = record.GetInts("colorWeight");
        if (given.Count > Colors)
            TolmiraDebug.LogError("Overlow colorWeight config!");
        levelColorWeight = [.. given.Concat(Enumerable.Repeat(0, Colors)).Take(Colors)];
        genTypeConfs = [.. record.GetList("dropController").Select(one => new GenerateTypeConfig(one))];
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        if (levelColorWeight != null)
            record.Add("colorWeight", levelColorWeight.ToJsonList());
        if (genTypeConfs != null)
            record.Add("dropController", genTypeConfs.Select(one => one.GetJsonData()).ToJsonList());
        return record;
    }
}

/// <summary>The most pieces of one kind on a board; 0 for no limit.</summary>
public class GenerateTypeConfig
{
    public ElementType type = ElementType.Jelly;
    public int maxIn;

    public GenerateTypeConfig()
    {
    }

    public GenerateTypeConfig(TolmiraJSONObject record)
    {
        type = (ElementType)record.GetInt("type", 0);
        maxIn = record.GetInt("maxIn", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        UpdateJsonData(record);
        return record;
    }

    public void UpdateJsonData(TolmiraJSONObject record)
    {
        record.Set("type", (int)type);
        record.Set("maxIn", maxIn);
    }
}
