using System.Globalization;

namespace Tolmira;

/// <summary>Which lines fit when the player comes home: after a won level, after a lost one, or just so; and when somebody has had her say.</summary>
public sealed class FeedbackConfig
{
    const ulong AnyCount = 0;

    static readonly StageLocal<FeedbackConfig> current = new(static () =>
    {
        var config = new FeedbackConfig();
        config.Init();
        return config;
    });

    readonly HashSet<string> buildTaskLimit = [];
    readonly Dictionary<ulong, List<string>> enterMap = [], levelWin = [], levelFailed = [];
    readonly Dictionary<string, List<string>> cutsceneFinish = [];

    public static FeedbackConfig Current => current.Value;

    public void Init()
    {
        ReadLimitData();
        ReadUlongData("EnterMapFeedbackConfig", enterMap);
        ReadUlongData("LevelWinFeedbackConfig", levelWin);
        ReadUlongData("LevelFailedFeedbackConfig", levelFailed);
        cutsceneFinish.Clear();
        const string name = "CutsceneFinishFeedbackConfig";
        foreach (var (key, row) in GameConfig.ReadRows(name, "FeedbackConfig::ReadStringData: Config", $" confName = {name}"))
            cutsceneFinish[key] = Lines(row);
    }

    /// <summary>Not while a task is open that has enough to explain.</summary>
    public bool CanPlayFeedback() =>
        !(ScriptableObjectTask.Current.Day(UserConfig.Instance.curDayTask) is { } day
            && UserConfig.Instance.curTask.Exists(task => task.eStateTask == eStateTask.Active && buildTaskLimit.Contains(day.taskInfo[task.indexTask].idIcon)));

    /// <summary>Empty when there is nothing to say.</summary>
    public string GetEnterMapCutsceneId() => GameManager.Instance switch
    {
        { GameResult: GameResult.Pass, GameResultCount: var times } => GetUlongCutsceneId(levelWin, times),
        { GameResult: GameResult.Fail, GameResultCount: var times } => GetUlongCutsceneId(levelFailed, times),
        { HomeCount: var times } => GetUlongCutsceneId(enterMap, times),
    };

    public string GetCutsceneFinishMapCutsceneId(string key) => OneOf(cutsceneFinish.GetValueOrDefault(key));

    /// <summary>A count without lines of its own has those of 0.</summary>
    static string GetUlongCutsceneId(Dictionary<ulong, List<string>> table, ulong count) => OneOf(table.GetValueOrDefault(count) ?? table.GetValueOrDefault(AnyCount));

    static string OneOf(List<string>? lines) => lines is { Count: > 0 } ? lines[Chance.Int(0, lines.Count)] : "";

    static List<string> Lines(TolmiraJSONObject row) => [.. row.GetList("cutscene").Select(static line => line.s)];

    void ReadLimitData()
    {
        buildTaskLimit.Clear();
        foreach (var (key, row) in GameConfig.ReadRows("FeedbackLimit", "FeedbackConfig::ReadLimitData: Config"))
            if (key == "TaskBuild")
                buildTaskLimit.UnionWith(row.GetList("stringKeys").Select(static task => task.s));
    }

    static void ReadUlongData(string name, Dictionary<ulong, List<string>> table)
    {
        table.Clear();
        foreach (var (key, row) in GameConfig.ReadRows(name, "FeedbackConfig::ReadUlongData: Config", $" confName = {name}"))
            if (!table.TryAdd(ulong.Parse(key, CultureInfo.InvariantCulture), Lines(row)))
                TolmiraDebug.LogError($"FeedbackConfig::ReadUlongData: Config should has same key = {key}, confName = {name}");
    }
}
