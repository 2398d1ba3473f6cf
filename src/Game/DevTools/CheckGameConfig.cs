namespace Tolmira;

/// <summary>The content check of the house: each task finds its furniture, in a room that is open by then, with its picture.</summary>
public static class CheckGameConfig
{
    /// <summary>The house as tables: rooms in their order, what stands in them, and what the tasks make of it.</summary>
    public static TolmiraJSONObject Tables() => TreeView.Tree(
        ("AreaConfig", Sheet(House.Rooms.Select(static (room, index) => (room.Name, Row(("order", index)))))),
        ("ObjectConfig", Sheet(from room in House.Rooms
                               from thing in room.Objects
                               let name = $"{room.Name}/{thing.Name}"
                               select (name, Row(("areaId", room.Name), ("name", ObjectNameConfig.Current[name]))))),
        ("SkinConfig", Sheet(from day in ScriptableObjectTask.Current.DayTaskInfo
                             from task in day.taskInfo
                             where task.idObject >= 0
                             let room = House.Rooms[task.idRoom].Name
                             select ($"{task.nameTask}, {task.idIcon}", Row(
                                 ("areaId", room), ("icon", task.idIcon[(room.Length + 1)..]), ("objs", TreeView.List([task.idIcon])))))));

    public static void CheckAreaId() => CheckAreaId(Tables());

    /// <summary>Checks the house as tables. Every fault is a line in the log.</summary>
    public static void CheckAreaId(TolmiraJSONObject tables)
    {
        var (areas, objects, skins) = (GetDataDic(tables, "AreaConfig"), GetDataDic(tables, "ObjectConfig"), GetDataDic(tables, "SkinConfig"));
        foreach (var (thing, row) in objects)
            if (row.GetString("name", "").Length == 0)
                TolmiraDebug.LogError($"{thing} has no name.");
        foreach (var (skin, row) in skins)
        {
            var (area, things) = (row.GetString("areaId", ""), row.GetList("objs").Select(static thing => thing.s).ToList());
            if (things.Count == 0)
                TolmiraDebug.LogError($"{skin} changes nothing.");
            foreach (var thing in things)
                if (!objects.TryGetValue(thing, out var known))
                    TolmiraDebug.LogError($"{skin} changes {thing}, which is nowhere.");
                else if (OrderOf(area) is > 0 and var order && order < OrderOf(known.GetString("areaId", "")))
                    TolmiraDebug.LogError($"{skin} comes in the {area}, before {thing} can be reached.");
            AssetUtility.CreateSkinImage($"{area}/{row.GetString("icon", "")}");
        }

        int OrderOf(string area) => areas.GetValueOrDefault(area)?.GetInt("order", 0) ?? 0;
    }

    static Dictionary<string, TolmiraJSONObject> GetDataDic(TolmiraJSONObject tables, string name)
    {
        if (tables.Get(name) is not { isDict: true } table)
        {
            TolmiraDebug.LogError($"[{name}] Init ObjectConfig is null");
            return [];
        }
        if (table.count != 1)
            TolmiraDebug.LogError($"[{name}] Init ObjectConfig should has only one object.");
        var rows = GameConfig.GetRows(table).ToDictionary();
        if (rows.Count == 0)
            TolmiraDebug.LogError($"[{name}] Init ObjectConfig has no items.");
        return rows;
    }

    static TolmiraJSONObject Sheet(IEnumerable<(string, object?)> rows) => TreeView.Tree(("rows", TreeView.Tree(rows)));
    static object? Row(params IEnumerable<(string, object?)> cells) => TreeView.Tree(cells);
}
