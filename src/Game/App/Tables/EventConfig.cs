namespace Tolmira;

/// <summary>What the neighbours remember of the house, told while one of its tasks is open.</summary>
public sealed class EventConfigItem(string id, TolmiraJSONObject row)
{
    public readonly string id = id;

    /// <summary>Tasks, by their icons.</summary>
    public readonly List<string> conditions = Texts(row, "conditions");

    public readonly List<string> unlockCharactors = Texts(row, "unLockCharactor"), unlockFacts = Texts(row, "unLockFunFact");

    static List<string> Texts(TolmiraJSONObject row, string key) => [.. row.GetList(key).Select(static text => text.s)];
}

public sealed class EventConfig
{
    static readonly StageLocal<EventConfig> current = new(static () => new());

    public readonly List<EventConfigItem> Items =
        [.. GameConfig.GetConfigCompeleteScene("EventConfig").Values.SelectMany(static sheet => sheet!.dict!).Select(static row => new EventConfigItem(row.Key, row.Value!))];

    public static EventConfig Current => current.Value;

    public List<EventConfigItem> GetAllEventsMayTriggerdBy(string task) => Items.FindAll(item => item.conditions.Contains(task));

    public EventConfigItem? GetConfigItem(string id) => Items.Find(item => item.id == id);

    /// <summary>About one of the day's open tasks; null when nobody remembers anything.</summary>
    public string? Tell(UserConfig user)
    {
        var tasks = ScriptableObjectTask.Current.Day(user.curDayTask)?.taskInfo ?? [];
        var known = user.curTask.Where(static task => task.eStateTask == eStateTask.Active).SelectMany(task => GetAllEventsMayTriggerdBy(tasks[task.indexTask].idIcon)).ToList();
        if (known.Count == 0)
            return null;
        var chosen = known[Chance.Int(0, known.Count)];
        return $"{string.Join(" and ", chosen.unlockCharactors)} told me: {chosen.unlockFacts[Chance.Int(0, chosen.unlockFacts.Count)]}";
    }
}
