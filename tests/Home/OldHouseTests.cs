using System.Text.Json.Nodes;
using Tolmira.Tests.App;

namespace Tolmira.Tests;

/// <summary>Players who began in the first house, of three rooms, move into this one wherever they stood, and lose nothing.</summary>
public sealed class OldHouseTests : IDisposable
{
    const int ChangedDay = 6, Coins = 700, Stars = 5;

    /// <summary>How many tasks each day of the first house had. The last day was never played.</summary>
    static readonly int[] oldDays = [4, 5, 6, 5, 6, 2, 5, 6, 1];

    readonly ReturningPlayer player = new();

    static ScriptableObjectTask Tasks => ScriptableObjectTask.Current;

    public void Dispose() => player.Dispose();

    public static TheoryData<int> Days => [.. Enumerable.Range(1, oldDays.Length)];

    [Theory]
    [MemberData(nameof(Days))]
    public void Nothing_is_lost_or_paid_twice_wherever_the_game_stopped(int day)
    {
        for (var task = 0; task < oldDays[day - 1]; task++)
            foreach (var (state, inFile) in ((eStateTask, bool)[])[(eStateTask.Active, true), (eStateTask.Active, false), (eStateTask.Finish, true), (eStateTask.Finish, false)])
            {
                StoreAsBefore(day, task, state, inFile);
                for (var start = 0; start < 2; start++)
                    player.Run(ReturningPlayer.FirstDay, me => Check(me, day, task, state));
            }
    }

    /// <summary>Who had paid for the end of the changed day gets it, with its reward; the tasks that are new before it count as done.</summary>
    [Fact]
    public void A_day_that_was_paid_to_its_end_ends()
    {
        StoreAsBefore(ChangedDay, 1, eStateTask.Finish, inFile: true);
        using var now = new Player(folder: player.folder);
        now.Press("tasks", wait: 3);
        now.Press("Collect", wait: 2);
        Assert.Equal((ChangedDay + 1, Coins + 500, Stars, 0), (UserConfig.Instance.curDayTask, UserConfig.Instance.Coin, UserConfig.Instance.Star, UserConfig.Instance.StarProgress));
        now.WaitFor(() => !MapManager.Instance!.IsShowing);
        Assert.Equal("bedroom", UserConfig.Instance.RoomAtWork!.Name);
        Assert.Empty(UserConfig.Instance.objectUnlock);
    }

    static void Check(UserConfig me, int day, int task, eStateTask state)
    {
        Assert.Equal((day, Stars, Coins), (me.curDayTask, me.Star, me.Coin));
        var tasks = Tasks.Day(day)!.taskInfo;
        var open = me.curTask.Select(open => (open.indexTask, open.eStateTask));
        if (day != ChangedDay || task == 0)
            Assert.Equal([(task, state)], open);
        else if (state == eStateTask.Active)
            Assert.Equal(["Stock the pantry", "Wind the clock"], me.curTask.Select(open => tasks[open.indexTask].nameTask));
        else
        {
            Assert.Equal([(tasks.Length - 1, eStateTask.Finish)], open);
            Assert.All(tasks[..^1], paid => Assert.True(me.IsFinished(paid.idRoom, paid.idObject), $"{paid.nameTask} is not done."));
        }
        foreach (var past in FinishedBefore(day, task, state))
            Assert.True(me.IsFinished(past.idRoom, past.idObject), $"{past.nameTask} is undone.");
    }

    /// <summary>
    /// The tasks of the room at work that are done when the game stops at the given one. The first house had them in the same places of the days, but
    /// for the changed day's end.
    /// </summary>
    static IEnumerable<TaskInfo> FinishedBefore(int day, int task, eStateTask state)
    {
        var room = Tasks.RoomOf(day);
        return Tasks.DayTaskInfo.Take(day - 1).SelectMany((past, index) => past.taskInfo.Take(oldDays[index] - 1))
            .Concat(Tasks.Day(day)!.taskInfo.Take(Math.Min(task + (state == eStateTask.Finish ? 1 : 0), oldDays[day - 1] - 1)))
            .Where(past => past.idRoom == room);
    }

    /// <param name="inFile">Whether the tasks stand in a file of their own, not in the store.</param>
    void StoreAsBefore(int day, int task, eStateTask state, bool inFile)
    {
        File.Delete(player.FileOf("player.json"));
        player.Run(ReturningPlayer.FirstDay, me =>
        {
            (me.LevelPlay, me.Star, me.Coin, me.curDayTask, me.curTask) = (30, Stars, Coins, day, [new(task, 0, state)]);
            me.objectUnlock = [.. FinishedBefore(day, task, state).Select(past => past.idObject)];
            me.SaveObjectUnlock();
            me.SaveUserTaskData();
            Store.Remove("ObjectRoom");
            var tasks = JsonNode.Parse(Store.Text("UserTaskData"))!.AsObject();
            tasks.Remove("house");
            Store.Set("UserTaskData", inFile ? "" : tasks.ToJsonString());
            File.WriteAllText(player.FileOf("UserTaskData.json"), inFile ? tasks.ToJsonString() : "");
        });
    }
}
