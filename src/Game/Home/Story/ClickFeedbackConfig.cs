namespace Tolmira;

/// <summary>The reaction to something in the house that has been tapped a certain number of times.</summary>
public class ClickFeedbackItem(string id, TolmiraJSONObject row)
{
    public string id { get; } = id;
    public readonly string objId = row.GetString("obj", "");

    /// <summary>Whether the reaction takes the place of the thing's usual line.</summary>
    public readonly bool mutex = row.GetInt("mutex", 0) != 0;

    public readonly HashSet<string> actions = row.Texts("actions");
    public readonly List<int> clickCounts = [.. row.GetList("clickCount").Select(static count => count.i)];

    /// <summary>The conditions of the reaction: tasks of the day that must be open, or must not be, and rooms that must have been reached.</summary>
    public readonly HashSet<string> activeTasks = row.Texts("active"), unactiveTasks = row.Texts("unactive"), unlockMaps = row.Texts("unlockMaps");

    public readonly string[] cutsceneIds = [.. row.Texts("cutscene")];

    /// <summary>
    /// Whether the reaction comes after this number of taps. Its counts rise; a 0 between two stands for all that lie between, one at the end for all
    /// above.
    /// </summary>
    public bool IsInClickCountArr(int clickCount)
    {
        for (var i = 0; i < clickCounts.Count; i++)
        {
            var count = clickCounts[i];
            if (count == clickCount)
                return true;
            if (count > clickCount)
                return i >= 2 && clickCounts[i - 1] == 0 && clickCounts[i - 2] < clickCount;
            if (count == 0 && i == clickCounts.Count - 1)
                return true;
        }
        return false;
    }

    public string RandomCutsceneId() => StringUtil.GetRandomValue(cutsceneIds) ?? "";

    public override string ToString() =>
        $"[ClickFeedbackItem] ToString id = {id}, objId = {objId}, cutsceneId = {cutsceneIds.Length}, activeTasks = {activeTasks.Count}, "
        + $"unactiveTasks = {unactiveTasks.Count}, clickCounts = {clickCounts.Count}, mutex = {mutex}, unlockMaps={unlockMaps.Count}";
}

/// <summary>The reactions to taps, by what is tapped.</summary>
public class ClickFeedbackConfig
{
    static readonly StageLocal<ClickFeedbackConfig> current = new(() => new());

    public static ClickFeedbackConfig Current => current.Value;

    public readonly Dictionary<string, List<ClickFeedbackItem>> items = [];

    /// <summary>Whether each row holds as the tasks and rooms stand now; forgotten when those change.</summary>
    readonly Dictionary<string, bool> checkItemKeys = [];

    public void Init()
    {
        foreach (var key in (string[])[nameof(ModelPropKey.UserTask), nameof(ModelPropKey.CurrentMap)])
        {
            ModelBinder.UnbindProp(key, Forget);
            ModelBinder.BindProp(key, Forget);
        }
        items.Clear();
        checkItemKeys.Clear();
        foreach (var (id, row) in StoryTable.Read("ClickFeedbackConfig", nameof(ClickFeedbackConfig)))
        {
            var item = new ClickFeedbackItem(id, row);
            if (item.activeTasks.Count != item.unactiveTasks.Count)
                TolmiraDebug.LogError($"[ClickFeedbackConfig] Init item.activeTasks.Count != item.unactiveTasks.Count. item = {item}");
            if (!items.TryGetValue(item.objId, out var reactions))
                items[item.objId] = reactions = [];
            reactions.Add(item);
        }
    }

    void Forget(object? changed) => checkItemKeys.Clear();

    /// <summary>The first reaction that fits; null when a tap is just a tap.</summary>
    public ClickFeedbackItem? Find(string objId, int clickCount) =>
        items.GetValueOrDefault(objId)?.Find(item => item.actions.Contains("click") && item.IsInClickCountArr(clickCount) && Holds(item));

    bool Holds(ClickFeedbackItem item)
    {
        if (checkItemKeys.TryGetValue(item.id, out var known))
            return known;
        var user = UserConfig.Instance;
        var tasks = ScriptableObjectTask.Current.DayTaskInfo[user.curDayTask - 1].taskInfo;
        var open = user.curTask.Where(static task => task.eStateTask == eStateTask.Active).Select(task => tasks[task.indexTask].nameTask).ToHashSet();
        return checkItemKeys[item.id] = item.activeTasks.IsSubsetOf(open) && !item.unactiveTasks.Overlaps(open)
            && item.unlockMaps.All(static room => House.IndexOf(room) <= House.IndexOf(UserConfig.Instance.RoomAtWork!.Name));
    }
}
