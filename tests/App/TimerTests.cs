namespace Tolmira.Tests.App;

/// <summary>Each thing that goes by the clock ends when its time is over, however that time was spent.</summary>
public sealed class TimerTests : IDisposable
{
    static readonly Dictionary<string, (int Seconds, Action<UserConfig> Begin, Func<UserConfig, bool> IsOver)> timers = new()
    {
        ["a life"] = (1800, static me => me.Live = 0, static me => me.Live > 0),
        ["endless lives"] = (3600, static me => me.EndlessLives.Lengthen(3600), static me => !me.EndlessLives.Runs),
        ["a free booster"] = (900, static _ => Booster.AtStart[1].Free!.Lengthen(900), static _ => !Booster.AtStart[1].Free!.Runs),
        ["free coins"] = (21600, static me => me.CoinFree = 0, static me => me.CoinFree > 0),
        ["the treasure"] = (2592000, static me => me.CurrentTreasure += 5, static me => me.CurrentTreasure == 0),
    };

    readonly ReturningPlayer player = new(), other = new();

    public void Dispose()
    {
        player.Dispose();
        other.Dispose();
    }

    public static TheoryData<string> Names => [.. timers.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_ends_in_a_game_that_runs_and_after_a_restart_alike(string name)
    {
        var (seconds, begin, isOver) = timers[name];
        player.Run(TimeSpan.Zero, me =>
        {
            begin(me);
            RunningStage.Current.Step(seconds / 2);
            Assert.False(isOver(me));
        });
        foreach (var file in Directory.GetFiles(player.folder))                 // half of it is over when the folder is copied
            File.Copy(file, other.FileOf(Path.GetFileName(file)));
        foreach (var folder in new[] { player, other })
            folder.Run(TimeSpan.FromSeconds(seconds - 5), me =>
            {
                Assert.False(isOver(me));
                RunningStage.Current.Step(10);
                Assert.True(isOver(me));
            });
        player.Run(TimeSpan.FromDays(-5), me => Assert.True(isOver(me)));      // a clock that is set back takes nothing away, and gives nothing again
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_clock_that_is_set_back_holds_it_up_by_no_more_than_its_own_time(string name)
    {
        var (seconds, begin, isOver) = timers[name];
        player.Run(TimeSpan.Zero, begin);
        player.Run(TimeSpan.FromDays(-100), me =>
        {
            Assert.False(isOver(me));
            RunningStage.Current.Step(seconds + 1);
            Assert.True(isOver(me));
        });
    }

    [Fact]
    public void Free_time_for_a_locked_booster_waits_for_its_first_level()
    {
        var bomb = Booster.AtStart[1];
        for (var night = 0; night < 2; night++)
            player.Run(TimeSpan.FromDays(night), me =>
            {
                me.LevelPlay = 10;
                Rewards.Grant([new(SystemItemType.UnlimitStartProp, StartPropType.Square, 900)]);
                Assert.False(bomb.IsFree);
            });
        foreach (var (passed, left) in new[] { (0, 1800), (600, 1200), (2000, 0) })
            player.Run(TimeSpan.FromDays(2) + TimeSpan.FromSeconds(passed), me =>
            {
                me.LevelPlay = 11;
                Assert.Equal(left, bomb.FreeLeft);
            });
    }

    [Fact]
    public void Free_time_that_is_used_up_does_not_come_back_with_more_of_it()
    {
        player.Run(TimeSpan.Zero, static me => me.EndlessLives.Lengthen(3600));
        player.Run(TimeSpan.FromSeconds(3000), static me => me.EndlessLives.Lengthen(900));
        player.Run(TimeSpan.FromDays(-1), static me => Assert.InRange(me.EndlessLives.Left, 1490, 1500));
    }
}
