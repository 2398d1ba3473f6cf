using System.Text.RegularExpressions;

namespace Tolmira.Tests.App;

/// <summary>What a player has is there at the next start, whatever happened in between, and nothing is given twice.</summary>
public sealed class ProfileTests : IDisposable
{
    readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    static TimeSpan Seconds(double seconds) => TimeSpan.FromSeconds(seconds);
    static TimeSpan Days(double days) => TimeSpan.FromDays(days);

    [Fact]
    public void The_first_launch_gives_the_starting_stock_once()
    {
        player.Run(Seconds(0), me =>
        {
            Assert.Equal((1, 2000, 5, 5, 10, 1), (me.LevelPlay, me.Coin, me.Live, me.HeartFree, me.CoinWatchAds, me.CoinFree));
            Assert.True(me.isFirstSetUserProperty);
            Assert.False(File.Exists(player.FileOf("UserTaskData.json")));
            (me.Coin, me.Star, me.LevelPlay) = (0, 3, 4);
        });
        player.Run(Seconds(10), me => Assert.Equal((0, 3, 4, false), (me.Coin, me.Star, me.LevelPlay, me.isFirstSetUserProperty)));
    }

    [Fact]
    public void What_a_killed_game_had_given_is_kept()
    {
        player.Run(ReturningPlayer.FirstDay, me => (me.Coin, me.Star, me.LevelPlay) = (2050, 1, 2), killed: true);
        player.Run(Seconds(10), me => Assert.Equal((2050, 1, 2), (me.Coin, me.Star, me.LevelPlay)));
    }

    [Fact]
    public void A_game_killed_before_the_win_was_paid_owes_it_once()
    {
        player.Run(ReturningPlayer.FirstDay, me => me.UnpaidAward = 80, killed: true);
        player.Run(Seconds(10), me => Assert.Equal(2080, me.Coin));
        player.Run(Seconds(20), me => Assert.Equal(2080, me.Coin));
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(99, 0)]                 // from a damaged file
    public void A_booster_that_an_earlier_game_had_drawn_for_a_play_is_kept(int drawn, int bombs)
    {
        player.Run(ReturningPlayer.FirstDay, me => Store.Set("DrawnBooster", drawn), killed: true);
        for (var start = 10; start < 30; start += 10)
            player.Run(Seconds(start), me => Assert.Equal(bombs, Booster.AtStart[1].Amount));
    }

    [Theory]
    [InlineData("player.json", "")]
    [InlineData("player.json", "{ \"whole\": { \"Coin\": 20")]
    [InlineData("player.json", "\0\0\0\0\0\0\0\0")]
    public void A_damaged_file_costs_one_change_at_most(string file, string text)
    {
        player.Run(Seconds(0), me => (me.Coin, me.Star, me.LevelPlay) = (5000, 12, 13));
        player.Run(Seconds(10), me => me.Music = 1);
        File.WriteAllText(player.FileOf(file), text);
        player.Run(Seconds(20), me => Assert.Equal((5000, 12, 13, 5), (me.Coin, me.Star, me.LevelPlay, me.Live)));
    }

    [Theory]
    [InlineData(2, 4000, 4, 1400)]      // the next life is already 400 seconds on its way
    [InlineData(0, 10000, 5, 0)]
    [InlineData(4, 1799, 4, 1)]
    [InlineData(3, -50000, 3, 1800)]    // the clock was set back
    [InlineData(0, 400000000, 5, 0)]    // or years ahead
    public void Lives_come_back_while_the_game_is_closed(int lives, double passed, int expected, int next)
    {
        player.Run(Seconds(0), me =>
        {
            me.Live = lives;
            StoredDate.Set("LastTimeResetHearth");
        });
        player.Run(Seconds(passed), me =>
        {
            Assert.Equal(expected, me.Live);
            Assert.InRange(me.NextLifeIn, next - 1, next);
        });
    }

    [Fact]
    public void No_restart_gives_a_life_twice()
    {
        player.Run(Seconds(0), me =>
        {
            me.Live = 0;
            StoredDate.Set("LastTimeResetHearth");
        });
        for (var start = 0; start < 10; start++)
            player.Run(Seconds(2000 + start), me => Assert.Equal(1, me.Live));
        player.Run(Seconds(3610), me => Assert.Equal(2, me.Live));
        player.Run(Seconds(100), me => Assert.Equal(2, me.Live));           // the clock goes back
        player.Run(Seconds(1800), me => Assert.Equal(2, me.Live));
        player.Run(Seconds(1910), me => Assert.Equal(3, me.Live));
    }

    [Theory]
    [InlineData("+03:00", 1800)]        // stored where, or when, the clocks showed another time
    [InlineData("-08:00", 1800)]
    [InlineData("+00:00", 1800)]
    public void A_night_that_changes_the_clocks_changes_no_timer(string offset, int passed)
    {
        var moment = new DateTimeOffset(ReturningPlayer.FirstDay, TimeZoneInfo.Local.GetUtcOffset(ReturningPlayer.FirstDay));
        var elsewhere = moment.ToOffset(TimeSpan.Parse(offset.TrimStart('+')));
        player.Run(Seconds(0), me =>
        {
            me.Live = 3;
            Store.Set("LastTimeResetHearth", elsewhere.ToString("yyyy-MM-dd'T'HH:mm:sszzz"));
        });
        player.Run(Seconds(passed - 1), me => Assert.Equal(3, me.Live));
        player.Run(Seconds(passed + 1), me => Assert.Equal(4, me.Live));
    }

    [Fact]
    public void Unlimited_lives_are_neither_lengthened_nor_cut_by_restarts()
    {
        player.Run(Seconds(0), me =>
        {
            me.Live = 2;
            me.EndlessLives.Lengthen(1800);
            StoredDate.Set("LastTimeResetHearth", secondsAgo: 900);
        });
        foreach (var passed in new[] { 300, 600, 1000 })
            player.Run(Seconds(passed), me => Assert.InRange(me.EndlessLives.Left, 1799 - passed, 1800 - passed));
        player.Run(Seconds(2000), me => Assert.Equal((0, 3), (me.EndlessLives.Left, me.Live)));
    }

    [Fact]
    public void Free_coins_and_the_day_s_allowances_return_in_time_and_once()
    {
        player.Run(Seconds(0), me =>
        {
            (me.CoinFree, me.HeartFree, me.CoinWatchAds) = (0, 0, 0);
            StoredDate.Set("LastTimeCoinFree");
        });
        player.Run(Seconds(21500), me => Assert.Equal((0, 0), (me.CoinFree, me.HeartFree)));
        player.Run(Seconds(21601), me => Assert.Equal((1, 0, 0), (me.CoinFree, me.HeartFree, StoredDate.SecondsSince("LastTimeCoinFree"))));
        player.Run(Days(1), me =>
        {
            Assert.Equal((5, 10), (me.HeartFree, me.CoinWatchAds));
            me.HeartFree = 1;
        });
        player.Run(Days(1) + Seconds(60), me => Assert.Equal(1, me.HeartFree));
        player.Run(Days(-300), me => Assert.Equal(1, me.HeartFree));
        player.Run(Days(-299), me => Assert.Equal(5, me.HeartFree));        // a clock set right again does not stop the days
    }

    [Fact]
    public void The_bonus_calendar_counts_days_in_a_row()
    {
        (double day, bool due, int daily, int monthly)[] visits =
        [
            (0, true, 1, 1), (0.1, false, 1, 1), (1, true, 2, 2), (2, true, 3, 3), (3, true, 4, 4), (4, true, 5, 5), (5, true, 6, 6), (6, true, 7, 7), (7, true, 1, 8),
            (9, true, 1, 1), (8, false, 1, 1),
        ];
        foreach (var (day, due, daily, monthly) in visits)
            player.Run(Days(day), me =>
            {
                if (day == 7)
                    Store.Set("GiftMonthly1", 1);
                Assert.Equal((due, daily, monthly), (me.CheckDailybonus(), me.DailyLogin, me.MonthlyLogin));
                DailyBonus.Claim();
                Assert.False(me.CheckDailybonus());
                Assert.Equal(day == 7 ? 1 : 0, Store.Int("GiftMonthly1"));
            });

        player.Run(Days(9), me => me.MonthlyLogin = 30);
        player.Run(Days(10), me => Assert.Equal((true, 1), (me.CheckDailybonus(), me.MonthlyLogin)));
    }

    [Fact]
    public void Deals_and_treasures_start_their_clocks_by_themselves()
    {
        player.Run(Seconds(0), me => (me.LevelPlay, me.CurrentTreasure) = (40, 6));
        player.Run(Seconds(60), me => Assert.Equal((86400, 6), (me.DealLeft, me.CurrentTreasure)));
        foreach (var morning in new[] { 1.1, 2.2, 3.3 })                        // who comes once a day finds a new one each time
            player.Run(Days(morning), me => Assert.Equal((86400, 6), (me.DealLeft, me.CurrentTreasure)));
        player.Run(Days(31), me => Assert.Equal(0, me.CurrentTreasure));
    }

    [Fact]
    public void The_day_s_tasks_and_the_finished_furniture_are_kept()
    {
        player.Run(Seconds(0));
        player.Run(Seconds(10), me =>
        {
            Assert.Equal((1, 1), (me.curDayTask, me.curTask.Count));
            me.curDayTask = 3;
            me.curTask = [new(4, 1, eStateTask.Active), new(2, 0, eStateTask.Finish)];
            me.SaveUserTaskData();
            me.objectUnlock = [0, 7, 300, -1];
            me.SaveObjectUnlock();
        });
        player.Run(Seconds(20), me =>
        {
            Expect(me);
            me.SaveUserTaskData();
            Assert.StartsWith("{ 'curDay': 3, 'curTask': [ { 'indexTask': 4, 'progress': 1, 'eStateTask': 0 }, { 'indexTask': 2,",
                Regex.Replace(File.ReadAllText(player.FileOf("UserTaskData.json")), @"\n *", " ").Replace('"', '\''));
        });
        File.WriteAllText(player.FileOf("UserTaskData.json"), """{ "curDay": 9, "curTask": [{ "indexTask": 1 }] }""");
        player.Run(Seconds(30), Expect);                                            // the file only counts where the store has no tasks
        Assert.Contains("\"curDay\": 3", File.ReadAllText(player.FileOf("UserTaskData.json")));

        static void Expect(UserConfig me)
        {
            Assert.Equal(3, me.curDayTask);
            Assert.Equal([(4, 1, eStateTask.Active), (2, 0, eStateTask.Finish)], me.curTask.Select(task => (task.indexTask, task.progress, task.eStateTask)));
            Assert.Equal([0, 7, 300, -1], me.objectUnlock);
        }
    }

    /// <summary>The first versions kept the day's tasks in a file, and nowhere else.</summary>
    [Theory]
    [InlineData("""{ "curDay": 3, "curTask": [{ "indexTask": 2, "progress": 1, "eStateTask": 1 }, { "indexTask": 4 }] }""", 3, 2, 4)]
    [InlineData("""{ "curDay": 3, "curTask": [{ "indexTask": 2 }, 5] }""", 1, 0)]
    [InlineData("""{ "curDay": 3, "curTask": [{ "indexTask": 2 }, null] }""", 1, 0)]
    [InlineData("""{ "curDay": 3, "curTask": [{ "indexTask": 99 }] }""", 1, 0)]
    [InlineData("""{ "curDay": 99, "curTask": [{ "indexTask": 0 }] }""", 1, 0)]
    [InlineData("""{ "curDay": 3, "curTa""", 1, 0)]
    [InlineData("\0\0\0", 1, 0)]
    [InlineData("0", 1, 0)]
    [InlineData("", 1, 0)]
    [InlineData(null, 1, 0)]
    public void Players_of_the_first_versions_go_on_with_their_day(string? file, int day, params int[] open)
    {
        player.Run(Seconds(0), static _ => Store.Remove("UserTaskData"));
        if (file is not null)
            File.WriteAllText(player.FileOf("UserTaskData.json"), file);
        for (var start = 10; start < 30; start += 10)
            player.Run(Seconds(start), me => Assert.Equal((day, string.Join(' ', open)), (me.curDayTask, string.Join(' ', me.curTask.Select(task => task.indexTask)))));
        Assert.Contains($"\"curDay\": {day}", File.ReadAllText(player.FileOf("UserTaskData.json")));        // a broken one is written anew
    }

    [Fact]
    public void A_file_of_tasks_that_is_far_too_large_is_left_alone()
    {
        player.Run(Seconds(0), static _ => Store.Remove("UserTaskData"));
        File.WriteAllText(player.FileOf("UserTaskData.json"), """{ "curDay": 3, "curTask": [{ "indexTask": 2 }] }""" + new string(' ', 1_000_000));
        player.Run(Seconds(10), me => Assert.Equal(1, me.curDayTask));
    }

    /// <summary>
    /// A game may end before its home screen was first seen, and then the old file with the tasks of an earlier game still lies there.
    /// </summary>
    [Fact]
    public void A_new_game_doesn_t_go_on_with_the_tasks_of_the_one_before()
    {
        File.WriteAllText(player.FileOf("UserTaskData.json"), """{ "curDay": 9, "curTask": [{ "indexTask": 1 }] }""");
        for (var start = 0; start < 20; start += 10)
            player.Run(Seconds(start), me => Assert.Equal((1, 0), (me.curDayTask, me.curTask[0].indexTask)));
    }

    [Fact]
    public void A_folder_that_takes_no_files_stops_no_game()
    {
        player.Run(Seconds(0), me => me.Star = 2);
        Directory.CreateDirectory(player.FileOf("player.new.json"));            // as good as a full disk, also for the root user
        player.Run(Seconds(10), me =>
        {
            me.Star = 3;
            RunningStage.Current.Step(1f / 60);
            Assert.Equal(3, me.Star);
            Directory.Delete(player.FileOf("player.new.json"));
        });
        player.Run(Seconds(20), me => Assert.Equal(3, me.Star));
    }

    [Theory]
    [InlineData(0, "00:00", "00:00:00", "0d 00:00:00")]
    [InlineData(59.9, "00:59", "00:00:59", "0d 00:00:59")]
    [InlineData(65, "01:05", "00:01:05", "0d 00:01:05")]
    [InlineData(6000, "100:00", "01:40:00", "0d 01:40:00")]
    [InlineData(35999, "599:59", "09:59:59", "0d 09:59:59")]
    [InlineData(86400, "1440:00", "24:00:00", "1d 00:00:00")]
    [InlineData(360000, "6000:00", "100:00:00", "4d 04:00:00")]
    public void Remaining_times_are_written_in_three_forms(float seconds, string minutes, string hours, string days) =>
        Assert.Equal((minutes, hours, days), (TimeProcess.ConvertSecondToMinute(seconds), TimeProcess.ConvertSecondToHour(seconds), TimeProcess.ConvertSecondToDay(seconds)));
}
