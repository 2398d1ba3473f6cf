using System.Collections.Concurrent;

namespace Tolmira.Tests;

/// <summary>
/// Restless players, each with a number of its own: some are new, some in the first levels, others at home on any day or in any level,
/// above all where there are lessons. <c>RESTLESS=1-2000 ./test --filter RestlessPlayerTests</c> lets others play, <c>RESTLESS=7</c> one alone.
/// </summary>
public class RestlessPlayerTests
{
    enum Kind { New, AtHome, InFirstLevels, InLevel }

    const int Runs = 3, Presses = 50, FirstLevels = 6, LastOfMostLessons = 30;

    static UserConfig User => UserConfig.Instance;

    [Fact]
    public void The_game_always_answers_says_what_is_true_and_loses_nothing()
    {
        int[] players = [.. (Environment.GetEnvironmentVariable("RESTLESS") ?? "1-40").Split('-').Select(int.Parse)];
        var faults = new ConcurrentBag<string>();
        Parallel.For(players[0], players[^1] + 1, number =>
        {
            var folder = Directory.CreateTempSubdirectory("tolmira-restless").FullName;
            try
            {
                Play(number, folder);
            }
            catch (Exception fault)
            {
                faults.Add($"Player {number}: {fault.Message}\n");
            }
            Directory.Delete(folder, recursive: true);
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults));
    }

    /// <summary>Lets one player play several times. In between the game ends, or is killed.</summary>
    static void Play(int number, string folder)
    {
        var chance = new Random(number);
        var kind = (Kind)(number % 4);
        (int, int, int, int, int)? left = null;
        for (var run = 0; run < Runs; run++)
        {
            var player = new RestlessPlayer(chance, folder, new DateTime(2026, 5, 1, 12, 0, 0).AddSeconds(run), () =>
            {
                if (left is null && kind != Kind.New)
                    Begin(chance, chance.Next(kind == Kind.InFirstLevels ? FirstLevels : chance.Next(2) == 0 ? LastOfMostLessons : GameConfig.Instance.levelIdList[^1]) + 1);
                if (left is null && kind == Kind.AtHome && chance.Next(2) == 0)
                    FinishRoomSoon();
                Assert.Equal(left ?? RestlessPlayer.Standing, RestlessPlayer.Standing);
            });
            if (kind is Kind.InFirstLevels or Kind.InLevel)
                player.GoToLevel();
            player.Play(Presses);
            left = RestlessPlayer.Standing;
            if (chance.Next(2) == 0)
                player.Dispose();           // the others are killed
        }
    }

    static void Begin(Random chance, int level)
    {
        Player.Reach(level);
        (User.Coin, User.Live) = (chance.Next(3000), chance.Next(User.MAX_Live + 1));
        foreach (var booster in Booster.All)
            booster.Amount = chance.Next(2);
    }

    /// <summary>Leaves one task in the room, with stars for the next day.</summary>
    static void FinishRoomSoon()
    {
        var (tasks, day) = (ScriptableObjectTask.Current, User.curDayTask);
        while (day < tasks.DayTaskInfo.Length && tasks.RoomOf(day + 1) == tasks.RoomOf(day))
            day++;
        User.GoToDay(day);
        var today = tasks.Day(day)!;
        User.curTask = [new(today.taskInfo.Length - 1, 0, eStateTask.Active)];
        User.SaveUserTaskData();
        User.StarProgress = today.totalStar - today.taskInfo[^1].star;
        User.Star = today.taskInfo[^1].star + (tasks.Day(day + 1)?.totalStar ?? 0);
        User.LevelPlay = 1 + User.Star + User.StarProgress + tasks.DayTaskInfo.Take(day - 1).Sum(static day => day.totalStar);
    }
}
