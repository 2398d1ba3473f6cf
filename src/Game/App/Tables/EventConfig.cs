namespace Tolmira;

/// <summary>A memory that neighbours have of the house, told while a task that brings it up is open.</summary>
public sealed class EventConfigItem(string id, TolmiraJSONObject row)
{
    public readonly string id = id;

    /// <summary>The tasks that bring the memory up, by their icons.</summary>
    public readonly HashSet<string> conditions = row.Texts("conditions");

    public readonly string[] unlockCharactors = [.. row.Texts("unLockCharactor")], unlockFacts = [.. row.Texts("unLockFunFact")];
}

public sealed class EventConfig
{
    static readonly StageLocal<EventConfig> current = new(static () => new());

    public readonly List<EventConfigItem> Items =
        [.. from sheet in GameConfig.GetConfigCompeleteScene("EventConfig").Values from row in sheet.dict! select new EventConfigItem(row.Key, row.Value!)];

    /// <summary>The memories that were told in this run, and aren't told again: after the next level they would be chatter.</summary>
    readonly HashSet<EventConfigItem> told = [];

    public static EventConfig Current => current.Value;

    public List<EventConfigItem> GetAllEventsMayTriggerdBy(string task) => Items.FindAll(item => item.conditions.Contains(task));

    public EventConfigItem? GetConfigItem(string id) => Items.Find(item => item.id == id);

    /// <summary>What somebody remembers about one of the day's open tasks; null when nobody remembers anything new.</summary>
    public string? Tell(UserConfig user)
    {
        var tasks = ScriptableObjectTask.Current.Day(user.curDayTask)?.taskInfo ?? [];
        var open = user.curTask.FindAll(static task => task.eStateTask == eStateTask.Active);
        var known = open.SelectMany(task => GetAllEventsMayTriggerdBy(tasks[task.indexTask].idIcon)).Where(item => !told.Contains(item)).ToList();
        if (known.Count == 0)
            return null;
        var chosen = known[Chance.Int(0, known.Count)];
        told.Add(chosen);
        return $"{string.Join(" and ", chosen.unlockCharactors)} says {StringUtil.GetRandomValue(chosen.unlockFacts)}";
    }
}
