using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolmira;

/// <summary>The day's open tasks, in a file of their own, and the finished objects of the house.</summary>
public partial class UserConfig
{
    const string TaskFile = "UserTaskData.json", NewTaskFile = "UserTaskData.new.json", TaskFileBefore = "UserTaskData.before.json";
    const byte WholeNumbers = 1;                // the first byte of a packed list says what it holds

    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>From 1 on.</summary>
    public int curDayTask { get; set; }
    public List<UserTask> curTask { get; set; } = [];
    public List<int> objectUnlock { get; set; } = [];

    /// <summary>Without a readable file the first day begins.</summary>
    public void LoadUserTaskData()
    {
        if (ReadTasks(TaskFile) || ReadTasks(TaskFileBefore))
            return;
        curDayTask = 1;
        curTask.Add(new(0, 0, eStateTask.Active));
        SaveUserTaskData();
    }

    /// <summary>The file is replaced as a whole; the one before stays as a copy.</summary>
    public void SaveUserTaskData()
    {
        var record = new JsonObject
        {
            ["curDay"] = curDayTask,
            ["curTask"] = new JsonArray([.. curTask.Select(task => new JsonObject { ["indexTask"] = task.indexTask, ["progress"] = task.progress, ["eStateTask"] = (int)task.eStateTask })]),
        };
        try
        {
            File.WriteAllText(PathOf(NewTaskFile), record.ToJsonString(readable));
            if (File.Exists(PathOf(TaskFile)))
                File.Replace(PathOf(NewTaskFile), PathOf(TaskFile), PathOf(TaskFileBefore));
            else
                File.Move(PathOf(NewTaskFile), PathOf(TaskFile));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TolmiraDebug.LogError($"The day's tasks could not be saved: {fault.Message}");
        }
    }

    public void SaveObjectUnlock()
    {
        var packed = new byte[1 + objectUnlock.Count * sizeof(int)];
        packed[0] = WholeNumbers;
        for (var i = 0; i < objectUnlock.Count; i++)
            BitConverter.TryWriteBytes(packed.AsSpan(1 + i * sizeof(int)), objectUnlock[i]);
        Store.Set("ObjectUnlock", Convert.ToBase64String(packed));
    }

    void LoadObjectUnlock()
    {
        var text = Store.Text("ObjectUnlock");
        var packed = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, packed, out var length) || length % sizeof(int) != 1 || packed[0] != WholeNumbers)
            return;
        for (var at = 1; at < length; at += sizeof(int))
            objectUnlock.Add(BitConverter.ToInt32(packed, at));
    }

    bool ReadTasks(string name)
    {
        if (!File.Exists(PathOf(name)))
            return false;
        curTask.Clear();
        try
        {
            return LevelRecord.In(name, () =>
            {
                var record = TolmiraJSON.Deserialize(File.ReadAllText(PathOf(name)), omitError: true);
                if (record is not { isDict: true })
                    return record != null;
                curDayTask = record.RequireInt("curDay");
                foreach (var task in record.RequireList("curTask"))
                    curTask.Add(task is null ? throw new LevelFileException("a task is null") : new(task.GetInt("indexTask", 0), task.GetInt("progress", 0), (eStateTask)task.GetInt("eStateTask", 0)));
                return true;
            });
        }
        catch (Exception fault) when (fault is LevelFileException or IOException or UnauthorizedAccessException)
        {
            TolmiraDebug.LogError(fault.Message);
            return false;
        }
    }

    static string PathOf(string name) => Path.Combine(Desktop.DataFolder, name);
}
