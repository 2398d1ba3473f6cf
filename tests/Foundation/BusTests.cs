namespace Tolmira.Tests.Foundation;

public sealed class BusTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Seed = 1 });
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Events_reach_the_handlers_that_take_exactly_their_arguments()
    {
        void First() => heard.Add("first");
        void Text(string text) => heard.Add(text);
        void Anything(object thing) => heard.Add("any " + thing);

        EventManager.RegisterEvent("plain", First);
        EventManager.RegisterEvent("plain", () => heard.Add("second"));
        EventManager.RegisterEvent("plain", First);
        EventManager.RegisterEvent<string>("text", Text);
        EventManager.RegisterEvent<object>("object", Anything);

        EventManager.ExecuteEvent("plain", 1);
        EventManager.ExecuteEvent("text");
        EventManager.ExecuteEvent("text", (object)"not sent as a text");
        EventManager.ExecuteEvent("object", "a text");
        EventManager.ExecuteEvent("nobody");
        Assert.Empty(heard);

        EventManager.ExecuteEvent("plain");
        EventManager.ExecuteEvent("text", "hello");
        EventManager.ExecuteEvent<object>("object", 7);
        Assert.Equal(["first", "second", "hello", "any 7"], heard);

        Assert.Throws<ArgumentException>(() => EventManager.RegisterEvent("text", First));
        EventManager.UnregisterEvent<string>("text", Text);
        EventManager.RegisterEvent("text", First);
        EventManager.ExecuteEvent("text");
        Assert.Equal("first", heard[^1]);
    }

    [Fact]
    public void A_change_of_handlers_counts_from_the_next_event_on()
    {
        void Once()
        {
            heard.Add("once");
            EventManager.UnregisterEvent("news", Once);
            EventManager.UnregisterEvent("news", Later);
            EventManager.RegisterEvent("news", () => heard.Add("new"));
        }
        void Later() => heard.Add("later");
        EventManager.RegisterEvent("news", Once);
        EventManager.RegisterEvent("news", Later);

        EventManager.ExecuteEvent("news");
        Assert.Equal(["once", "later"], heard);
        EventManager.ExecuteEvent("news");
        Assert.Equal(["once", "later", "new"], heard);
    }

    [Fact]
    public void An_owner_has_events_of_its_own()
    {
        var owner = new object();
        void Handler(int number) => heard.Add("owner " + number);
        EventManager.RegisterEvent<int>(owner, "news", Handler);
        EventManager.RegisterEvent<int>(owner, "news", Handler);
        EventManager.ExecuteEvent("news", 1);
        EventManager.ExecuteEvent(new object(), "news", 2);
        EventManager.ExecuteEvent(owner, "news", 3);
        EventManager.UnregisterEvent<int>(owner, "news", Handler);
        EventManager.ExecuteEvent(owner, "news", 4);
        Assert.Equal(["owner 3", "owner 3", "owner 4"], heard);
    }

    [Fact]
    public void Property_changes_come_at_once_or_after_game_time_the_latest_first()
    {
        void Listener(object? value) => heard.Add($"{value}");
        ModelBinder.BindProp("moves", Listener);
        ModelBinder.BindProp("moves", Listener);
        ModelBinder.UnbindProp("moves", Listener);

        ModelBinder.OnPropChanged("moves", 1, 0);
        ModelBinder.OnPropChanged("moves", 2, 0.5f);
        ModelBinder.OnPropChanged("moves", 3, 0.5f);
        var other = new ModelPropChangedData { propKey = "other", delay = 0.5f };
        ModelBinder.OnPropChanged(other);
        Assert.Equal(["1"], heard);

        Clock.Scale = 0;
        stage.Step(10, times: 3);
        Clock.Scale = 1;
        stage.Step(0.25f);
        Assert.Equal(["1"], heard);
        Assert.Equal(0.25f, other.delay);
        stage.Step(0.25f);
        Assert.Equal(["1", "3", "2"], heard);

        ModelBinder.UnbindProp("moves", Listener);
        ModelBinder.OnPropChanged("moves", 5, 0);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_change_queued_while_another_is_announced_waits_for_the_next_frame()
    {
        ModelBinder.BindProp("chain", value =>
        {
            heard.Add($"{value}");
            if (value is int left and > 0)
                ModelBinder.OnPropChanged("chain", left - 1, 0.1f);
        });
        ModelBinder.OnPropChanged("chain", 2, 0.1f);
        stage.Step(1);
        Assert.Equal(["2"], heard);
        stage.Step(1, times: 2);
        Assert.Equal(["2", "1", "0"], heard);
    }

    [Fact]
    public void Without_the_binder_nothing_happens()
    {
        ModelBinder.BindProp("moves", _ => heard.Add("moves"));
        ModelBinder.Instance.Object.Destroy();
        stage.Step(0);
        ModelBinder.OnPropChanged("moves", 1, 0);
        ModelBinder.BindProp("moves", _ => heard.Add("moves"));
        Assert.Null(ModelBinder.Instance);
        Assert.Empty(heard);
    }

    [Fact]
    public void Callbacks_by_key_warn_of_enumerations_and_still_serve_them()
    {
        var faults = new List<string>();
        Log.Written += (kind, text, _) => faults.Add($"{kind}: {text}");
        ModelBinder<DayOfWeek>.Bind(DayOfWeek.Friday, () => heard.Add("key"));
        ModelBinder<DayOfWeek, int>.Bind((int)DayOfWeek.Friday, number => heard.Add("number " + number));
        ModelBinder<DayOfWeek>.Invoke(DayOfWeek.Friday);
        ModelBinder<DayOfWeek, int>.Invoke((int)DayOfWeek.Friday, 2);
        ModelBinder<DayOfWeek, int>.Invoke(DayOfWeek.Friday, 3);                // nobody listens to the day itself
        Assert.Equal(["key", "number 2"], heard);
        Assert.Equal(Enumerable.Repeat("Error: ModelBinder: an enumeration must not be a key, use its int: Friday", 3), faults);
    }
}
