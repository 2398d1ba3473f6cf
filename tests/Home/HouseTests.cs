using Tolmira.Tests.App;

namespace Tolmira.Tests;

/// <summary>The makeover of the house: its tasks, what they cost and bring, and what a game that ends in between leaves behind.</summary>
public sealed class HouseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tolmira-house").FullName;

    static UserConfig User => UserConfig.Instance;
    static ScriptableObjectTask Tasks => ScriptableObjectTask.Current;

    /// <summary>All stars that were put into the house since the first day.</summary>
    static int Spent => User.StarProgress + Tasks.DayTaskInfo.Take(User.curDayTask - 1).Sum(day => day.totalStar);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_day_can_be_played_to_its_end()
    {
        using var player = new Player();
        var days = Tasks.DayTaskInfo;
        Assert.Equal(1, days[0].taskInfo[0].star);                  // what the first level brings
        foreach (var (number, day) in days.Index())
        {
            var tasks = day.taskInfo;
            Assert.All(tasks, task => Assert.InRange(task.star, 1, 5));
            Assert.All(tasks, task => Assert.Equal(task.id == tasks.Length, task.eTypeTask == eTypeTask.None));
            Assert.All(tasks, task => Assert.NotNull(AssetUtility.CreateIconTaskImage(task.idIcon)));
            if (number == days.Length - 1)
                continue;
            Assert.All(tasks[..^1], task => Assert.NotEmpty(task.nextIDTask));
            var reached = tasks.SelectMany(task => task.nextIDTask).ToList();
            Assert.All(tasks[1..^1], task => Assert.Single(reached, task.id));
            Assert.InRange(reached.Count(id => id == tasks.Length), 1, 2);
        }
        var (levels, price) = (GameConfig.Instance.levelIdList.Count, days[..^1].Sum(day => day.totalStar));
        Assert.True(levels == price, $"{levels} levels bring a star each, but the tasks of the house cost {price} stars.");
        var done = days.SelectMany(day => day.taskInfo).Where(task => task.idObject >= 0).Select(task => (task.idRoom, task.idObject)).ToList();
        Assert.Equal(done.Count, done.Distinct().Count());
        Assert.Equal(House.Rooms.Sum(room => room.Objects.Length), done.Count);         // nothing stays shabby for ever
        foreach (var room in House.Rooms)
            foreach (var thing in room.Objects)
                Assert.True(Assets.Sprite($"home/{room.Name}/{thing.Name}{(thing.Makeover == Makeover.Goes ? "" : "-after")}") is not null, $"{room.Name}/{thing.Name} has no picture.");
    }

    /// <summary>A moving part that is missing from its picture, or empty there, would leave a hole in the finished piece.</summary>
    [Fact]
    public void Whatever_moves_is_drawn()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null });
        stage.Step(0);
        foreach (var room in House.Rooms)
            foreach (var piece in room.Pieces)
                foreach (var part in piece.Parts)
                {
                    var path = part.Picture ?? $"{piece.Picture ?? $"home/{room.Name}/{piece.Name}"}{(piece.Makeover == Makeover.Renews ? "-after" : "")}/{part.Name}";
                    Assert.True(Assets.Texture(path) is { Visible.Width: > 2 }, $"{path} is empty.");
                }
    }

    /// <summary>A wrong name in the table of sounds would go unnoticed: the thing would just stay silent.</summary>
    [Fact]
    public void Whatever_has_a_sound_of_its_own_stands_in_the_house() =>
        Assert.All(HouseSounds.All.Keys, static thing => Assert.Contains(House.Rooms, room => Array.Exists(room.Pieces, piece => thing == piece.Name || thing == $"{room.Name}/{piece.Name}")));

    /// <summary>
    /// The stars of all levels pay for the whole house. All letters and neighbours are heard on the way, and at the end the balloon has landed.
    /// </summary>
    [Fact]
    public void A_player_does_up_the_whole_house()
    {
        var heard = new HashSet<string>();
        using var player = new Player(static user => (user.LevelPlay, user.Star, user.Coin) = (9, GameConfig.Instance.levelIdList.Count, 0));
        var stars = User.Star;
        var last = Tasks.DayTaskInfo.Length;
        while (User.curDayTask < last)
        {
            var (day, spent) = (User.curDayTask, Spent);
            PayOne(player, () => heard.UnionWith(Scenes.FindAll<Text>().Select(static text => text.Value).Concat(Scenes.FindAll<SubtitlePlayer>().Select(static letter => letter.Subtitle))));
            Assert.Equal(stars, User.Star + Spent);
            Assert.True(Spent > spent || User.curDayTask > day, $"Day {day} is stuck.");
            Assert.Equal(500 * (User.curDayTask - 1), User.Coin);
            foreach (var thing in User.objectUnlock.Where(thing => thing >= 0))
                Assert.False(MapManager.Instance!.rooms[Tasks.Day(User.curDayTask)!.taskInfo[0].idRoom].mapObjects[thing].activeObject is { Active: true } old && old.GetBelow<Figure>() is null, "The old furniture still stands.");
        }
        Assert.Equal((0, stars), (User.Star, Spent));
        Assert.True(FireBalloon.instance!.Object.ActiveInScene);
        var story = House.Rooms[1..].SelectMany(static room => Dialogue(room.Name + "1").Append(LetterAbout(room))).Concat(Dialogue("party1"));
        Assert.Empty(story.Where(static text => text.Length > 0).Except(heard));
        player.Press("tasks", wait: 0.3f);
        Assert.True(Scenes.Find<ComingSoonPanel>().Exists);
    }

    static string LetterAbout(Room room) => string.Join('\n', GameConfig.Instance.GetConfig("Letters")!.GetList(room.Name).Select(static line => line.s));

    static IEnumerable<string> Dialogue(string id)
    {
        for (; CloseupConfig.Current.GetItem(id) is { } sentence; id = sentence.nextId)
            yield return sentence.text;
    }

    /// <summary>Looks at the tasks, which ticks off what is done, and pays the first that is open.</summary>
    static void PayOne(Player player, Action listens)
    {
        player.Press("tasks", wait: 2.5f);
        var isLast = User.curTask[0].indexTask == Tasks.Day(User.curDayTask)!.taskInfo.Length - 1;
        player.Press("Do It", wait: 3);
        WaitForButtons(player, listens);
        if (!isLast)
            return;
        player.WaitFor(() => Player.Open<NoticeRewardPanel>().Exists);      // the tasks have opened by themselves
        player.Wait(1);
        player.Press("Collect", wait: 2);
        WaitForButtons(player, listens);
    }

    static void WaitForButtons(Player player, Action listens)
    {
        player.WaitFor(() => !MapManager.Instance!.IsShowing);
        player.Wait(0.5f);
        player.HearOut(listens);
    }

    [Fact]
    public void Without_enough_stars_the_way_leads_to_the_next_level()
    {
        using var player = new Player(user => (user.LevelPlay, user.Star) = (9, 0));
        Assert.False(Player.Home.notiMission.Active);
        player.Press("tasks");
        player.Press("Do It");
        player.Press("Play now", wait: 2);
        Assert.True(Player.Open<StartGamePanel>().Exists && !Player.Open<MissionPanel>().Exists);
        Assert.Equal((0, 0), (User.Star, User.StarProgress));
    }

    [Fact]
    public void A_new_player_is_led_to_the_first_task_and_never_held_there()
    {
        using var player = new Player(user => (user.LevelPlay, user.Star) = (2, 1));
        Assert.True(Player.Home.notiMission.Active);
        TutorialManager.Instance!.CheckActive(true);
        Assert.Equal(eTutorial.OpenMission, TutorialManager.Instance.eTutorial);
        Assert.Contains(Scenes.FindAll<Figure>(), static person => person.Skin == "C1_happy");          // Maru says it herself
        player.stage.Roll(1);
        player.Wait(0.1f);
        Assert.Equal(CameraController.Instance!.defaultView, CameraController.Instance.camera.Size);     // else she would be seen twice
        player.Press("tasks", wait: 1.5f);
        Assert.Equal((eTutorial.DoTask, true), (TutorialManager.Instance.eTutorial, TutorialManager.Instance.isRunningTut));
        player.Press("Do It", wait: 5);
        Assert.Equal((0, 1, false), (User.Star, User.StarProgress, TutorialManager.Instance.isRunningTut));
        player.Press("tasks", wait: 3);                             // back after a lost level, with nothing to pay
        Assert.False(TutorialManager.Instance.isRunningTut);
    }

    /// <summary>The plug is pulled in every frame while a task is paid, while a day ends and while a room does.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 3)]
    [InlineData(3, 5)]
    public void A_task_is_never_half_paid(int day, int task)
    {
        const int stars = 9;
        var done = 0;
        var states = new HashSet<string>();
        using (var player = new Player(user =>
        {
            user.GoToDay(day);
            (user.Star, user.Coin, user.curTask) = (stars, 0, [new(task, 0, eStateTask.Active)]);
            user.SaveUserTaskData();
            done = user.objectUnlock.Count;
        }, folder))
        {
            Watch(player, "tasks", 1.5f);
            Watch(player, "Do It", 7);
            Watch(player, task == 0 ? "tasks" : "Collect", 4);      // what ends the day opens them by itself
            Assert.Equal(task == 0 ? (day, 0) : (day + 1, 500), (User.curDayTask, User.Coin));
        }
        Assert.InRange(states.Count, 3, 60);
        using var next = new ReturningPlayer();
        foreach (var profile in states)
        {
            File.WriteAllText(next.FileOf("player.json"), profile);
            for (var start = 0; start < 2; start++)
                next.Run(ReturningPlayer.FirstDay, me =>
                {
                    var (isOver, isElsewhere) = (me.curDayTask == day + 1, me.objectRoom != Tasks.RoomOf(day));
                    var isPaid = isOver || me.curTask[0] is { eStateTask: eStateTask.Finish } || me.curTask[0].indexTask != task;
                    Assert.Equal(isPaid ? stars - 1 : stars, me.Star);
                    Assert.Equal(isElsewhere ? 0 : isPaid ? done + 1 : done, me.objectUnlock.Count);
                    Assert.Equal(Tasks.RoomOf(me.curDayTask), me.objectRoom);
                    Assert.Equal(isOver ? 500 : 0, me.Coin);
                    Assert.NotEmpty(me.curTask);
                });
        }

        void Watch(Player player, string button, float seconds)
        {
            player.Press(button, wait: 0);
            for (var time = 0f; time < seconds; time += 0.05f)
            {
                player.stage.Step(0.05f);
                states.Add(File.ReadAllText(Path.Combine(folder, "player.json")));
            }
        }
    }

    [Fact]
    public void The_camera_stays_in_the_room()
    {
        using var player = new Player();
        var camera = CameraController.Instance!;
        for (var i = 0; i < 30; i++)
            camera.ZoomIn();
        Assert.Equal(camera.minView, camera.camera.Size);
        var held = camera.camera.ToWorld(new(1000, 500));
        player.stage.Press(new(1000, 500));
        player.stage.Step(0.05f);
        player.stage.Drag(new(1100, 500));
        player.stage.Step(0.05f, 2);
        Assert.Equal(held.X, camera.camera.ToWorld(new(1100, 500)).X, 3);            // it sticks to the finger
        player.stage.Drag(new(100000, 500));
        player.stage.Step(0.05f, 2);
        player.stage.Release();
        player.stage.Step(0.05f, 2);
        Assert.Equal(camera.minXY.X, camera.Object.LocalPosition.X - camera.width, 3);
        for (var i = 0; i < 30; i++)
            camera.ZoomOut();
        Assert.Equal(MapManager.Instance!.rooms[0].positionCam, camera.Object.LocalPosition);
        player.stage.Press(new(900, 500));
        player.stage.Press(new(950, 500), finger: 1);
        player.stage.Step(0.05f, 2);
        player.stage.Drag(new(1000, 500), finger: 1);
        player.stage.Step(0.05f, 2);
        Assert.InRange(camera.camera.Size, camera.minView, camera.defaultView - 1);      // two fingers that part draw the room closer
        var closer = camera.camera.Size;
        player.stage.Release(finger: 1);
        player.stage.Step(0.05f, 2);
        player.stage.Press(new(910, 500), finger: 1);
        player.stage.Step(0.05f, 2);
        Assert.Equal(closer, camera.camera.Size);
    }

    [Fact]
    public void The_camera_stands_still_before_rooms_that_are_smaller_than_its_view()
    {
        using var player = new Player();
        var camera = CameraController.Instance!;
        camera.maxXY = camera.minXY;
        camera.ZoomOut();
        var stands = camera.Object.LocalPosition.X;
        camera.ZoomOut();
        Assert.Equal(stands, camera.Object.LocalPosition.X, 3);
    }

    [Theory]
    [InlineData(0.05f, 1, 12, 2, 5)]                            // a touchpad: many small turns, and a fifth of a second in all
    [InlineData(1, 2, 5, 5, 5)]                                 // a wheel, turned as fast as a finger can: each notch counts
    public void The_house_glides_after_touchpad_and_wheel(float turn, int frames, int times, float least, float most)
    {
        using var player = new Player();
        var camera = CameraController.Instance!;
        for (var i = 0; i < times; i++)
        {
            player.stage.Roll(turn);
            player.stage.Step(1 / 60f, frames);
        }
        player.stage.Step(1 / 60f, 12);
        const float notch = 0.5f;
        Assert.InRange((camera.defaultView - camera.camera.Size) / notch, least - 0.01f, most + 0.01f);
    }
}
