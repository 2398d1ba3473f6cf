using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolmira;

/// <summary>The day's open tasks, in a file of their own.</summary>
public partial class UserConfig
{
    const string TaskFile = "UserTaskData.json", TaskCopy = "UserTaskData", TaskSave = "UserTaskSave";

    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>From 1 on.</summary>
    public int curDayTask { get; set; }
    public List<UserTask> curTask { get; set; } = [];

    /// <summary>
    /// Two hold them: the file, and the copy that is stored together with the stars that paid for them. When both are of the same
    /// save, the file counts. Otherwise the game died between the two, or the file is damaged, and the copy takes its place. Without
    /// both the first day begins.
    /// </summary>
    public void LoadUserTaskData()
    {
        var copy = Store.Text(TaskCopy);
        var save = ReadTasks(FileUtil.SafeReadAllText(PathOf(TaskFile)) ?? "", TaskFile);
        var isOfThisSave = save == Store.Int(TaskSave);
        var isFromBeforeCopies = save is not null && copy.Length == 0;
        var isFromBeforeCounting = save < 0 && curDayTask > 0;              // day 0 is none: the file says nothing
        if (isOfThisSave || isFromBeforeCopies || isFromBeforeCounting)
            return;
        if (copy.Length == 0 || ReadTasks(copy, TaskCopy) is null)
        {
            curDayTask = 1;
            curTask.Add(new(0, 0, eStateTask.Active));
        }
        SaveUserTaskData();
    }

    /// <summary>The file is replaced as a whole.</summary>
    public void SaveUserTaskData()
    {
        Store.Set(TaskSave, Store.Int(TaskSave) + 1);
        var tasks = curTask.Select(static task => new JsonObject
        {
            ["indexTask"] = task.indexTask,
            ["progress"] = task.progress,
            ["eStateTask"] = (int)task.eStateTask,
        });
        var record = new JsonObject
        {
            ["curDay"] = curDayTask,
            ["curTask"] = new JsonArray([.. tasks]),
            ["save"] = Store.Int(TaskSave),
            ["house"] = House.Edition,
        };
        var text = record.ToJsonString(readable);
        Store.Set(TaskCopy, text);
        if (!FileUtil.SafeWriteAllText(PathOf(TaskFile), text))
            TolmiraDebug.LogError($"The day's tasks could not be saved to {PathOf(TaskFile)}.");
        ModelBinder.OnPropChanged(nameof(ModelPropKey.UserTask), null, 0);
    }

    /// <summary>The number of the save; -1 for a text that names none, null for one that can't be read.</summary>
    int? ReadTasks(string text, string name)
    {
        curTask.Clear();
        if (text.Length == 0)
            return null;
        try
        {
            return LevelRecord.In(name, () =>
            {
                var record = TolmiraJSON.Deserialize(text, omitError: true);
                if (record is not { isDict: true })
                    return record is null ? (int?)null : -1;
                curDayTask = record.RequireInt("curDay");
                var day = ScriptableObjectTask.Current.Day(curDayTask) ?? throw new LevelFileException($"there is no day {curDayTask}");
                foreach (var task in record.RequireList("curTask"))
                {
                    if (task is null)
                        throw new LevelFileException("a task is null");
                    curTask.Add(new(task.GetInt("indexTask", 0), task.GetInt("progress", 0), (eStateTask)task.GetInt("eStateTask", 0)));
                }
                if (curTask.RemoveAll(task => task.indexTask < 0 || task.indexTask >= day.taskInfo.Length) > 0)
                    throw new LevelFileException($"day {curDayTask} has not all of these tasks");
                house = record.GetInt("house", 1);
                return record.TryGet("save", out _) ? Math.Max(0, record.GetInt("save", 0)) : -1;
            });
        }
        catch (LevelFileException fault)
        {
            TolmiraDebug.LogError(fault.Message);
            return null;
        }
    }

    static string PathOf(string name) => Path.Combine(Desktop.DataFolder, name);
}
