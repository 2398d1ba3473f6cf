namespace Tolmira;

/// <summary>One variant of a level: its boards and what drops into them.</summary>
public class SeedConfig
{
    /// <summary>The number by which a level chooses this variant for a play.</summary>
    public int seedId;

    public readonly List<GridConfig> grids = [];
    public List<GeneratorConfig>? generators;
    public LevelGenerateWeightConfig? levelGenerator;
    public FishTargetFinderConfig? fishTargetFinder;
    public ItemGeneratorManagerConfig? itemGeneratorManager;
    public InitUnmatchConfig? initUnmatchConf;
    public readonly CollectRandomConfig collR = new();

    public SeedConfig(TolmiraJSONObject json)
    {
        seedId = json.GetInt("id", 0);
        collR.ParseJson(json);
        foreach (var (index, record) in json.RequireList("grids").Index())
        {
            var grid = Records.In($"board {index + 1}", () => new GridConfig(record ?? throw new RecordException("there is none")));
            grids.Add(grid);
            collR.ParseConfig(grid.collections);
        }
        levelGenerator = json.Read("levelGenerator", one => new LevelGenerateWeightConfig(one));
        if (json.TryGet("generators", out _))
        {
            generators = [.. json.GetList("generators").Select(one => new GeneratorConfig(one))];
            generators.ForEach(generator => generator.SetLevelColorWeight(levelGenerator));
        }
        fishTargetFinder = json.Read("fishTargetFinder", one => new FishTargetFinderConfig(one));
        itemGeneratorManager = json.Read("itemGeneratorManager", one => new ItemGeneratorManagerConfig(one));
        initUnmatchConf = json.Read("initUnmatch", one => new InitUnmatchConfig(one));
    }

    public GridConfig? GetGridConfig(int id) => grids.Find(grid => grid.id == id);

    public void AddGridConfig(GridConfig grid) => grids.Add(grid);

    /// <summary>The numbers of all boards, as texts.</summary>
    public List<string> GetGridList() => grids.ConvertAll(static grid => $"{grid.id}");

    public TolmiraJSONObject GetJsonData()
    {
        var json = TolmiraJSONObject.CreateDict();
        json.Add("id", seedId);
        json.Add("grids", grids.Select(grid => grid.GetJsonData()).ToJsonList());
        json.Add("generators", (generators ?? []).Select(generator => generator.GetJsonData()).ToJsonList());
        if (levelGenerator != null)
            json.Add("levelGenerator", levelGenerator.GetJsonData());
        foreach (var (key, value) in collR.GetJsonData().dict!)
            json.Add(key, value);
        if (fishTargetFinder != null)
            json.Add("fishTargetFinder", fishTargetFinder.GetJsonData());
        if (itemGeneratorManager != null)
            json.Add("itemGeneratorManager", itemGeneratorManager.GetJsonData());
        if (initUnmatchConf != null)
            json.Add("initUnmatch", initUnmatchConf.GetJsonData());
        return json;
    }
}
