namespace Tolmira.Tests;

/// <summary>Who lives in the garden, and what they do by themselves.</summary>
public class GardenTests
{
    const int FirstDay = 14, WithVan = 15, WithTree = 16, WithCastle = 18;

    static Player At(int day) => new(user => user.GoToDay(day));

    [Fact]
    public void The_balloon_holds_still_under_a_popup()
    {
        using var player = At(FirstDay);
        var balloon = FireBalloon.instance!;
        Assert.True(balloon.Playing && balloon.spine!.Enabled);
        player.Press("sign-settings");
        Assert.False(balloon.Playing || balloon.spine.Enabled);
        player.Press("Close");
        Assert.True(balloon.Playing && balloon.spine.Enabled);
    }

    [Fact]
    public void The_balloons_pilot_never_says_the_same_twice_in_a_row_and_rejoices_when_asked_to()
    {
        using var player = At(FirstDay);
        var (balloon, last, all) = (FireBalloon.instance!, "", new HashSet<string>());
        for (var time = 0; time < 60; time++)
        {
            balloon.RandomSpeak();
            var said = Player.Home.neighbourUI.dialogTxt.Value;
            Assert.NotEqual(last, said);
            all.Add(last = said);
        }
        Assert.Equal(balloon.sBubbleContex.Length, all.Count);
        balloon.PlayVictoryAnim();
        Assert.Equal("victory", balloon.spine!.Current(track: 2)!.Name);
        player.Wait(3);
        Assert.Equal("ready", balloon.spine.Current(track: 2)!.Name);
        player.Wait(1);
        Assert.Equal("still", balloon.spine.Current(track: 2)!.Name);
    }

    /// <summary>The player may drag the house up and down while somebody in the garden speaks.</summary>
    [Fact]
    public void Words_stay_below_the_counters_and_leave_with_their_speaker()
    {
        using var player = At(WithCastle);                          // a day on which the camera can leave the garden upwards and downwards
        var (camera, garden, bubble) = (CameraController.Instance!, MapManager.Instance!.rooms[4], Player.Home.neighbourUI);
        var (spoke, kept) = (0, 0);
        for (var way = -14f; way < 16; way += 0.5f)
        {
            camera.SetPosition(garden.positionCam + new System.Numerics.Vector3(0, way, 0));
            player.Wait(0.1f);
            FireBalloon.instance?.RandomSpeak();
            player.Wait(0.3f);
            if (bubble.Object.Active)
            {
                spoke++;
                var sheet = bubble.Object.Child(0)!;
                var top = Camera.Main!.ToScreen(sheet.Position).Y + sheet.Get<LayoutRect>()!.Size.Y / 2;
                Assert.InRange(top, 0, 960);
            }
            else
                kept++;
            bubble.HideDialog();
            player.Wait(0.3f);
        }
        Assert.True(spoke > 15 && kept > 15, $"{spoke} times heard, {kept} times quiet");
        camera.SetPosition(garden.positionCam);
        player.Wait(0.1f);
        Assert.True(Player.Home.dialogUI.SetDialog("Good morning!"));
        FireBalloon.instance!.RandomSpeak();
        player.Wait(0.3f);
        Assert.Equal((true, false), (bubble.Object.Active, Player.Home.dialogUI.Object.Active));        // one speaks at a time
        camera.SetPosition(MapManager.Instance.rooms[5].positionCam);
        player.Wait(0.4f);
        Assert.False(bubble.Object.Active);
    }

    [Fact]
    public void Neighbours_queue_get_their_cones_and_walk_off()
    {
        using var player = At(WithVan);
        var van = IcecreamCar.instance!;
        Assert.Equal(3, Waiting());
        Assert.True(van.IceCreamDoing);
        var served = van.GetWaitCuststom()!;
        player.Tap(served.Object.Position + new System.Numerics.Vector3(0, 1.9f, 0));
        Assert.Equal("Click", served.spine!.Current()!.Name);
        player.WaitFor(() => served.GetState() == ECustomerState.Gohome);
        player.WaitFor(() => van.GetWaitCuststom() is { } next && next != served);
        var lengths = new int[van.WaitPoints.Count + 1];
        for (var second = 0; second < 180; second++)
        {
            player.Wait(1);
            lengths[Waiting()]++;
        }
        Assert.True(lengths[0] < 20 && lengths[^1] > 20, $"So many seconds nobody, one, two and three waited: {string.Join(", ", lengths)}");

        int Waiting() => van.WaitCustomers.Values.Count(static one => one is not null);
    }

    /// <summary>A slow machine has long frames, and even there a cone is made only for a customer who has none yet.</summary>
    [Theory, InlineData(0.1f), InlineData(0.0167f)]
    public void Whoever_orders_has_no_cone_yet(float frame)
    {
        using var player = At(WithVan);
        var (van, orders) = (IcecreamCar.instance!, 0);
        for (var time = 0f; time < 60; time += frame)
        {
            player.stage.Step(frame);
            if (van.spine!.Current(track: 2) is not { Name: "enter" } making || making.Time >= frame)
                continue;
            orders++;
            Assert.True(van.GetWaitCuststom()?.spine!.Current(track: 2)!.Name is "dengdai" or "zou_1");          // stands there, or walks up
        }
        Assert.InRange(orders, 8, 14);
    }

    [Fact]
    public void Newcomers_stand_behind_all_who_wait()
    {
        using var player = At(WithVan);
        var (pool, newcomers) = (IcecreamCar.instance!.CustomerPool, 0);
        var waited = Waiting();
        for (var frame = 0; frame < 2400; frame++)
        {
            player.stage.Step(0.05f);
            var waits = Waiting();
            foreach (var newcomer in waits.Except(waited))
            {
                newcomers++;
                Assert.All(waits.Where(other => other != newcomer), other => Assert.InRange(other.Object.LocalPosition.X, float.MinValue, newcomer.Object.LocalPosition.X - 0.5f));
            }
            waited = waits;
        }
        Assert.InRange(newcomers, 10, 60);

        IcecreamCarCustomer[] Waiting() => [.. pool.Where(static one => one.GetState() is ECustomerState.Wait or ECustomerState.ChangeWaitPoint)];
    }

    [Fact]
    public void The_queue_stands_still_under_a_popup()
    {
        using var player = At(WithVan);
        var van = IcecreamCar.instance!;
        player.WaitFor(() => van.CustomerPool.Exists(static one => one.GetState() == ECustomerState.Gohome));
        player.Press("sign-settings");
        var places = Places();
        player.Wait(2);
        Assert.Equal(places, Places());
        player.Press("Close");
        Assert.NotEqual(places, Places());

        string Places() => string.Join(' ', van.CustomerPool.Select(static one => one.Object.LocalPosition));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(10, 5)]
    [InlineData(14, 5)]
    [InlineData(40, 11)]
    [InlineData(60, 12)]
    [InlineData(80, 13)]
    public void Ribbons_grow_quickly_at_first(int taps, int ribbons)
    {
        using var player = new Player();
        HouseWishTreeConfig.Current.Init();
        Assert.Equal(ribbons, HouseWishTreeConfig.Current.RibbonsAfter(taps));
    }

    [Fact]
    public void Visits_to_the_wishing_tree_wait_until_they_are_shown()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        var (tree, house) = (new WishingTreeModel(), WishingTreeModel.WishTreeType.House);
        foreach (var (total, added) in ((int, int)[])[(9, 9), (12, 3), (15, 0), (15, 0)])           // the third tells only of a larger total
            tree.GetVisitsInfoResult(WishingTreeModel.Visits(house, total, added));
        Assert.Equal(15, tree.GetVisitsAddNum(house));
    }

    /// <summary>
    /// The second tap ties a ribbon and tells a wish; later on it takes ever more taps. When there is no more room, the first place has its
    /// turn again.
    /// </summary>
    [Fact]
    public void The_wishing_tree_counts_taps_once_it_is_awake_and_remembers_them()
    {
        var folder = Directory.CreateTempSubdirectory("tolmira-tree").FullName;
        var first = "";
        using (var asleep = new Player(user => user.GoToDay(WithVan), folder))
        {
            Tap(asleep);
            Assert.Equal(0, WishingTreeModel.Current.GetVisitsNum(WishingTreeModel.WishTreeType.House));
        }
        using (var player = new Player(user => user.GoToDay(WithTree), folder))
        {
            Tap(player);
            Assert.Null(Growing());
            Tap(player);
            Assert.Equal("ribbon-1", Growing());
            first = Player.Home.neighbourUI.dialogTxt.Value;
            Assert.StartsWith("I wish", first);
        }
        using (var player = new Player(null, folder))
        {
            Assert.Null(Growing());
            Tap(player);
            Tap(player);
            Assert.Equal("ribbon-2", Growing());
            Assert.NotEqual(first, Player.Home.neighbourUI.dialogTxt.Value);
            Scenes.Find<WishingTree>()!.Visit(76);
            Assert.Equal("ribbon-1", Growing());
            Assert.Equal(first, Player.Home.neighbourUI.dialogTxt.Value);
        }
        Directory.Delete(folder, recursive: true);

        static string? Growing() => Scenes.Find<WishingTree>()!.Object.Get<Figure>()!.Current(track: 2)?.Name;

        static void Tap(Player player)
        {
            var tree = MapManager.Instance!.rooms[4].mapObjects[House.Rooms[4].IndexOf("tree")];
            player.Tap(tree.Middle);
            player.Wait(0.3f);
        }
    }

    [Fact]
    public void The_letterbox_has_the_newest_letter()
    {
        using var player = At(WithTree);
        var box = MapManager.Instance!.rooms[4].mapObjects[House.Rooms[4].IndexOf("letterbox")];
        player.Tap(box.Middle);
        player.WaitFor(() => Letter.Current.Exists);
        player.Wait(3);
        Assert.Contains(Scenes.FindAll<Text>(), static text => text.Value.Contains("old tree"));
        player.Press("Skip");
        Assert.False(HouseStory.Current!.IsTelling);
        player.Wait(1);
        Assert.Equal(1, MapManager.Instance.characterController.body.Get<FadeGroup>()!.Alpha);      // Maru, who has read it, is back in the house
    }

    [Fact]
    public void Each_tap_builds_the_sandcastle_on_until_the_flag_flies()
    {
        using var player = At(WithCastle);
        MapManager.Instance!.rooms[4].BeSeen(near: true);
        CameraController.Instance!.SetPosition(MapManager.Instance.rooms[4].positionCam);
        player.Wait(1);
        var castle = Scenes.Find<VariableLevelCollider>()!;
        var heights = new List<float>();
        for (var tap = 0; tap < 5; tap++)
        {
            heights.Add(castle.Object.GetAllBelow<TouchArea>().Max(static area => area.Size.Y));
            player.Tap(castle.Object.Position + new System.Numerics.Vector3(0, 0.6f, 0));
            player.Wait(1);
        }
        Assert.Equal([1.3f, 1.3f, 1.4f, 2, 2], heights);
    }
}
