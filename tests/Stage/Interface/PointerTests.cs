using System.Numerics;

namespace Tolmira.Tests.Stage;

/// <summary>A finger on panels, buttons and lists. The interface is 1920 units wide, the pixel (960, 540) its middle.</summary>
public sealed class PointerTests : IDisposable
{
    static readonly Vector2 middle = new(960, 540);

    readonly RunningStage stage = new(new() { Strict = true });
    readonly SceneObject ui = new("UI") { new Canvas(), new LayoutRect() };
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    string Heard()
    {
        var all = string.Join(' ', heard);
        heard.Clear();
        return all;
    }

    SceneObject Panel(SceneObject parent, float x, float y, float width, float height, params Component[] components)
    {
        var made = new SceneObject("", new(x, y, 0)) { new LayoutRect { SizeOffset = new(width, height) }, new Image() };
        foreach (var component in components) made.Add(component);
        parent.Add(made);
        return made;
    }

    sealed class Ear(List<string> heard, string name, PointerNews wants) : Component, IPointerTarget
    {
        public PointerNews Wants => wants;
        public void On(PointerNews news, Pointer pointer) => heard.Add(name + news);
    }

    sealed class Lamp : Button
    {
        public readonly List<ControlState> Shown = [];
        protected internal override void ShowState(ControlState state, bool instant) => Shown.Add(state);
    }

    void Tap(Vector2 at, float seconds = 0.25f)
    {
        stage.Press(at);
        stage.Release();
        stage.Step(seconds / 2, 2);
    }

    [Fact]
    public void News_goes_up_to_the_first_who_wants_it_and_a_click_needs_one_receiver()
    {
        const PointerNews click = PointerNews.Down | PointerNews.Up | PointerNews.Click;
        var panel = Panel(ui, 0, 0, 400, 400, new Ear(heard, "a", click), new Ear(heard, "b", PointerNews.Click));
        Panel(panel, 100, 0, 100, 100, new Ear(heard, "small", PointerNews.Drop));
        Tap(middle + new Vector2(100, 0));
        Assert.Equal("aDown aUp aClick bClick", Heard());
        stage.Press(middle);
        stage.Step(0);
        stage.Drag(middle + new Vector2(900, 0));
        stage.Release();
        stage.Step(0, 2);
        Assert.Equal("aDown aUp", Heard());                 // let go elsewhere
        stage.Press(middle);
        stage.Step(0);
        stage.CancelTouches();
        stage.Step(0);
        Assert.Equal("aDown aUp", Heard());                 // taken away
    }

    [Fact]
    public void Under_the_pointer_lies_what_is_drawn_last_among_those_that_catch()
    {
        var below = Panel(ui, 0, 0, 400, 400, new Ear(heard, "below", PointerNews.Click));
        var above = Panel(ui, 0, 0, 400, 400, new Ear(heard, "above", PointerNews.Click));
        above.Get<Image>()!.Color = new(1, 1, 1, 0);        // unseen, and still there
        Tap(middle, seconds: 1);
        above.Get<Image>()!.Catches = false;
        Tap(middle, seconds: 1);
        above.Get<Image>()!.Catches = true;
        below.Index = 9;
        Tap(middle, seconds: 1);
        below.Active = false;
        above.Get<Ear>()!.Enabled = false;
        Tap(middle, seconds: 1);
        Assert.Equal("aboveClick belowClick belowClick", Heard());
    }

    /// <summary>The first half of a double click may close a panel. The second half then isn't meant for what lies behind.</summary>
    [Theory]
    [InlineData(0.3f, 0, "")]
    [InlineData(0.3f, 100, "behindClick")]              // aimed anew
    [InlineData(0.8f, 0, "behindClick")]
    public void A_second_quick_press_means_nothing_but_what_the_first_has_met(float after, float aside, string second)
    {
        Panel(ui, 0, 0, 900, 900, new Ear(heard, "behind", PointerNews.Click));
        var panel = Panel(ui, 0, 0, 400, 400, new Button(), new Ear(heard, "panel", PointerNews.Click));
        Tap(middle, 0.2f);
        Tap(middle, 0.2f);
        Assert.Equal("panelClick panelClick", Heard());
        stage.Step(after);
        panel.Active = false;
        stage.Press(middle + new Vector2(aside, 0));
        stage.Step(0);
        Assert.Equal(second == "", PointerModule.IsLate(0));
        stage.Release();
        stage.Step(0);
        Assert.Equal(second, Heard());
        Assert.False(PointerModule.IsLate(0));
    }

    [Fact]
    public void A_third_quick_press_means_nothing_new_either()
    {
        Panel(ui, 0, 0, 900, 900, new Ear(heard, "behind", PointerNews.Click));
        var panel = Panel(ui, 0, 0, 400, 400, new Button(), new Ear(heard, "panel", PointerNews.Click));
        Tap(middle, 0.2f);
        stage.Press(middle);
        stage.Step(0);
        panel.Active = false;                               // between the second press and its release
        stage.Release();
        stage.Step(0.2f);
        Tap(middle);
        Assert.Equal("panelClick", Heard());
    }

    [Fact]
    public void A_window_left_right_after_a_click_takes_nothing_from_the_next_one()
    {
        Panel(ui, 0, 0, 400, 400, new Ear(heard, "panel", PointerNews.Click));
        Tap(middle);
        stage.CancelTouches();
        stage.Step(1);
        stage.Press(middle);
        stage.Step(0, 2);
        stage.Release();
        stage.Step(0);
        Assert.Equal("panelClick panelClick", Heard());
    }

    [Fact]
    public void A_quick_swipe_where_a_panel_was_closed_drags_what_lies_there_now()
    {
        Panel(ui, 0, 0, 900, 900, new Ear(heard, "behind", PointerNews.Down | PointerNews.Click | PointerNews.DragStart | PointerNews.Drag));
        var panel = Panel(ui, 0, 0, 400, 400, new Button(), new Ear(heard, "panel", PointerNews.Click));
        Tap(middle);
        panel.Active = false;
        stage.Press(middle);
        stage.Step(0);
        stage.Drag(middle + new Vector2(200, 0));
        stage.Step(0);
        stage.Release();
        stage.Step(0);
        Assert.Equal("panelClick behindDragStart behindDrag", Heard());
    }

    [Fact]
    public void A_finger_counts_as_over_the_interface_from_its_press_until_its_release()
    {
        Panel(ui, 0, 0, 100, 100);
        var over = new List<bool>();
        new SceneObject().Add(new Each { Call = () => over.Add(PointerModule.IsOver(0)) });
        stage.Press(middle);
        stage.Step(0, 2);
        stage.Release();
        stage.Step(0);
        stage.Press(middle + new Vector2(60, 0));
        stage.Step(0);
        Assert.Equal([true, true, false, false], over);
    }

    sealed class Each : Component, IEveryFrame
    {
        public required Action Call { get; init; }
        public void EveryFrame() => Call();
    }

    [Fact]
    public void A_button_shows_that_the_mouse_is_on_it()
    {
        var lamp = new Lamp();
        var panel = Panel(ui, 0, 0, 100, 100, lamp);
        foreach (var x in new[] { 0, 30, 300, 0 })
        {
            stage.Hover(middle + new Vector2(x, 0));
            stage.Step(0, 2);
        }
        Assert.Equal([ControlState.Over, ControlState.Normal, ControlState.Over], lamp.Shown);
        panel.Active = false;
        panel.Active = true;
        stage.Press(middle);
        stage.Step(0);
        Assert.Equal([ControlState.Normal, ControlState.Pressed], lamp.Shown[3..]);
    }

    [Fact]
    public void A_button_shows_its_state_clicks_and_clicks_nothing_when_it_may_not()
    {
        var clicks = 0;
        var lamp = new Lamp();
        lamp.Clicked += () => clicks++;
        Panel(ui, 0, 0, 100, 100, lamp);
        stage.Press(middle);
        stage.Step(0);
        stage.Drag(middle + new Vector2(24, 0));            // a hasty finger is never quite still
        stage.Step(0);
        stage.Release();
        stage.Step(0);
        Assert.Equal(("Over Pressed Over Normal", 1), (string.Join(' ', lamp.Shown), clicks));
        lamp.Shown.Clear();
        stage.Press(middle);
        stage.Step(0);
        stage.Drag(middle + new Vector2(25, 0));            // a swipe, though it never leaves the button
        stage.Step(0);
        stage.Drag(middle);
        stage.Step(0);
        stage.Release();
        stage.Step(0);
        Assert.Equal(("Over Pressed Over Normal", 1), (string.Join(' ', lamp.Shown), clicks));
        lamp.Interactable = false;
        Tap(middle);
        lamp.Click();
        Assert.Equal((1, ControlState.Disabled), (clicks, lamp.Shown[^1]));
    }

    [Theory]
    [InlineData(48, 1)]
    [InlineData(54, 0)]                                     // beside it, though the way is too short for a swipe
    public void A_button_clicks_only_where_the_finger_lets_go_of_it(int x, int expected)
    {
        var clicks = 0;
        var button = new Button();
        button.Clicked += () => clicks++;
        Panel(ui, 0, 0, 100, 100, button);
        stage.Press(middle + new Vector2(46, 0));
        stage.Step(0);
        stage.Drag(middle + new Vector2(x, 0));
        stage.Step(0);
        stage.Release();
        stage.Step(0);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void A_listener_beside_a_button_hears_presses_until_it_is_disabled()
    {
        var listener = new PointerListener();
        var button = new Button();
        var it = Panel(ui, 0, 0, 100, 100, listener, button);
        listener.Down += who => heard.Add("down" + (who == it));
        listener.Up += _ => heard.Add("up");
        listener.Clicked += _ => heard.Add("click");
        button.Clicked += () => heard.Add("button");
        Tap(middle);
        Assert.Equal("downTrue up click button", Heard());
        listener.Enabled = false;
        Tap(middle);
        Assert.Equal("button", Heard());
    }

    [Fact]
    public void Quick_presses_of_one_object_are_counted()
    {
        var counts = new List<int>();
        Panel(ui, 0, 0, 100, 100, new Counter { Counts = counts });
        Tap(middle, 0.1f);
        Tap(middle, 0.1f);
        Tap(middle, 1);
        Assert.Equal([1, 2, 1], counts);
    }

    sealed class Counter : Component, IPointerTarget
    {
        public required List<int> Counts { get; init; }
        public PointerNews Wants => PointerNews.Click;
        public void On(PointerNews news, Pointer pointer) => Counts.Add(pointer.ClickCount);
    }

    /// <summary>A pointer that takes one finger at a time, and no two clicks in a row on one object.</summary>
    sealed class Strict : PointerModule
    {
        int? served;
        SceneObject? last;

        protected override bool Serves(Touch touch)
        {
            if (touch.Phase == TouchPhase.Began) served ??= touch.Finger;
            var mine = served == touch.Finger;
            if (mine && touch.Phase == TouchPhase.Ended) served = null;
            return mine;
        }

        protected override bool LetsClick(SceneObject pressed)
        {
            var fresh = pressed != last;
            last = pressed;
            return fresh;
        }
    }

    [Fact]
    public void The_games_module_chooses_fingers_and_clicks()
    {
        Panel(ui, -200, 0, 100, 100, new Ear(heard, "left", PointerNews.Down | PointerNews.Click));
        Panel(ui, 200, 0, 100, 100, new Ear(heard, "right", PointerNews.Down | PointerNews.Click));
        var (left, right) = (middle - new Vector2(200, 0), middle + new Vector2(200, 0));
        new SceneObject().Add(new Strict());
        stage.Press(left, 0);
        stage.Press(right, 1);
        stage.Step(0);
        Assert.True(PointerModule.IsOver(1));
        stage.Release(0);
        stage.Release(1);
        stage.Step(0, 2);
        Tap(left);
        Tap(right);
        Assert.Equal("leftDown leftClick leftDown rightDown rightClick", Heard());
    }

    [Fact]
    public void A_flick_between_two_frames_throws_the_list()
    {
        var view = Panel(ui, 0, 0, 400, 200);
        var content = Panel(view, 300, 0, 1000, 200);
        view.Add(new ScrollView { Content = content.Get<LayoutRect>(), Horizontal = true });

        stage.Press(middle);
        stage.Drag(middle + new Vector2(-150, 0));
        stage.Release();
        stage.Step(0.02f, 4);
        Assert.True(content.LocalPosition.X < 300 - 150 + Pointer.TapPixels);
    }

    [Fact]
    public void A_list_takes_the_finger_from_its_buttons_once_it_travels_and_stops_at_its_ends()
    {
        var view = Panel(ui, 0, 0, 400, 200);
        var content = Panel(view, 300, 0, 1000, 200);
        var scroll = view.Add(new ScrollView { Content = content.Get<LayoutRect>(), Horizontal = true });
        Panel(content, -300, 0, 200, 200, new Ear(heard, "", PointerNews.Down | PointerNews.Up | PointerNews.Click));

        stage.Press(middle);
        stage.Step(0.1f);
        stage.Drag(middle + new Vector2(-24, 0));           // a hasty finger on a button
        stage.Step(0.1f);
        Assert.Equal((300f, "Down"), (content.LocalPosition.X, Heard()));
        stage.Drag(middle + new Vector2(-25, 0));
        stage.Step(0.1f);
        stage.Drag(middle + new Vector2(-125, 50));
        stage.Step(0.1f);
        Assert.Equal("Up", Heard());
        Assert.Equal(200, content.LocalPosition.X, 0.01f);
        Assert.Equal(0, content.LocalPosition.Y, 0.01f);
        stage.Drag(middle + new Vector2(-900, 0));
        stage.Step(0.1f);
        Assert.Equal(-300, content.LocalPosition.X, 0.01f);
        stage.Step(0.1f, 20);                               // held still, so it won't run on
        stage.Drag(middle + new Vector2(-500, 0));
        stage.Step(0.1f);
        stage.Release();
        stage.Step(0.1f);
        var letGo = content.LocalPosition.X;
        stage.Step(0.1f);
        Assert.True(content.LocalPosition.X > letGo);       // thrown
        stage.Step(0.1f, 100);
        Assert.InRange(content.LocalPosition.X, letGo, 300);
        Assert.Equal("", Heard());

        var before = content.LocalPosition.X;
        stage.Hover(middle);
        stage.Roll(-1);                                     // the wheel, towards the player
        stage.Step(0.1f, 50);
        Assert.InRange(content.LocalPosition.X, before - 400, before - 200);

        scroll.Enabled = false;
        var rest = content.LocalPosition;
        stage.Press(middle);
        stage.Drag(middle + new Vector2(-300, 0));
        stage.Release();
        stage.Step(0.1f, 4);
        Assert.Equal(rest, content.LocalPosition);
    }

    [Fact]
    public void What_is_dropped_goes_to_who_wants_it()
    {
        Panel(ui, -300, 0, 100, 100, new Ear(heard, "card", PointerNews.DragStart | PointerNews.Drag | PointerNews.DragEnd));
        Panel(ui, 300, 0, 100, 100, new Ear(heard, "box", PointerNews.Drop | PointerNews.Enter | PointerNews.Exit));
        stage.Press(middle - new Vector2(300, 0));
        stage.Drag(middle + new Vector2(300, 0));
        stage.Release();
        stage.Step(0, 3);
        Assert.Equal("boxEnter cardDragStart cardDrag boxDrop cardDragEnd boxExit", Heard());
    }
}
