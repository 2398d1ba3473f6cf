namespace Tolmira.Tests.Stage;

/// <summary>Clock, chance, posted calls and what each stage has for itself.</summary>
public sealed class ServicesTests
{
    static readonly StageLocal<List<int>> numbers = new(() => []);
    static readonly StageLocal<int> number = new();

    [Fact]
    public void A_new_stage_starts_fresh_and_each_thread_has_its_own()
    {
        using (new RunningStage(new()))
        {
            numbers.Value.Add(1);
            number.Value += 5;
            Assert.Equal((1, 5), (numbers.Value.Count, number.Value));
            var elsewhere = new Thread(() => Assert.Throws<InvalidOperationException>(() => RunningStage.Current));
            elsewhere.Start();
            elsewhere.Join();
        }
        using (new RunningStage(new())) Assert.Equal((0, 0), (numbers.Value.Count, number.Value));
    }

    [Fact]
    public void Scaled_and_real_time_part_and_the_calendar_follows_the_real_one()
    {
        var noon = new DateTime(2031, 5, 6, 12, 0, 0, DateTimeKind.Local);
        using var stage = new RunningStage(new() { Date = noon });
        Assert.Equal(noon, Clock.Local);
        stage.Step(0.5f, 2);
        Clock.Scale = 0;
        Assert.Equal(0.5f, Clock.Delta);            // constant within the frame
        stage.Step(3600);
        Assert.Equal((0f, 1f, 3600f, 3601f, 3), (Clock.Delta, Clock.Now, Clock.RealDelta, Clock.RealNow, Clock.Frame));
        Assert.Equal(noon.AddSeconds(3601), Clock.Local);
        Assert.Equal(Clock.Local.ToUniversalTime(), Clock.Utc);
    }

    [Fact]
    public void Half_an_hour_of_frames_adds_up()
    {
        using var stage = new RunningStage(new());
        stage.Step(1f / 60, 60 * 60 * 30);
        Assert.Equal(1800, Clock.Now, 0.01f);
    }

    [Fact]
    public void Chance_repeats_with_its_seed_and_keeps_to_its_ends()
    {
        using var stage = new RunningStage(new() { Seed = 4 });
        var first = Enumerable.Range(0, 200).Select(_ => Chance.Int(-1, 3)).ToList();
        Assert.Equal([-1, 0, 1, 2], first.Distinct().Order());
        Chance.Seed = Chance.Seed;
        Assert.Equal(first, Enumerable.Range(0, 200).Select(_ => Chance.Int(-1, 3)));
        Assert.Equal((5, 5), (Chance.Int(5, 5), Chance.Int(5, 2)));
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(Chance.Float(2, 3), 2, 3));
    }

    [Fact]
    public void Posted_calls_run_at_the_start_of_the_next_frame_from_whatever_thread()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var heard = new List<int>();
        var elsewhere = new Thread(() => stage.Post(() => { heard.Add(Clock.Frame); stage.Post(() => heard.Add(Clock.Frame)); }));
        elsewhere.Start();
        elsewhere.Join();
        Assert.Empty(heard);
        stage.Step(0, 2);
        Assert.Equal([1, 2], heard);
    }

    /// <summary>On the console players read why a game can't save, or doesn't follow its settings.</summary>
    [Theory]
    [InlineData(false, "Warning: the kettle is empty")]
    [InlineData(true, "the kettle sings, Warning: the kettle is empty")]
    public void The_console_warns_players_and_tells_developers_everything(bool keepLog, string expected)
    {
        var (console, heard) = (Console.Out, new StringWriter());
        string said;
        Console.SetOut(heard);
        try
        {
            using var stage = new RunningStage(new() { KeepLog = keepLog });
            Log.Write(LogKind.Info, "the kettle sings");
            Log.Write(LogKind.Warning, "the kettle is empty");
            lock (Console.Out)                      // other tests may speak meanwhile
                said = heard.ToString();
        }
        finally
        {
            Console.SetOut(console);
        }
        Assert.Equal(expected, string.Join(", ", said.Split(Environment.NewLine).Where(static line => line.Contains("kettle"))));
    }

    [Fact]
    public void Leaving_says_goodbye_before_anything_is_destroyed()
    {
        var heard = new List<string>();
        var stage = new RunningStage(new());
        var it = new SceneObject();
        it.Keep();
        Desktop.Quitting += () => heard.Add($"quitting {it.Exists}");
        stage.Dispose();
        stage.Dispose();
        Assert.Equal(["quitting True"], heard);
        Assert.False(it.Exists);
        Assert.Throws<ObjectDisposedException>(() => stage.Step(0));
    }
}
