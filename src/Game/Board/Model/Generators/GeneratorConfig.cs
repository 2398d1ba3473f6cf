namespace Tolmira;

/// <summary>A generator of the older kind: a plain list of weighted pieces.</summary>
public class GeneratorConfig
{
    public int generatorId = -1;
    public GeneratorElementConfig[]? elements;

    /// <summary>With a <see cref="loopRound"/> above 0 one piece drops every so many rounds, from round <see cref="loopStart"/> on.</summary>
    public int loopRound, loopStart;

    /// <summary>Whether the generator makes the level's gifts.</summary>
    public bool isGift;

    public GeneratorConfig()
    {
    }

    public GeneratorConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        generatorId = record.GetInt("id", -1);
        if (record.TryGet("elements", out _))
            elements = [.. record.GetList("elements").Select(one => new GeneratorElementConfig(one))];
        loopRound = record.GetInt("loopRound", 0);
        loopStart = record.GetInt("loopStart", 0);
        isGift = record.GetBool("isGift", false);
    }

    /// <summary>Gives the level's colour weights to the entries that have none of their own.</summary>
    public void SetLevelColorWeight(LevelGenerateWeightConfig? level)
    {
        foreach (var element in elements ?? [])
            if (!element.useCustom)
                element.colorWeights = level?.levelColorWeight?.ToArray();
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("id", generatorId);
        if (elements != null)
            record.Add("elements", elements.Select(one => one.GetJsonData()).ToJsonList());
        if (loopRound > 0)
        {
            record.Add("loopRound", loopRound);
            record.Add("loopStart", loopStart);
        }
        if (isGift)
            record.Add("isGift", true);
        return record;
    }
}

/// <summary>One weighted kind of piece, with a weight for every colour from red to popcorn.</summary>
public class GeneratorElementConfig
{
    public ElementType type = ElementType.Jelly;
    public int subType, weight = 1;

    /// <summary>Whether the entry has colour weights of its own in place of the level's.</summary>
    public bool useCustom;

    public int[]? colorWeights = new int[LevelGenerateWeightConfig.Colors];

    public GeneratorElementConfig()
    {
    }

    public GeneratorElementConfig(TolmiraJSONObject record)
    {
        type = (ElementType)record.RequireInt("type");
        subType = record.GetInt("subType", 0);
        weight = record.GetInt("weight", 0);
        useCustom = record.GetBool("useCustom", false);
        colorWeights = record.TryGet("colorWeight", out _) ? [.. record.GetInts("colorWeight")] : null;
    }

    public TolmiraJSONObject GetJsonData()
    {
        var ownColors = useCustom && colorWeights is { } own && own.Any(one => one != 0);
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("weight", weight);
        record.AddAboveZero("subType", subType);
        record.Add("useCustom", ownColors);
        if (ownColors)
            record.Add("colorWeight", colorWeights!.ToJsonList());
        return record;
    }
}
