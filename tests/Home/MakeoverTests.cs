using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What a paid task looks like: who moves where, what the player may do meanwhile, and what the house answers to a touch.</summary>
public class MakeoverTests
{
    const int Living = 0, Kitchen = 1, Hall = 3;

    static UserConfig User => UserConfig.Instance;
    static MapManager Map => MapManager.Instance!;

    static Player AtDay(int day, int stars = 20) => new(user =>
    {
        user.GoToDay(day);
        (user.Star, user.Coin) = (stars, 0);
    });

    static void PayFirst(Player player)
    {
        player.Press("tasks", wait: 2.5f);
        player.Press("Do It", wait: 0);
        player.WaitFor(() => Map.IsShowing);
    }

    [Fact]
    public void The_old_piece_makes_way_while_the_buttons_are_away_and_a_tap_ends_it()
    {
        using var player = AtDay(1);
        var done = "";
        Map.Done += piece => done = piece;
        var sofa = Map.rooms[Living].mapObjects[House.Rooms[Living].IndexOf("sofa")];
        PayFirst(player);
        Assert.True(sofa.activeObject!.Active);
        player.Wait(1.7f);
        Assert.Equal((false, true), (sofa.activeObject.Active, sofa.inactiveObject!.Active));
        Assert.Equal(400, Player.Home.groupCenter.SizeOffset.X);
        Assert.Equal(sofa.positionCharacter, Map.characterController.body.Position);
        Assert.Equal("hammer", Map.characterController.character.Current()!.Name);
        Assert.Equal("", done);
        player.Wait(0.9f);
        Assert.Equal("living/sofa", done);
        Tap(player, new(960, 540));
        player.Wait(0.6f);
        Assert.False(Map.IsShowing);
        Assert.InRange(Player.Home.groupCenter.SizeOffset.X, -1, 1);
    }

    [Fact]
    public void Maru_hops_to_her_new_place_and_a_second_call_puts_her_there()
    {
        using var player = AtDay(1);
        var she = Map.characterController;
        var (from, to) = (she.Object.Position, she.Object.Position + new Vector3(9, 0, 0));
        she.SetState(to, AreaConfig.FacesPlayer);
        Assert.Equal((to, from), (she.Object.Position, she.body.Position));
        she.MoveTo(to);
        player.Wait(0.3f);
        Assert.True(she.isMoving);
        Assert.InRange(she.body.Position.X, from.X + 1, to.X - 1);
        Assert.True(she.body.Position.Y > to.Y);
        she.Arrive();
        Assert.Equal((to, false), (she.body.Position, she.isMoving));
        she.behaviour.Add(new MoveBehaviour(she, from));
        Assert.False(she.behaviour.IsEmpty());
        player.WaitFor(she.behaviour.IsEmpty);
        Assert.Equal(from, she.body.Position);
    }

    [Fact]
    public void Marus_hand_stays_up_when_she_nods_or_cheers_on()
    {
        const int cheers = 3;
        using var player = AtDay(1);
        var she = Map.characterController;
        she.SetAnim(CharacterController.Greets);
        she.SetAnim(CharacterController.Nods);
        Assert.Equal("wave", she.character.Current()!.Name);
        she.SetAnim(cheers);
        Assert.Equal(0, she.character.Current()!.Time);
        player.Wait(0.8f);
        she.SetAnim(cheers);
        Assert.Equal(0.2f, she.character.Current()!.Time);
    }

    [Fact]
    public void A_finished_room_is_celebrated_before_the_next_one_opens_and_stays_in_reach()
    {
        using var player = AtDay(3);
        var opened = "";
        Map.Opened += () => opened = User.RoomAtWork!.Name;
        var day = ScriptableObjectTask.Current.Day(3)!;
        User.curTask = [new(day.taskInfo.Length - 1, 0, eStateTask.Active)];
        PayFirst(player);
        player.WaitFor(() => Player.Open<NoticeRewardPanel>().Exists);
        Assert.Equal((4, "kitchen"), (User.curDayTask, User.RoomAtWork!.Name));
        Assert.False(Map.rooms[Kitchen].unlockObject.Active);
        player.Wait(1);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => BlackScreen.Current!.IsShow);
        Assert.False(FlyPropsManager.IsFlying);         // no coins fly through the night
        player.WaitFor(() => Player.Home.feast.Object.Active);
        Assert.False(Map.rooms[Kitchen].unlockObject.Active);
        player.WaitFor(() => opened == "kitchen");
        Assert.Equal(500, User.Coin);
        var camera = CameraController.Instance!;
        Assert.Equal(Map.rooms[Kitchen].positionCam, camera.Object.LocalPosition);

        player.Wait(0.5f);
        player.HearOut();
        for (var drag = 0; drag < 3; drag++)
        {
            player.stage.Press(new(1300, 200));
            player.stage.Step(0.05f);
            player.stage.Drag(new(1300, 1000));
            player.stage.Step(0.05f, 2);
            player.stage.Release();
            player.stage.Step(0.05f, 2);
        }
        Assert.Equal(Map.rooms[Living].positionCam.Y, camera.Object.LocalPosition.Y, 3);
        Assert.All(Map.rooms[Living].mapObjects, thing => Assert.True(thing.IsFinished));
        Assert.Equal(Map.rooms[Living].positionCharacter, Map.characterController.body.Position);
    }

    [Fact]
    public void Whatever_greets_the_player_waits_for_the_morning()
    {
        using var player = AtEvening();
        var greeted = false;
        Player.Home.Greet(IOrderActionType.End, () => greeted = true);
        player.Wait(1);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => BlackScreen.Current!.IsShow);
        player.Wait(0.1f);
        Assert.False(greeted);
        player.WaitFor(() => greeted);
        Assert.False(BlackScreen.Current!.IsShow);
    }

    [Fact]
    public void Who_begins_the_next_day_while_coins_still_fly_sees_it_by_daylight()
    {
        using var player = AtEvening();
        player.Wait(1);
        var night = Map.dusk.Object.Get<WorldImage>()!;
        Assert.NotEqual(0, night.Color.A);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !UIBoxOverlay.Current!.Object.Active);
        Assert.True(FlyPropsManager.IsFlying);
        var (done, greeted) = (false, false);
        Map.Done += _ => done = true;
        PayFirst(player);
        player.WaitFor(() => done);
        Assert.Equal((2, 0), (User.curDayTask, night.Color.A));
        Player.Home.Greet(IOrderActionType.End, () => greeted = true);
        player.WaitFor(() => greeted);                  // nothing waits for a morning that doesn't come
    }

    [Theory]
    [InlineData("tasks")]
    [InlineData("sign-settings")]
    public void Who_only_looks_at_a_panel_while_coins_still_fly_sees_none_over_it_and_the_morning_after_it(string button)
    {
        using var player = AtEvening();
        player.Wait(1);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !UIBoxOverlay.Current!.Object.Active);
        player.Press(button, wait: 0.5f);
        Assert.Equal((true, 0), (FlyPropsManager.IsFlying, FlyPropsManager.Current.Object.Get<FadeGroup>()!.Alpha));
        player.Press("Close", wait: 0);
        player.WaitFor(() => BlackScreen.Current!.IsShow);
    }

    /// <summary>A player who has just done the last task of a day, and is shown its reward.</summary>
    static Player AtEvening()
    {
        var player = AtDay(1);
        User.curTask = [new(ScriptableObjectTask.Current.Day(1)!.taskInfo.Length - 1, 0, eStateTask.Active)];
        PayFirst(player);
        player.WaitFor(() => Player.Open<NoticeRewardPanel>().Exists);
        return player;
    }

    /// <summary>A hasty player may press where the home screen's buttons stood, from the moment in which the room's reward is taken.</summary>
    [Theory]
    [InlineData("tasks")]
    [InlineData("sign-settings")]
    [InlineData("Counter")]
    [InlineData("Play")]
    public void No_button_comes_between_a_room_s_reward_and_its_feast(string button)
    {
        using var player = AtDay(3);
        (User.Live, User.curTask) = (2, [new(ScriptableObjectTask.Current.Day(3)!.taskInfo.Length - 1, 0, eStateTask.Active)]);
        Vector2[] places = [.. Scenes.FindAll<Button>().Where(one => one.Object.Name == button).Select(static one => Camera.Main!.ToScreen(one.Object.Position))];
        Assert.NotEmpty(places);
        PayFirst(player);
        player.WaitFor(() => Player.Open<NoticeRewardPanel>().Exists);
        player.Wait(1);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !Player.Open<NoticeRewardPanel>().Exists);
        var hasFeast = false;
        for (var frame = 0; !Map.rooms[Kitchen].unlockObject.Active; frame++)
        {
            Assert.True(frame < 200, "The kitchen never opens.");
            player.Tap(Camera.Main!.ToWorld(places[frame % places.Length]));
            Assert.Null(Player.Open<PopupPanel>());
            Assert.True(Map.IsShowing);
            hasFeast |= Player.Home.feast.Object.Active && Player.Home.groupTop.SizeOffset.X == 400 && Player.Home.groupCenter.SizeOffset.X == 400;
        }
        Assert.True(hasFeast);
    }

    [Fact]
    public void Only_rooms_in_sight_are_furnished()
    {
        using var player = AtDay(int.MaxValue);
        Assert.NotEmpty(Map.rooms[^1].mapObjects);
        Assert.All(Map.rooms[..^1], room => Assert.Empty(room.mapObjects));
        foreach (var room in Map.rooms.Reverse().Concat(Map.rooms))
        {
            CameraController.Instance!.SetPosition(room.positionCam);
            player.Wait(0.2f);
            Assert.NotEmpty(room.mapObjects);
            Assert.All(room.mapObjects, thing => Assert.True(thing.IsFinished));
            Assert.InRange(Map.rooms.Count(one => one.mapObjects.Length > 0), 1, 4);
        }
    }

    /// <summary>Clocks tick and frogs sing, but a frame in which no sound begins allocates nothing.</summary>
    [Fact]
    public void A_house_at_rest_leaves_no_garbage()
    {
        using var player = AtDay(int.MaxValue);
        player.Wait(30);
        var least = long.MaxValue;
        for (var second = 0; second < 8; second++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            player.stage.Step(0.05f, 12);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    [Theory]
    [InlineData(eTypeTask.Fix, false, true)]
    [InlineData(eTypeTask.Talk, false, false)]
    [InlineData(eTypeTask.Talk, true, false)]
    [InlineData(eTypeTask.UnlockNewRoom, false, false)]
    public void Only_work_does_up_a_piece(eTypeTask type, bool isFinished, bool isWork)
    {
        using var player = new Player();
        var (map, doneUp) = (MapManager.Instance!, false);
        var piece = map.rooms[0].mapObjects[0];
        piece.Show(isFinished);
        map.Done += _ => doneUp = true;
        map.DoTask(type, 0, 0, 1, map.rooms[0].positionCam);
        player.Wait(6);
        Assert.Equal((isWork, isFinished || isWork), (doneUp, piece.IsFinished));
    }

    [Theory]
    [InlineData("door", true, "hall/door")]
    [InlineData("door", false, "")]
    public void The_finished_piece_in_front_answers_a_tap(string piece, bool finished, string expected)
    {
        using var player = AtDay(10);
        var touched = "";
        Map.Clicked += name => touched = name;
        var thing = Map.rooms[Hall].mapObjects[House.Rooms[Hall].IndexOf(piece)];
        thing.Show(finished);
        Tap(player, Camera.Main!.ToScreen(thing.Middle));
        Assert.Equal(expected, touched);
        Assert.Equal(finished ? "Click" : null, thing.objectActive[0].Current()?.Name);
    }

    [Fact]
    public void Maru_comes_to_answer_when_only_her_feet_are_seen()
    {
        using var player = AtDay(8);
        CameraController.Instance!.SetPosition(Map.rooms[Kitchen].positionCam + new Vector3(0, 8, 0));
        player.Wait(0.5f);
        var she = Map.characterController;
        Assert.NotEqual(Map.rooms[Kitchen].positionCharacter, she.body.Position);
        Tap(player, new(960, 300));
        player.WaitFor(() => Player.Home.dialogUI.Object.Active);
        Assert.Equal(Map.rooms[Kitchen].positionCharacter, she.body.Position);
    }

    [Fact]
    public void Nobody_answers_a_tap_that_a_panel_has_come_between()
    {
        using var player = AtDay(10);
        var touched = "";
        Map.Clicked += name => touched = name;
        player.stage.Press(Camera.Main!.ToScreen(Map.characterController.body.Position + new Vector3(0, 2, 0)));
        player.stage.Step(0.05f);
        Player.Home.PressedSettingBtn();
        player.stage.Release();
        player.stage.Step(0.05f);
        Assert.Equal("", touched);
    }

    /// <summary>A thing that no finger can find would never answer, so a finger is put down every twenty pixels.</summary>
    [Fact]
    public void Whatever_stands_in_the_finished_house_can_be_touched()
    {
        using var player = AtDay(day: 99);
        foreach (var room in Map.rooms)
        {
            room.BeSeen(near: true);
            player.stage.Step(0.05f);
            var felt = new Dictionary<string, int>();
            for (var x = -Furniture.Half.X; x < Furniture.Half.X; x += 0.32f)
                for (var y = -Furniture.Half.Y; y < Furniture.Half.Y; y += 0.32f)
                    if (Map.FrontAt(room.positionCam + new Vector3(x, y, 0)) is { } front)
                        felt[front.Name] = felt.GetValueOrDefault(front.Name) + 1;
            var things = room.mapObjects.Select(static thing => thing.collider).OfType<MapObjectCollider>().Concat(room.inhabitants.Where(static one => one.Object.Active)).Select(static one => one.Name);
            Assert.All(things, thing => Assert.True(felt.GetValueOrDefault(thing) >= 4, $"{thing}: {felt.GetValueOrDefault(thing)}"));
        }
    }

    /// <summary>The cat moves from room to room with its beds, and the balloon to its mast, so neither may stay behind in the old place.</summary>
    [Theory]
    [InlineData(7, "kitchen cat")]
    [InlineData(10, "bedroom cat")]
    [InlineData(26, "garden balloon, library cat")]
    [InlineData(99, "playroom cat, terrace balloon")]
    public void Nobody_is_in_two_rooms(int day, string expected)
    {
        using var player = AtDay(day);
        var met = new List<string>();
        foreach (var room in Map.rooms)
        {
            room.BeSeen(near: true);
            player.stage.Step(0.05f);
            met.AddRange(room.inhabitants.Where(static one => one.Object.ActiveInScene && one.Name is "cat" or "balloon").Select(one => $"{room.Object.Name} {one.Name}"));
        }
        Assert.Equal(expected, string.Join(", ", met));
    }

    [Fact]
    public void Maru_stands_in_the_picture_of_each_task()
    {
        const float herHalf = 1.2f;
        using var player = AtDay(day: 99);
        foreach (var room in Map.rooms)
        {
            room.BeSeen(near: true);
            foreach (var thing in room.mapObjects)
                Assert.True(MathF.Abs(thing.positionCharacter.X - thing.positionCamera.X) < CameraController.TaskView * 16 / 9 - herHalf, $"{room.Object.Name}/{thing.piece.Name}");
        }
    }

    /// <summary>At the mast, the balloon that lands there has to stay in sight.</summary>
    [Theory]
    [InlineData(12, "mirror")]
    [InlineData(19, "mirror")]
    [InlineData(33, "pigeons")]
    [InlineData(37, "lanterns")]
    [InlineData(37, "mast")]
    public void Marus_words_about_a_new_piece_leave_it_in_sight(int day, string piece)
    {
        using var player = AtDay(day);
        var (room, bubble, isDone) = (User.objectRoom, Player.Home.dialogUI, false);
        var index = House.Rooms[room].IndexOf(piece);
        var thing = Map.rooms[room].mapObjects[index];
        Map.Done += _ => isDone = true;
        Map.characterController.SetState(thing.positionCharacter, thing.angleCharacter);
        Map.DoTask(eTypeTask.Fix, room, index, 1, thing.positionCamera);
        player.WaitFor(() => isDone && bubble.Object is { Active: true, LocalScale.X: 1 });
        var (figure, tail) = (thing.Neighbour?.spine ?? thing.objectActive[0], bubble.Object.Child(1)!);
        var leans = tail.LocalPosition.X;
        for (; bubble.Object.LocalScale.X == 1; player.stage.Step(0.05f))
        {
            var (sheet, seen) = (bubble.Object.Child(0)!, figure.Bounds);
            var (middle, half) = (Camera.Main!.ToScreen(sheet.Position), sheet.Get<LayoutRect>()!.Size / 2);
            Assert.InRange(middle.X, half.X, Screen.Width - half.X);
            Vector3 low = Camera.Main.ToWorld(middle - half), high = Camera.Main.ToWorld(middle + half);
            var hidden = seen.Common(new(low.X, low.Y, high.X - low.X, high.Y - low.Y));
            Assert.Equal(leans, tail.LocalPosition.X);
            Assert.InRange(hidden.Width * hidden.Height / (seen.Width * seen.Height), 0, 0.1f);
        }
    }

    /// <summary>A round thing doesn't answer for the corners of its picture.</summary>
    [Theory]
    [InlineData("hall", "mirror")]
    [InlineData("bathroom", "basin")]
    [InlineData("attic", "dummy")]
    public void A_touch_goes_by_what_is_drawn(string room, string piece)
    {
        using var player = AtDay(day: 99);
        var area = Map.rooms[House.IndexOf(room)];
        area.BeSeen(near: true);
        player.stage.Step(0.05f);
        var figure = area.mapObjects[House.Rooms[area.index].IndexOf(piece)].objectActive[0];
        var frame = figure.Bounds;
        Vector2 middle = new(frame.X + frame.Width / 2, frame.Y + frame.Height / 2), corner = new(frame.X + frame.Width * 0.12f, frame.Y + frame.Height * 0.88f);
        Assert.Equal((true, false), (figure.Covers(middle), figure.Covers(corner)));
    }

    static void Tap(Player player, Vector2 at)
    {
        player.stage.Press(at);
        player.stage.Step(0.05f);
        player.stage.Release();
        player.stage.Step(0.05f);
    }
}
