namespace Tolmira;

/// <summary>How many collectibles of each kind and size a play shows, as a level file describes it.</summary>
public class CollectRandomConfig
{
    /// <summary>The wanted count for each kind and size, in the order of the file.</summary>
    public readonly OrderedDictionary<string, int> collNumConf = [];

    /// <summary>How many collectibles of each kind and size lie on the board that was read last; bears don't count.</summary>
    public Dictionary<string, int> collSceneConf = [];

    public readonly List<CollectRandomConfigUnit> confList = [];

    /// <summary>The places of the collectibles to show when no random choice works out.</summary>
    public HashSet<GridPosition>? presetCollR;

    public CollectRandomConfig()
    {
    }

    public CollectRandomConfig(TolmiraJSONObject variant) => ParseJson(variant);

    public void ParseJson(TolmiraJSONObject variant)
    {
        if (variant.TryGet("collR", out var counts))
            Records.In("\"collR\"", () => ReadCounts(counts));
        if (variant.TryGet("presetCollR", out _))
            presetCollR = [.. variant.GetInts("presetCollR").Chunk(2).Where(pair => pair.Length == 2).Select(pair => new GridPosition(pair[0], pair[1]))];
    }

    public void ParseConfig(List<CollectionConfig>? collections)
    {
        if (collections != null)
            collSceneConf = collections
                .Where(collection => collection.type != CollectionType.Bear)
                .CountBy(collection => collection.GetKeyByTypeAndSpan())
                .ToDictionary();
    }

    public TolmiraJSONObject GetJsonData()
    {
        var counts = TolmiraJSONObject.CreateList();
        foreach (var (key, count) in collNumConf)
        {
            var one = TolmiraJSONObject.CreateDict();
            one.Add(key, count);
            counts.Add(one);
        }
        var record = TolmiraJSONObject.CreateDict();
        record.Add("collR", counts);
        if (presetCollR is { Count: > 0 })
            record.Add("presetCollR", presetCollR.SelectMany(static place => new[] { place.row, place.col }).ToJsonList());
        return record;
    }

    /// <summary>Reads the counts: of a list of objects the first member of each, of a single object all members.</summary>
    int ReadCounts(TolmiraJSONObject counts)
    {
        var members = counts.list is { } list
            ? list.SelectMany(one => one?.dict?.Take(1) ?? [])
            : counts.dict ?? throw new RecordException("neither a list nor an object");
        foreach (var (key, value) in members)
        {
            var count = value?.i ?? throw new RecordException($"\"{key}\" has no count");
            collNumConf.Add(key, count);
            var unit = new CollectRandomConfigUnit();
            unit.ParseConf(key, count);
            confList.Add(unit);
        }
        return confList.Count;
    }
}

/// <summary>One kind and size of collectible with its wanted count.</summary>
public class CollectRandomConfigUnit
{
    public CollectionType type;
    public int rowSpan, colSpan, numInConf;

    public CollectRandomConfigUnit()
    {
    }

    public CollectRandomConfigUnit(CollectionType type, int rowSpan, int colSpan, int count)
    {
        this.type = type;
        this.rowSpan = rowSpan;
        this.colSpan = colSpan;
        numInConf = count;
    }

    public void ParseConf(string key, int count)
    {
        if (key.Split('_') is not [var kind, var rows, var cols, ..])
            throw new RecordException($"\"{key}\" is not kind_span_span");
        type = DataUtil.ParseEnum<CollectionType>(kind);
        rowSpan = StringUtil.TryParseString(rows, 0);
        colSpan = StringUtil.TryParseString(cols, 0);
        numInConf = count;
    }
}
