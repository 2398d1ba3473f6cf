namespace Tolmira;

/// <summary>The tables of the game and the list of its levels.</summary>
public partial class GameConfig : Singleton<GameConfig>
{
    /// <summary>The events of a popup panel that comes up: its show effect begins, and is done. They carry the panel's name.</summary>
    public const string UI_VIEW_SHOW_START = nameof(UI_VIEW_SHOW_START), UI_VIEW_SHOW_FINISHED = nameof(UI_VIEW_SHOW_FINISHED);

    const int LastMainLevel = 100000, LastBonusLevel = 110000;

    static readonly StageLocal<float> hintInterval = new(() => 5);
    static readonly StageLocal<bool> matchFoursquare = new(() => true);
    static readonly StageLocal<int> jovType = new();

    readonly Dictionary<int, LevelConfig> levels = [], sideLevels = [];
    readonly List<LevelConfig> bonusLevels = [];
    bool isLoaded;
    LevelConfig? withBoards;

    /// <summary>Seconds until the board shows again where its pieces fall.</summary>
    public static float DIR_INTERVAL => 20;

    /// <summary>Seconds without a move until the board gives a hint.</summary>
    public static float HINT_INTERVAL { get => hintInterval.Value; set => hintInterval.Value = value; }

    /// <summary>Whether four pieces in a square match, too.</summary>
    public static bool MATCH_FOURSQUARE { get => matchFoursquare.Value; set => matchFoursquare.Value = value; }

    /// <summary>The variant of the rules; this game plays 0, developers may try 1.</summary>
    public static int JOV_TYPE { get => jovType.Value; set => jovType.Value = value; }

    /// <summary>The numbers of the main levels that are open, in order.</summary>
    public List<int> levelIdList { get; } = [];

    /// <summary>Raised when the tables, the levels and the profile are loaded.</summary>
    public event Action? LoadComplete;

    /// <summary>
    /// Loads the tables, the levels and the profile, once in a run. It throws when something is missing or broken that the game can't do without, and
    /// there is no second try.
    /// </summary>
    public void Load()
    {
        if (isLoaded)
            return;
        isLoaded = true;
        // Prices, rewards and boosters: if a broken table counted as empty, the player would pay for it.
        foreach (var name in (string[])["DataAllLevel-LevelSetConf", "CommonConf", "PropConf", "GiftList"])
            _ = GetConfig(name) ?? throw new RecordException($"the table \"{name}\" is empty or broken");
        _ = ScriptableObjectTask.Current;       // a fault in the days must not pass for one in the player's tasks, which would begin anew
        LevelSetConfig.Current.Init();          // says how many levels are open
        ParseLevels(GetConfig("DataAllLevel-levels"));
        TutorialManager.Instance?.Init();
        LevelSupplyConfig.Current.Init();
        UserConfig.Instance.Init();
        LoadComplete?.Invoke();
    }

    public void ParseLevels(TolmiraJSONObject? json)
    {
        levels.Clear();
        sideLevels.Clear();
        levelIdList.Clear();
        bonusLevels.Clear();
        foreach (var record in json?.RequireList("levels") ?? throw new RecordException("the list of levels is empty or broken"))
        {
            var level = new LevelConfig(record!);
            if (level.id > LastBonusLevel)
                sideLevels.Add(level.id, level);
            else if (level.id > LastMainLevel)
                bonusLevels.Add(level);
            else if (level.id <= LevelSetConfig.Current.MaxOpenedLevel)
            {
                levels.Add(level.id, level);
                levelIdList.Add(level.id);
            }
        }
        levelIdList.Sort();
    }

    /// <summary>Finds a main level that is open, a side level or a bonus level by its number; null when there is none.</summary>
    public LevelConfig? GetLevel(int level) =>
        levels.GetValueOrDefault(level) ?? sideLevels.GetValueOrDefault(level) ?? bonusLevels.FindLast(bonus => bonus.id == level);

    /// <summary>
    /// Reads the boards of a level from their own file, and forgets those of the level before, which would fill the memory on a long evening.
    /// </summary>
    public void ReadBoards(LevelConfig level)
    {
        if (level.seeds is { Count: > 0 })
            return;
        withBoards?.seeds = null;
        withBoards = level;
        level.SetSeeds(GetConfig("level" + level.id)?["seeds"]);
    }

    /// <summary>Lets a test board be played in a level's place until the game is closed.</summary>
    public void Replace(LevelConfig level) => levels[level.id] = level;

    /// <summary>A table, read anew each time; null when its text is broken. One that doesn't exist is an error.</summary>
    public TolmiraJSONObject? GetConfig(string name) =>
        TolmiraJSON.Deserialize(Assets.Text("Data/" + name) ?? throw new FileNotFoundException($"There is no table \"{name}\"."), omitError: true);

    /// <summary>Reads the sheets of a table, each by its name.</summary>
    public static Dictionary<string, TolmiraJSONObject?> GetConfigCompeleteScene(string confName) =>
        new(Instance.GetConfig(confName)?.dict ?? throw new FormatException($"The table \"{confName}\" cannot be read."));

    /// <summary>The rows of a table; none, and a line in the log, when it is empty or broken.</summary>
    /// <param name="reader">The text with which the line in the log begins.</param>
    public static IReadOnlyList<(string key, TolmiraJSONObject row)> ReadRows(string name, string reader, string note = "")
    {
        if (Instance.GetConfig(name) is not { isDict: true } table)
        {
            TolmiraDebug.LogError($"{reader} is null.{note}");
            return [];
        }
        if (table.count != 1)
            TolmiraDebug.LogError($"{reader} should has only one object.{note}");
        (string, TolmiraJSONObject)[] rows = [.. GetRows(table)];
        if (rows.Length == 0)
            TolmiraDebug.LogError($"{reader} has no items.{note}");
        return rows;
    }

    /// <summary>The rows of a table's only sheet, in the order of the text.</summary>
    public static IEnumerable<(string key, TolmiraJSONObject row)> GetRows(TolmiraJSONObject table) =>
        table.dict!.Values.FirstOrDefault()?.dict?.Select(row => (row.Key, row.Value!)) ?? [];

    /// <summary>The bonus levels, in the order of the levels' list.</summary>
    public IReadOnlyList<LevelConfig> GetBonusLevelList() => bonusLevels;

    public static bool IsNetworkConnected() => Desktop.Online;

    public static string GetSpineElementResName() => "Level/Elements/SpineElements";
}
