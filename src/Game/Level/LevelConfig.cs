namespace Tolmira;

/// <summary>One entry of the level list.</summary>
public class LevelConfig
{
    public int id, moves;

    /// <summary>Whether arrows show which way pieces fall.</summary>
    public bool isShowDirection;

    /// <summary>Whether special pieces come along when the camera moves on.</summary>
    public bool keepBombsToNextBoard = true;

    /// <summary>The score for each of the three stars.</summary>
    public readonly List<int> starScores = [];

    public readonly List<TargetConfig> targets = [];

    /// <summary>Boosters that the level's entry may name, though no rule of the game uses them.</summary>
    public readonly List<StartPropType> items = [];
    public readonly List<PropsType> propInLvList = [];
    public readonly List<StartPropType> startPropList = [];

    /// <summary>The level's variants, from its own file; null until the level is entered, and again once another one is.</summary>
    public List<SeedConfig>? seeds;

    /// <summary>Which seeds are dealt at which number of plays, see <see cref="LevelDiffInfo"/>.</summary>
    public string DiffConf = "";

    public LevelConfig() => seeds = [];

    public LevelConfig(TolmiraJSONObject json)
    {
        id = json.RequireInt("id");
        moves = json.RequireInt("moves");
        DiffConf = json.GetString("diff", "");
        starScores = json.TryGet("starScores", out _) ? json.GetInts("starScores") : [1000, 3000, 7000];
        targets.AddRange(json.RequireList("targets")
            .Select((one, index) => Records.In($"target {index + 1}", () => new TargetConfig(one ?? throw new RecordException("there is none"))))
            .Where(target => target.type != ItemType.None));
        items.AddRange(json.GetInts("items").Select(item => (StartPropType)item));
        propInLvList.AddRange(ReadNames<PropsType>(json, "props"));
        startPropList.AddRange(ReadNames<StartPropType>(json, "startProps"));
        if (json.TryGet("seeds", out var seedsJson))
            SetSeeds(seedsJson);
        isShowDirection = json.GetBool("isShowDirection", false);
        keepBombsToNextBoard = json.GetBool("keepBombsToNextBoard", true);
    }

    public void SetSeeds(TolmiraJSONObject? seedsJSON) =>
        seeds = seedsJSON?.list?
            .Select((one, index) => Records.In($"seed {index + 1}", () => new SeedConfig(one ?? throw new RecordException("there is none"))))
            .ToList();

    public SeedConfig? GetSeedConfigById(int seedId) => seeds?.Find(seed => seed.seedId == seedId);

    public string GetJsonData()
    {
        var json = TolmiraJSONObject.CreateDict();
        json.Add("id", id);
        json.Add("moves", moves);
        if (DiffConf != "")
            json.Add("diff", DiffConf);
        json.Add("starScores", starScores.ToJsonList());
        json.Add("targets", targets.Where(target => target.type != ItemType.None).Select(target => target.GetJsonData()).ToJsonList());
        json.Add("items", items.Select(item => (int)item).ToJsonList());
        if (propInLvList.Count > 0)
            json.Add("props", propInLvList);
        if (startPropList.Count > 0)
            json.Add("startProps", startPropList);
        if (isShowDirection)
            json.Add("isShowDirection", true);
        if (!keepBombsToNextBoard)
            json.Add("keepBombsToNextBoard", false);
        json.Add("seeds", (seeds ?? []).Select(seed => seed.GetJsonData()).ToJsonList());
        return TolmiraJSON.Serialize(json, true);
    }

    static IEnumerable<T> ReadNames<T>(TolmiraJSONObject json, string key) where T : struct, Enum =>
        json.GetList(key).Select(name => DataUtil.GetEnum(typeof(T), name.s, ignoreCase: true) is T value
            ? value
            : throw new RecordException($"\"{key}\": \"{name.s}\" is none of {string.Join(", ", Enum.GetNames<T>())}"));
}
