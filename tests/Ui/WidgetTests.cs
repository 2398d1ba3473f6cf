namespace Tolmira.Tests;

/// <summary>The small pieces of the interface.</summary>
public sealed class WidgetTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_button_let_go_halfway_turns_back_from_where_it_is()
    {
        var button = new HighLightButton { transitionTime = 1 };
        _ = new SceneObject("Camera") { new Camera() };
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image(), button } });
        var tone = button.Object.Get<Tone>()!;
        stage.Press(new(960, 540));
        stage.Step(0.1f, 6);
        var reached = tone.Light;
        stage.Release();
        stage.Step(0.1f);
        Assert.True(reached > 0 && tone.Light <= reached);
        stage.Step(0.1f, 6);
        Assert.Equal(0, tone.Light, 4);

        button.Interactable = false;
        stage.Step(0.1f, 3);
        Assert.Equal(1, tone.Grey);
    }

    [Theory]
    [InlineData(GradientMatch3.Type.Vertical, 0f, 0.5f, 1f, 1f)]
    [InlineData(GradientMatch3.Type.Vertical, 0f, 0.5f, 0f, 0f)]
    [InlineData(GradientMatch3.Type.Vertical, 0.5f, 0f, 0.5f, 0f)]          // the lower half has one colour
    [InlineData(GradientMatch3.Type.Horizontal, 0f, 0f, 0.5f, 1f)]
    [InlineData(GradientMatch3.Type.Horizontal, 0f, 1f, 0.5f, 0f)]
    public void Colours_run_from_the_top_or_the_left(GradientMatch3.Type type, float offset, float x, float y, float light)
    {
        var gradient = new GradientMatch3 { GradientType = type, Offset = offset };
        Assert.Equal(new(light, light, light), gradient.At(new(x, y)));
    }

    [Theory]
    [InlineData(-1, 0, -50f, 100f)]
    [InlineData(200, 0, -100f, 200f)]
    [InlineData(-1, 130, -80f, 100f)]
    public void A_pattern_has_tiles_at_least_as_large_as_its_place(int least, int offset, float left, float width)
    {
        var strip = new UIStripbg { stripWidth = least };
        var place = new SceneObject("Place") { new LayoutRect { SizeOffset = new(100, 20) }, new Image(), strip };
        stage.Step(0);
        strip.stripOffsetX = offset;
        Assert.Equal(new(left, -10, width, 20), place.Get<Image>()!.Tile);
    }

    [Fact]
    public void Dots_come_one_by_one_and_go_together()
    {
        var text = new Text { Value = "Loading" };
        _ = new SceneObject("Words") { text, new TextAddStringCycleEffect() };
        List<string> seen = [];
        for (var i = 0; i < 5; i++)
        {
            stage.Step(0.4f);
            seen.Add(text.Value);
        }
        Assert.Equal(["Loading.", "Loading..", "Loading...", "Loading", "Loading."], seen);
    }

    /// <summary>What a widget shows of three pieces that are wanted, and of a target that is met.</summary>
    [Theory]
    [InlineData(RequireType.LevelRequirePreview, "number", "number")]
    [InlineData(RequireType.LevelTopBar, "number", "number")]               // its tick comes when the last piece has arrived
    [InlineData(RequireType.LevelFailed, "cross", "tick")]
    [InlineData(RequireType.LevelAddFive, "number cross", "tick")]
    public void A_target_shows_its_number_or_whether_it_is_met(RequireType type, string open, string met)
    {
        var widget = SceneObject.Build(static () => Require.Layout(100)).Get<Require>()!;
        var target = new TargetModel(new(ItemType.Element, (int)ElementType.Jelly, 3, ElementColor.Red));
        Assert.Equal(open, Shown());
        target.AddNumElim(3);
        Assert.Equal(met, Shown());

        string Shown()
        {
            widget.InitView(type, target);
            return string.Join(' ', new[] { (widget.numLabel.Object, "number"), (widget.complete, "tick"), (widget.uncomplete!, "cross") }
                .Where(static part => part.Item1.Active).Select(static part => part.Item2));
        }
    }

    [Theory]
    [InlineData(UIButtonStatus.enable, true, true, true, false, false)]
    [InlineData(UIButtonStatus.disenable, true, false, true, true, false)]
    [InlineData(UIButtonStatus.disenable, false, true, false, false, false)]
    [InlineData(UIButtonStatus.loading, true, false, true, false, true)]
    public void A_button_shows_whether_it_can_be_pressed(UIButtonStatus status, bool withOffView, bool seen, bool pressable, bool off, bool loads)
    {
        SceneObject ready = new("Ready") { new Button() }, none = new("None"), turning = new("Turning");
        new SceneObject("Holder").Add(new UIButtonStatusHandle { enableView = ready, disenableView = withOffView ? none : null, loadingView = turning }).SetStatus(status);
        Assert.Equal((seen, pressable, loads), (ready.Active, ready.Get<Button>()!.Interactable, turning.Active));
        if (withOffView)
            Assert.Equal(off, none.Active);
    }

    [Fact]
    public void Orders_follow_the_place_in_the_tree()
    {
        SceneObject first = new("First"), second = new("Second");
        for (var i = 0; i < 12; i++)
            second.Add(new SceneObject($"{i}"));
        var (third, twelfth) = (second.Child(2).Add(new UISortingOrderGroup()), second.Child(11).Add(new UISortingOrderGroup()));
        var canvas = third.Object.Add(new Canvas());
        third.Object.Add(new UISortingOrder { Order = 5 });
        stage.Step(0, 2);
        Assert.Equal((2 * 3276 + 3 * 327, 2 * 3276 + 10 * 327), (third.Order, twelfth.Order));      // from the tenth place on all count alike
        Assert.Equal(third.Order + 5, canvas.Order);
        first.Index = 1;
        stage.Step(0);
        third.UpdateOrder();
        Assert.Equal(3276 + 3 * 327, third.Order);

        var popups = new SceneObject("Popups") { new Canvas { Layer = "Popups" } };
        var part = new SceneObject("Part") { new Canvas(), new UISortingOrder() };
        popups.Add(new SceneObject("Panel") { part });
        stage.Step(0, 2);
        Assert.Equal("Popups", part.Get<Canvas>()!.Layer);          // on another it would lie behind its own panel

        var piece = new SceneObject("Piece") { new UISortingOrder { Order = 1 }, new WorldImage() };
        foreach (var group in (UISortingOrderGroup[])[third, twelfth])
        {
            group.Object.Add(piece);
            stage.Step(0, 2);
            Assert.Equal(group.Order + 1, piece.Get<WorldImage>()!.Order);
        }
        piece.Active = false;
        UISortingOrderGroup.UpdateLength(20);
        Assert.Equal((1638 + 3 * 81, 1638 + 12 * 81), (third.Order, twelfth.Order));
        Assert.Equal(twelfth.Order + 1, piece.Get<WorldImage>()!.Order);
    }

    [Fact]
    public void What_has_two_places_takes_the_one_for_the_screen()
    {
        var info = new TransformInfo { propertiesLandscape = new() { anchoredPosition = new(1, 2) }, propertiesPortrait = new() { anchoredPosition = new(3, 4) } };
        var place = new SceneObject("Place") { new LayoutRect(), info }.Get<LayoutRect>()!;
        Assert.Equal(new(1, 2), place.Anchored);
        Screen.Pretend(1080, 1920);
        stage.Step(0);
        Assert.Equal(new(3, 4), place.Anchored);
        var own = new SceneObject("Watcher").Add(new DeviceOrientationInfo());
        Assert.Same(own, DeviceOrientationInfo.Instance);           // "info" listens to the first one, and must still be able to leave it
        info.Enabled = false;
        Screen.Pretend();
        stage.Step(0);
        Assert.Equal(new(3, 4), place.Anchored);
        info.Enabled = true;
        Assert.Equal(new(1, 2), place.Anchored);

        info.propertiesPortrait.anchoredPosition3D = new(5, 6, 7);
        info.propertiesPortrait.SwitchTransformProperties(info.propertiesLandscape);
        info.SetTransformBaseScreen(isLand: true);
        Assert.Equal(new(5, 6, 7), place.Object.LocalPosition);
        info.SetTransformBaseScreen(isLand: false);
        Assert.Equal(new(1, 2), place.Anchored);

        info.propertiesLandscape.SetPropertiesBaseTransform(place.Object);
        place.Anchored = default;
        info.SetTransformBaseScreen(isLand: true);
        Assert.Equal(new(1, 2), place.Anchored);
    }

    [Fact]
    public void A_bar_tells_when_it_arrives_also_where_it_is_already()
    {
        List<string> told = [];
        var bar = new ProgressBar { progressSpeed = 1, finishedCallback = () => told.Add("full") };
        _ = new SceneObject("Bar") { bar };
        bar.SetValueTween(0.5f, () => told.Add("half"));
        stage.Step(0.1f, 4);
        Assert.Empty(told);
        stage.Step(0.1f, 2);
        bar.SetValueTween(0.2f, () => told.Add("beyond"));
        bar.SetValueTween(2, () => told.Add("there"));
        stage.Step(0.1f, 10);
        Assert.Equal(["half", "beyond", "full", "there"], told);
        bar.SetValueImmedia(2);
        stage.Step(0.1f, 5);
        Assert.Equal(["half", "beyond", "full", "there", "full"], told);
    }

    /// <summary>A list of 1000 in a view of 400, rolled as far as it goes.</summary>
    [Theory]
    [InlineData(0, 1000, -300, 300)]
    [InlineData(-50, 1150, -400, 350)]                              // room of 50 before it, and of 100 behind
    [InlineData(200, 700, -300, 300)]                               // what lies outside can be reached all the same
    [InlineData(0, 0.5f, 0, 0)]
    public void A_list_may_be_rolled_into_the_room_round_it(float from, float width, float end, float start)
    {
        var view = new ScrollView { Horizontal = true };
        SceneObject list = new("List") { new LayoutRect { SizeOffset = new(1000, 100) } }, holder = new("Holder") { new LayoutRect() };
        new SceneObject("View") { new LayoutRect { SizeOffset = new(400, 100) }, view }.Add(holder);
        view.Content = holder.Get<LayoutRect>();
        var scroll = new ScrollHelper(view, view.Content!);
        scroll.SetContent(list, destroyOld: false);
        scroll.elasticRect = new(from, 0, width, 100);
        Assert.Equal((end, start), (view.Within(new(-9999, 0)).X + list.LocalPosition.X, view.Within(new(9999, 0)).X + list.LocalPosition.X));
    }

    [Fact]
    public void The_zone_below_decides_what_is_drawn_in_front()
    {
        var image = new WorldImage { Order = 1 };
        var walker = new SceneObject("Walker") { image, new SetSortingOrder { orderOffset = 2 } };
        _ = new SceneObject("Lawn_12", new(0, 0, 400)) { new TouchArea { Size = new(2, 2) } };
        _ = new SceneObject("Nameless", new(4, 0, 400)) { new TouchArea { Size = new(2, 2) } };
        _ = new SceneObject("Button_3") { new TouchArea { Size = new(20, 20) } };           // hides no zone
        List<int> orders = [];
        foreach (var x in (float[])[-5, 0, 4, 9])
        {
            walker.Position = new(x, 0, 0);
            stage.Step(0.1f);
            orders.Add(image.Order);
        }
        Assert.Equal([1, 14, 14, 14], orders);

        walker.Position = default;
        stage.Step(0.1f);
        var hat = new WorldImage();
        walker.Add(new SceneObject("Hat") { hat });
        walker.Get<SetSortingOrder>()!.InitRender();
        stage.Step(0.1f);
        Assert.Equal(14, hat.Order);
    }

    [Theory]
    [InlineData("maru", true)]
    [InlineData("plumley", false)]
    [InlineData(null, false)]
    public void A_head_gives_way_to_the_picture_of_its_own_account(string? arrived, bool shown)
    {
        var head = SceneObject.Build(static () => HeadIcon.Layout(100)).Get<HeadIcon>()!;
        head.SetAccount("maru", 16);
        ModelBinder.OnPropChanged(nameof(ModelPropKey.Picture), arrived, 0);
        stage.Step(0, 2);
        Assert.Equal((!shown, shown), (head.Object.Child(0).Active, head.Object.Child(1).Active));
    }
}
