using System.Runtime.InteropServices;

namespace Tolmira;

/// <summary>The part of the profile with the finished pieces of the room at work. It also brings players of the first house into this one.</summary>
public partial class UserConfig
{
    const string Objects = "ObjectUnlock", ObjectRoom = "ObjectRoom";
    const byte WholeNumbers = 1;                // the first byte of a packed list says what it holds

    int house = House.Edition;                  // the edition that the tasks were stored for

    /// <summary>The finished pieces of the room at work, by their places in the room's list.</summary>
    public List<int> objectUnlock { get; set; } = [];

    /// <summary>The number of the room at work. All rooms before it are finished.</summary>
    public int objectRoom { get; set; }

    /// <summary>The room in which the player's tasks are; null before the profile is read.</summary>
    public Room? RoomAtWork => curDayTask > 0 ? House.Rooms[ScriptableObjectTask.Current.RoomOf(curDayTask)] : null;

    /// <summary>Whether all work in the house is done, because the last day has come, on which nobody works.</summary>
    public bool IsHouseDone => curDayTask >= ScriptableObjectTask.Current.DayTaskInfo.Length;

    /// <summary>Whether today is the last day with work. The party begins in its evening.</summary>
    public bool IsLastDay => curDayTask + 1 == ScriptableObjectTask.Current.DayTaskInfo.Length;

    public bool IsFinished(int room, int thing) => room == objectRoom && objectUnlock.Contains(thing);

    /// <param name="piece">Named like "hall/clock".</param>
    public bool HasFinished(string piece)
    {
        var name = piece.Split('/');
        var room = House.IndexOf(name[0]);
        return room < objectRoom || IsFinished(room, House.Rooms[room].IndexOf(name[1]));
    }

    public void Finish(int room, int thing)
    {
        if (room != objectRoom)
            BeginRoom(room);
        objectUnlock.Add(thing);
        SaveObjectUnlock();
    }

    public void BeginRoom(int room)
    {
        objectRoom = room;
        objectUnlock.Clear();
        SaveObjectUnlock();
    }

    public void SaveObjectUnlock()
    {
        Store.Set(Objects, Convert.ToBase64String([WholeNumbers, .. MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(objectUnlock))]));
        Store.Set(ObjectRoom, objectRoom);
    }

    /// <summary>Goes to the beginning of a day, for developers: its first task is open, and all days before it are done.</summary>
    public void GoToDay(int day)
    {
        const int withoutLessons = 9;
        var tasks = ScriptableObjectTask.Current;
        (curDayTask, curTask, StarProgress) = (Math.Clamp(day, 1, tasks.DayTaskInfo.Length), [new(0, 0, eStateTask.Active)], 0);
        LevelPlay = Math.Max(LevelPlay, withoutLessons);
        BeginRoom(tasks.RoomOf(curDayTask));
        foreach (var task in tasks.DayTaskInfo.Take(curDayTask - 1).SelectMany(past => past.taskInfo))
            if (task.idRoom == objectRoom && task.idObject >= 0)
                objectUnlock.Add(task.idObject);
        SaveObjectUnlock();
        SaveUserTaskData();
    }

    void LoadObjectUnlock()
    {
        objectRoom = Store.Int(ObjectRoom, curDayTask > 0 ? ScriptableObjectTask.Current.RoomOf(curDayTask) : 0);
        var text = Store.Text(Objects);
        var packed = new byte[text.Length];
        if (Convert.TryFromBase64String(text, packed, out var length) && length % sizeof(int) == 1 && packed[0] == WholeNumbers)
            objectUnlock.AddRange(MemoryMarshal.Cast<byte, int>(packed.AsSpan(1..length)));
    }

    /// <summary>
    /// Brings a player of the game's first house into the new one. Only the first house's sixth day was different, and ended with the second task:
    /// whoever has paid that task gets what follows it for nothing, all others go on with it.
    /// </summary>
    void MoveIn()
    {
        const int changedDay = 6, end = 1;
        if (house >= House.Edition)
            return;
        house = House.Edition;
        if (curDayTask == changedDay && curTask.Find(task => task.indexTask == end) is { } ending)
        {
            var day = ScriptableObjectTask.Current.Day(changedDay)!;
            if (ending.eStateTask == eStateTask.Active)
                curTask = [new(end, 0, eStateTask.Active), new(end + 1, 0, eStateTask.Active)];
            else
            {
                foreach (var task in day.taskInfo[end..^1])
                    Finish(task.idRoom, task.idObject);
                curTask = [new(day.taskInfo.Length - 1, 0, eStateTask.Finish)];
                StarProgress = day.totalStar;
            }
        }
        SaveObjectUnlock();
        SaveUserTaskData();
    }
}
