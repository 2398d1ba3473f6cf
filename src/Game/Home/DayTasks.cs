namespace Tolmira;

/// <summary>What a paid task does to the house; None ends the day instead.</summary>
public enum eTypeTask { None, UnlockNewRoom, Remove, Clean, Build, Active, Fix, Talk }

/// <summary>
/// One task of a day. <paramref name="id"/> counts from 1 within the day, and so do the tasks that open when it is done.
/// An object of -1 stands for the room itself; from an amount of 2 on, the list of tasks shows how much is done.
/// </summary>
public record TaskInfo(
    int id, int star, string nameTask, string idIcon, int amountTask,
    int[] nextIDTask, int animCharacter, int idRoom, int idObject, eTypeTask eTypeTask);

public record DayTaskInfo(int totalStar, TaskInfo[] taskInfo);

/// <summary>
/// The makeover, day by day. The last day is never played: it only says which room is shown when all is done.
/// </summary>
public class ScriptableObjectTask
{
    static readonly StageLocal<ScriptableObjectTask> table = new(() => new(GameConfig.Instance.GetConfig("DayTasks")));

    public readonly DayTaskInfo[] DayTaskInfo;

    public static ScriptableObjectTask Current => table.Value;

    /// <summary>
    /// Reads the days, in which rooms and objects stand by name. A name that the house doesn't have is an error that says where it stands.
    /// </summary>
    public ScriptableObjectTask(TolmiraJSONObject? json) =>
        DayTaskInfo = [.. (json ?? throw new RecordException("the day tasks cannot be read"))
            .GetList("days")
            .Select((day, index) => Records.In($"day {index + 1}", () => Day(day)))];

    /// <summary>The tasks of a day that counts from 1; null outside the table.</summary>
    public DayTaskInfo? Day(int day) => DayTaskInfo.ElementAtOrDefault(day - 1);

    /// <summary>The room in which a day's work is done; behind the last day it is that of the last one.</summary>
    public int RoomOf(int day) => DayTaskInfo[Math.Clamp(day, 1, DayTaskInfo.Length) - 1].taskInfo[0].idRoom;

    static DayTaskInfo Day(TolmiraJSONObject day)
    {
        var room = House.IndexOf(day.Require("room").s);
        TaskInfo[] tasks = [.. day.GetList("tasks").Select((task, index) => Records.In($"task {index + 1}", () => Task(task, index + 1, room)))];
        return new(tasks.Sum(task => task.star), tasks);
    }

    static TaskInfo Task(TolmiraJSONObject task, int id, int room)
    {
        var thing = task.GetString("object", "");
        var type = DataUtil.ParseEnum<eTypeTask>(task.Require("does").s);
        return new(id, task.GetInt("stars", 1), task.Require("name").s, thing.Length > 0 ? $"{House.Rooms[room].Name}/{thing}" : task.GetString("icon", "day"),
            task.GetInt("amount", 1), [.. task.GetInts("next")], task.GetInt("pose", 1), room, thing.Length > 0 ? House.Rooms[room].IndexOf(thing) : -1, type);
    }
}
