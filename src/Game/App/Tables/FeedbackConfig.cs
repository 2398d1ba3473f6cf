using System.Globalization;

namespace Tolmira;

/// <summary>Which lines fit when the player comes home after a won level, after a lost one or just so, and which fit after a talk.</summary>
public sealed class FeedbackConfig
{
    const ulong AnyCount = 0;

    static readonly StageLocal<FeedbackConfig> current = new(static () =>
    {
        var config = new FeedbackConfig();
        config.Init();
        return config;
    });

    readonly HashSet<string> buildTaskLimit = [], said = [];
    readonly Dictionary<ulong, string[]> enterMap = [], levelWin = [], levelFailed = [];
    readonly Dictionary<string, string[]> cutsceneFinish = [];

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
            cutsceneFinish[key] = [.. row.Texts("cutscene")];
    }

    /// <summary>Whether Maru may say something about the play: not while a task is open that has enough to explain.</summary>
    public bool CanPlayFeedback()
    {
        var user = UserConfig.Instance;
        var tasks = ScriptableObjectTask.Current.Day(user.curDayTask)?.taskInfo ?? [];
        return !user.curTask.Exists(task => task.eStateTask == eStateTask.Active && buildTaskLimit.Contains(tasks[task.indexTask].idIcon));
    }

    /// <summary>The name of the line that Maru says when the player comes home; empty when there is nothing to say.</summary>
    public string GetEnterMapCutsceneId() => GameManager.Instance switch
    {
        { GameResult: GameResult.Pass, GameResultCount: var times } => GetUlongCutsceneId(levelWin, times),
        { GameResult: GameResult.Fail, GameResultCount: var times } => GetUlongCutsceneId(levelFailed, times),
        { HomeCount: var times } => GetUlongCutsceneId(enterMap, times),
    };

    public string GetCutsceneFinishMapCutsceneId(string key) => StringUtil.GetRandomValue(cutsceneFinish.GetValueOrDefault(key)) ?? "";

    /// <summary>
    /// Draws one of the lines for a count. A count without lines of its own has those of 0. None comes again in a run before all have been said.
    /// </summary>
    string GetUlongCutsceneId(Dictionary<ulong, string[]> table, ulong count)
    {
        var lines = table.GetValueOrDefault(count) ?? table.GetValueOrDefault(AnyCount) ?? [];
        if (lines.All(said.Contains))
            said.ExceptWith(lines);
        if (StringUtil.GetRandomValue([.. lines.Except(said)]) is not { } line)
            return "";
        said.Add(line);
        return line;
    }

    void ReadLimitData()
    {
        buildTaskLimit.Clear();
        foreach (var (key, row) in GameConfig.ReadRows("FeedbackLimit", "FeedbackConfig::ReadLimitData: Config"))
            if (key == "TaskBuild")
                buildTaskLimit.UnionWith(row.Texts("stringKeys"));
    }

    static void ReadUlongData(string name, Dictionary<ulong, string[]> table)
    {
        table.Clear();
        foreach (var (key, row) in GameConfig.ReadRows(name, "FeedbackConfig::ReadUlongData: Config", $" confName = {name}"))
            if (!table.TryAdd(ulong.Parse(key, CultureInfo.InvariantCulture), [.. row.Texts("cutscene")]))
                TolmiraDebug.LogError($"FeedbackConfig::ReadUlongData: Config should has same key = {key}, confName = {name}");
    }
}
