using System.Numerics;

namespace Tolmira.Tests.Stage;

/// <summary>What is called in a frame, and in which order.</summary>
public sealed class FrameOrderTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Seed = 1 });
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    string Heard()
    {
        var all = string.Join(' ', heard);
        heard.Clear();
        return all;
    }

    /// <summary>Writes down every callback it gets.</summary>
    sealed class Witness(List<string> heard, string name, int order = 0) : Component, IEveryFrame, IAfterFrame
    {
        public Action? Creating, Starting, Updating, Dying;
        protected internal override int CallOrder => order;
        protected internal override void WhenCreated() { heard.Add(name + ":created"); Creating?.Invoke(); }
        protected internal override void WhenEnabled() => heard.Add(name + ":on");
        protected internal override void WhenStarted() { heard.Add(name + ":start"); Starting?.Invoke(); }
        protected internal override void WhenDisabled() => heard.Add(name + ":off");
        protected internal override void WhenDestroyed() { heard.Add(name + ":gone"); Dying?.Invoke(); }
        public void EveryFrame() { heard.Add(name); Updating?.Invoke(); }
        public void AfterFrame() => heard.Add(name + "'");
    }

    Witness Watch(string name, int order = 0) => new(heard, name, order);

    [Fact]
    public void A_runner_moves_every_frame_by_the_scale_of_its_parent_until_it_is_destroyed()
    {
        var parent = new SceneObject("Parent") { LocalScale = new(2, 2, 1) };
        var child = new SceneObject("Child") { new Runner() };
        parent.Add(child);
        stage.Step(0.25f, times: 4);
        Assert.Equal(2f, child.Position.X);
        child.Destroy();
        Assert.True(child.Exists);
        stage.Step(0);
        Assert.False(child.Exists);
    }

    sealed class Runner : Component, IEveryFrame { public void EveryFrame() => Object.LocalPosition += Vector3.UnitX * Clock.Delta; }

    [Fact]
    public void A_live_object_wakes_its_components_inside_Add_and_a_tree_only_when_complete()
    {
        new SceneObject().Add(Watch("live"));
        Assert.Equal("live:created live:on", Heard());

        var built = SceneObject.Build(() => new("root") { Watch("a"), new SceneObject("child") { Watch("b") }, Watch("c") });
        Assert.Equal("a:created c:created b:created a:on c:on b:on", Heard());
        Assert.Equal(2, Scenes.Roots.Count);
        Assert.Same(built, Scenes.Roots[1]);

        stage.Step(0);
        Assert.Equal("live:start a:start c:start b:start live a c b live' a' c' b'", Heard());
    }

    [Fact]
    public void Starts_and_updates_go_by_call_order_then_by_place_in_the_tree()
    {
        var early = Watch("parts made first");
        SceneObject.Build(() => new() { Watch("late", 100), Watch("first", -5), new SceneObject { early }, Watch("zero") });
        Heard();
        stage.Step(0);
        Assert.StartsWith("first:start zero:start parts made first:start late:start first zero parts made first late", Heard());
    }

    [Fact]
    public void What_arises_in_starts_starts_at_once_and_what_arises_in_updates_in_the_next_frame()
    {
        var first = Watch("a");
        first.Starting = () => new SceneObject { Watch("b", -9) };
        first.Updating = () => { first.Updating = null; new SceneObject { Watch("c") }; };
        new SceneObject { first };
        Heard();
        stage.Step(0);
        Assert.Equal("a:start b:created b:on b:start b a c:created c:on b' a'", Heard());
        stage.Step(0);
        Assert.Equal("c:start b a c b' a' c'", Heard());
    }

    [Fact]
    public void What_never_was_active_neither_wakes_nor_dies_aloud()
    {
        var it = SceneObject.Build(() => new() { new SceneObject("sleeper") { Active = false } });
        it.Child(0).Add(Watch("a"));
        stage.Step(0);
        it.Child(0).Destroy();
        stage.Step(0);
        Assert.Equal("", Heard());
        Assert.Equal(0, it.ChildCount);
    }

    [Fact]
    public void Created_and_started_come_once_enabled_and_disabled_each_time()
    {
        var it = new SceneObject();
        var witness = it.Add(Watch("a"));
        stage.Step(0);
        Heard();
        it.Active = false;
        stage.Step(0);
        it.Active = true;
        witness.Enabled = false;
        witness.Enabled = true;
        stage.Step(0);
        Assert.Equal("a:off a:on a:off a:on a a'", Heard());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_switches_itself_off_while_waking_is_neither_enabled_nor_started_but_destroyed_with_its_callback(bool component)
    {
        var it = new SceneObject();
        var witness = Watch("a");
        witness.Creating = () => { if (component) witness.Enabled = false; else it.Active = false; };
        it.Add(witness);
        stage.Step(0);
        it.Destroy();
        stage.Step(0);
        Assert.Equal("a:created a:gone", Heard());
    }

    [Fact]
    public void A_duplicate_that_destroys_itself_while_waking_stays_silent()
    {
        var twin = Watch("twin");
        twin.Creating = () => twin.Object.Destroy();
        new SceneObject { new SceneObject { Watch("below") }, twin };
        Heard();
        stage.Step(0);
        Assert.Equal("twin:off twin:gone below:off below:gone", Heard());
    }

    [Fact]
    public void The_dying_are_told_parents_first_and_what_they_move_out_lives_on()
    {
        var pool = new SceneObject("pool");
        var board = Watch("board");
        var view = new SceneObject("view") { Watch("view") };
        var parent = new SceneObject { board, new SceneObject { Watch("below") }, view, new SceneObject { Watch("last") } };
        board.Dying = () => { Assert.True(view.Exists); pool.Add(view); };
        stage.Step(0);
        parent.Destroy();
        Heard();
        stage.Step(0);
        Assert.EndsWith("board:off board:gone below:off below:gone last:off last:gone", Heard());
        Assert.True(view.Exists);
        stage.Step(0);
        Assert.Equal("view view'", Heard());
    }

    [Fact]
    public void Until_the_end_of_the_frame_the_doomed_is_found_counted_and_stepped()
    {
        var parent = new SceneObject("parent") { new SceneObject("child") { Watch("a") } };
        stage.Step(0);
        Heard();
        var child = parent.Child(0);
        var place = child.Position;
        child.Destroy();
        Assert.Same(child, parent.Child("child"));
        Assert.Same(child.Get<Witness>(), Scenes.Find<Witness>());
        stage.Step(0);
        Assert.Equal("a a' a:off a:gone", Heard());
        Assert.Equal(0, parent.ChildCount);
        Assert.Null(Scenes.Find<Witness>());
        Assert.Null(child.Living);
        child.Active = false;                   // harmless
        parent.Add(child);
        child.Add(Watch("late"));
        Assert.Equal((0, place, "child"), (parent.ChildCount, child.Position, child.Name));
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Delayed_destruction_counts_game_seconds_and_lets_it_start()
    {
        var it = new SceneObject { Watch("a") };
        it.Destroy(0.5f);
        Clock.Scale = 0;
        stage.Step(1);
        Assert.Contains("a:start", Heard());
        Clock.Scale = 1;
        stage.Step(0.1f, 4);
        Assert.True(it.Exists);
        stage.Step(0.1f);
        Assert.False(it.Exists);
    }

    [Fact]
    public void Who_is_switched_off_during_the_updates_is_not_called_any_more()
    {
        var first = Watch("a");
        var second = new SceneObject();
        new SceneObject { first };
        second.Add(Watch("b"));
        stage.Step(0);
        Heard();
        first.Updating = () => second.Active = false;
        stage.Step(0);
        Assert.Equal("a b:off a'", Heard());
    }

    [Fact]
    public void A_scene_wakes_whole_before_any_of_it_starts_and_the_old_one_goes_first()
    {
        using var other = new RunningStage(new()
        {
            Strict = true,
            FirstScene = "one",
            Scenes = new Dictionary<string, Func<SceneObject[]>>
            {
                ["one"] = () => [new("x") { Watch("x") }],
                ["two"] = () => [new("a") { Watch("a", 5) }, new("b") { Watch("b") }],
            },
        });
        other.Step(0);
        var kept = new SceneObject { Watch("kept") };
        kept.Keep();
        other.Step(0);
        Heard();
        Scenes.Loaded += () => heard.Add("loaded");
        var load = Scenes.Load("two");
        Assert.Equal(("one", false), (Scenes.Current, load.Done));
        other.Step(0.5f);
        Assert.Equal("x:off x:gone a:created b:created a:on b:on loaded b:start a:start kept b a kept' b' a'", Heard());
        Assert.Equal(("two", true, 0f), (Scenes.Current, load.Done, Clock.SceneNow));
        Assert.Equal(["a", "b"], Scenes.Roots.Select(root => root.Name));
    }

    [Fact]
    public void A_held_load_waits_at_nine_tenths_and_a_new_one_replaces_it()
    {
        using var other = new RunningStage(new()
        {
            Strict = true,
            LoadSeconds = 1,
            Scenes = new Dictionary<string, Func<SceneObject[]>> { ["one"] = () => [], ["two"] = () => [] },
        });
        var forgotten = Scenes.Load("two", hold: true);
        var load = Scenes.Load("one", hold: true);
        other.Step(0.5f);
        Assert.InRange(load.Progress, 0.1f, 0.8f);
        other.Step(0.5f, 3);
        Assert.Equal((0.9f, false, ""), (load.Progress, load.Done, Scenes.Current));
        load.Release();
        Assert.False(load.Done);
        other.Step(0);
        Assert.Equal((true, "one"), (load.Done, Scenes.Current));
        forgotten.Release();
        other.Step(1, 3);
        Assert.Equal("one", Scenes.Current);
    }

    [Fact]
    public void What_throws_is_logged_once_and_all_others_still_run()
    {
        using var lenient = new RunningStage(new());
        var lines = new List<(LogKind, string, string)>();
        Log.Written += (kind, text, trace) => lines.Add((kind, text, trace));
        Log.On = false;
        var broken = Watch("broken");
        broken.Updating = () => throw new InvalidOperationException("no fuel");
        new SceneObject { broken, Watch("b") };
        lenient.Step(0);
        Heard();
        lenient.Step(0, times: 60);
        Assert.Equal(60, heard.Count(call => call == "b"));
        var (kind, text, trace) = Assert.Single(lines);
        Assert.Equal(LogKind.Exception, kind);
        Assert.Contains("no fuel", text);
        Assert.Contains("EveryFrame", trace);

        using var strict = new RunningStage(new() { Strict = true });
        Log.On = false;
        new SceneObject { (broken = Watch("broken")) };
        broken.Updating = () => throw new InvalidOperationException("no fuel");
        Assert.Throws<InvalidOperationException>(() => strict.Step(0));
    }

    /// <summary>The runtime inlines small methods that have run for a while: they are missing from later traces.</summary>
    [Fact]
    public void A_fault_is_known_again_when_its_trace_has_become_shorter()
    {
        using var lenient = new RunningStage(new());
        Log.On = false;
        var lines = new List<string>();
        Log.Written += (_, _, trace) => lines.Add(trace);
        var broken = Watch("broken");
        new SceneObject { broken };
        string[] traces = ["at List.Get()\nat Broken.Look() in Broken.cs:line 7\nat Frame()", "at Broken.Look() in Broken.cs:line 6\nat Frame()", "at Frame()", "at Broken.Turn()\nat Frame()"];
        foreach (var trace in traces)
        {
            broken.Updating = () => throw new TracedFault(trace);
            lenient.Step(0, times: 3);
        }
        Assert.Equal([traces[0], traces[3]], lines);
    }

    sealed class TracedFault(string trace) : Exception { public override string StackTrace => trace; }
}
