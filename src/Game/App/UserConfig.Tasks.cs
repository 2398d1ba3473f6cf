using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolmira;

/// <summary>
/// The part of the profile with the day's open tasks, stored together with the stars that pay for them. A file of their own has the tasks, too; where
/// both differ, the store counts.
/// </summary>
public partial class UserConfig
{
    const string Tasks = "UserTaskData", TaskFile = "UserTaskData.json";
    const int MostBytes = 100_000;              // the file of tasks has a few hundred

    static readonly JsonSerializerOptions indented = new() { WriteIndented = true, NewLine = "\n" };         // a folder may move to another system

    /// <summary>The day of the makeover, from 1 on.</summary>
    public int curDayTask { get; set; }
    public List<UserTask> curTask { get; set; } = [];

    /// <summary>Reads the day's tasks from the store or, for older profiles, from their file. Without both the first day begins.</summary>
    public void LoadUserTaskData()
    {
        if (ReadTasks(Store.Text(Tasks), Tasks))
            WriteFile();                        // the file may have been damaged, or brought from elsewhere
        else if (!ReadTasks(TextOfFile(), TaskFile))
            BeginFirstDay();
    }

    public void BeginFirstDay()
    {
        curDayTask = 1;
        curTask = [new(0, 0, eStateTask.Active)];
        SaveUserTaskData();
    }

    public void SaveUserTaskData()
    {
        Store.Set(Tasks, Record().ToJsonString());
        if (Store.Int("IsFirstPlay") != 0)
            WriteFile();
        ModelBinder.OnPropChanged(nameof(ModelPropKey.UserTask), null, 0);
    }

    void WriteFile()
    {
        var text = Record().ToJsonString(indented);
        if (text != TextOfFile())
            FileUtil.SafeWriteAllText(PathOfFile, text);
    }

    JsonObject Record()
    {
        var tasks = curTask.Select(static task => new JsonObject
        {
            ["indexTask"] = task.indexTask,
            ["progress"] = task.progress,
            ["eStateTask"] = (int)task.eStateTask,
        });
        return new()
        {
            ["curDay"] = curDayTask,
            ["curTask"] = new JsonArray([.. tasks]),
            ["house"] = House.Edition,
        };
    }

    static string PathOfFile => Path.Combine(Desktop.DataFolder, TaskFile);

    static string TextOfFile()
    {
        var file = new FileInfo(PathOfFile);
        return file is { Exists: true, Length: <= MostBytes } ? FileUtil.SafeReadAllText(file.FullName) ?? "" : "";
    }

    /// <returns>Whether the text holds tasks that can be read.</returns>
    bool ReadTasks(string text, string name)
    {
        if (text.Length == 0)
            return false;
        try
        {
            return Records.In(name, () =>
            {
                if (TolmiraJSON.Deserialize(text, omitError: true) is not { isDict: true } record)
                    throw new RecordException("it holds no tasks");
                var number = record.RequireInt("curDay");
                var day = ScriptableObjectTask.Current.Day(number) ?? throw new RecordException($"there is no day {number}");
                UserTask[] tasks = [.. record.RequireList("curTask").Select(static task => task is null
                    ? throw new RecordException("a task is null")
                    : new UserTask(task.GetInt("indexTask", 0), task.GetInt("progress", 0), (eStateTask)task.GetInt("eStateTask", 0)))];
                if (Array.Exists(tasks, task => task.indexTask < 0 || task.indexTask >= day.taskInfo.Length))
                    throw new RecordException($"day {number} has not all of these tasks");
                (curDayTask, curTask, house) = (number, [.. tasks], record.GetInt("house", 1));
                return true;
            });
        }
        catch (RecordException fault)
        {
            TolmiraDebug.LogError(fault.Message);
            return false;
        }
    }
}
