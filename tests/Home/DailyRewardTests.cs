using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What comes with the days: on the right one, once, and however the game ended before.</summary>
public sealed class DailyRewardTests : IDisposable
{
    static readonly DateTime FirstDay = new(2026, 5, 1, 12, 0, 0);

    readonly string folder = Directory.CreateTempSubdirectory("tolmira-days").FullName;

    static UserConfig User => UserConfig.Instance;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Comes home from a level on that day, and collects what is offered or is cut off.</summary>
    int ComeHome(double day, bool collects = true, Action<UserConfig>? profile = null)
    {
        using var player = new Player(profile, folder, FirstDay.AddDays(day));
        Player.Home.OpenByItself();
        player.Wait(1);
        if (Player.Open<DailyBonusUI>() is not { } panel)
            return 0;
        Assert.Equal(User.DailyLogin, 1 + Array.FindIndex(panel.dailyChildUIs, static day => day.claimableObj.Active));
        if (collects)
        {
            panel.PressedClaimBtn();
            panel.PressedClaimBtn();
        }
        return User.DailyLogin;
    }

    (int, int, int, int) Stock()
    {
        using var player = new Player(folder: folder, date: FirstDay.AddDays(-1));
        return (Booster.AtStart[0].Amount, Booster.AtStart[1].Amount, Booster.AtStart[2].Amount, Booster.WithinLevel[0].Amount);
    }

    [Fact]
    public void Each_day_brings_its_reward_once()
    {
        Assert.Equal([1, 0, 2, 0, 3, 4], new[] { 0, 0.2, 1, 1.4, 2, 3 }.Select(day => ComeHome(day)));
        Assert.Equal(0, ComeHome(1));                       // the clock went back
        Assert.Equal((1, 1, 1, 1), Stock());
        Assert.Equal([0, 5, 6, 0, 7], new[] { 3.1, 4, 5, 4, 5 }.Select(day => ComeHome(day)));          // it was put right, and then ran ahead for a day
    }

    [Fact]
    public void A_clock_that_was_behind_all_day_costs_no_login() =>
        Assert.Equal([1, 2, 0, 3, 1], new[] { 0, 1, -99, 3, 6.0 }.Select(day => ComeHome(day)));        // who stays away later still begins anew

    [Fact]
    public void A_bonus_that_was_cut_off_is_offered_again_and_lost_on_no_later_day()
    {
        Assert.Equal(1, ComeHome(0, collects: false));
        Assert.Equal(1, ComeHome(0.1));
        Assert.Equal(2, ComeHome(1, collects: false));
        Assert.Equal(3, ComeHome(2));
        Assert.Equal((1, 1, 1, 0), Stock());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(29, 10800)]                                 // the month's last gift was reached, and waits until it can be seen
    public void Who_closes_the_game_in_a_level_has_come_that_day(int logins, int lives)
    {
        ComeHome(0);
        for (var day = 1; day < 3; day++)
        {
            using var player = new Player(user => user.MonthlyLogin = Math.Max(user.MonthlyLogin, logins), folder, FirstDay.AddDays(day));
            GameManager.Instance.GotoLevelScene(User.LevelPlay);
            player.WaitFor(static () => LevelController.Current is { PlayStep: LevelPlayStep.Playing });
        }
        Assert.Equal(4, ComeHome(3));
        using var later = new Player(folder: folder, date: FirstDay.AddDays(3.001));
        Assert.Equal([1, 1, 1, lives], Booster.AtStart.Select(static booster => booster.Amount).Append(Store.Int("TimeHeartInfinity")));
    }

    [Fact]
    public void Who_only_does_a_task_has_come_that_day()
    {
        ComeHome(0);
        using (var player = new Player(static _ => Player.Reach(12), folder, FirstDay.AddDays(1)))
        {
            Player.Home.PressedMissionBtn();
            player.Wait(1);
            player.Press("Do It", wait: 3);
        }
        Assert.Equal(3, ComeHome(2));
    }

    [Fact]
    public void Who_stays_away_begins_the_week_anew()
    {
        Assert.Equal([1, 2, 1], new[] { 0, 1, 3.0 }.Select(day => ComeHome(day)));
        Assert.Equal((2, 1, 0, 0), Stock());
    }

    /// <summary>A player who has won all levels comes home from none any more, so the daily gift has to come at other moments.</summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 2)]
    public void Without_a_level_to_play_the_gift_comes_with_the_start_and_with_a_new_day(int levelsAfterLast, int first, int second)
    {
        using var player = new Player(user => user.LevelPlay = GameConfig.Instance.levelIdList[^1] + levelsAfterLast, folder, FirstDay);
        Assert.Equal((first, first > 0), (User.DailyLogin, Player.Open<DailyBonusUI>().Exists));
        Assert.Equal(first == 0, Player.Home.dialogUI.Object.Active);                // Maru's hello waits until it can be read
        foreach (var button in (string[])["Collect", "Collect", "Close"])           // the gift, the notice about it, and an offer
            player.Press(button, wait: 2, ifThere: true);
        Assert.Null(PopupPanel.Topmost);
        Assert.True(Player.Home.dialogUI.Object.Active);
        player.stage.Step(600, 24 * 6);
        player.stage.Hover(Vector2.One);
        player.Wait(3);
        Assert.Equal((second, second > 0), (User.DailyLogin, Player.Open<DailyBonusUI>().Exists));
    }

    [Fact]
    public void A_gift_that_lay_there_all_night_does_not_cost_the_next()
    {
        using var player = new Player(static user => user.LevelPlay = GameConfig.Instance.levelIdList[^1] + 1, folder, FirstDay);
        player.stage.Step(600, 24 * 6);
        player.Press("Collect");
        player.Press("Collect", wait: 3);
        Assert.Equal((2, true), (User.DailyLogin, Player.Open<DailyBonusUI>().Exists));
    }

    [Theory]
    [InlineData(2, 5, 3, 6)]
    [InlineData(7, 30, 1, 1)]                               // the week and the month begin anew
    public void An_advert_brings_the_next_day_s_reward_and_costs_none(int day, int login, int nextDay, int nextLogin)
    {
        ComeHome(0);
        using (var player = new Player(user => (user.DailyLogin, user.MonthlyLogin) = (day - 1, login - 1), folder, FirstDay.AddDays(1)))
        {
            Player.Home.OpenByItself();
            player.Wait(1);
            var before = Had();
            Player.Open<DailyBonusUI>()!.PressedClaimAdsBtn();
            player.Wait(1);
            Player.Open<DailyBonusUI>()!.PressedClaimBtn();
            Assert.Equal((nextDay, nextLogin, before + 2), (User.DailyLogin, User.MonthlyLogin, Had()));
        }
        Assert.Equal(nextDay + 1, ComeHome(2));

        static int Had() => Booster.AtStart.Sum(static booster => booster.Amount) + User.Coin / 300;
    }

    /// <summary>The gift before was reached here, too, but never seen at home: it comes with the next opening.</summary>
    [Theory]
    [InlineData(7, 1800, 0, 900, 0)]
    [InlineData(14, 1800 + 1800, 900, 900 + 900, 0)]
    [InlineData(21, 1800 + 3600, 900 + 1800, 900 + 1800, 1)]
    [InlineData(29, 3600 + 10800, 1800 + 3600, 1800 + 3600, 1 + 1)]
    [InlineData(6, 0, 0, 0, 0)]
    public void The_month_brings_its_gifts_once_and_passes_none_over(int logins, int lives, int stripes, int colours, int spoons)
    {
        ComeHome(0);
        ComeHome(1, collects: false, user => (user.MonthlyLogin, Booster.WithinLevel[0].Amount) = (logins, 0));
        ComeHome(1, collects: false);
        using var player = new Player(folder: folder, date: FirstDay.AddDays(1));
        Assert.InRange(Store.Int("TimeHeartInfinity"), lives - 1, lives);           // they run already
        Assert.Equal((stripes, colours, spoons), (Store.Int("TimeStartProp1Infinity"), Store.Int("TimeStartProp3Infinity"), Booster.WithinLevel[0].Amount));
    }

    [Fact]
    public void A_pressed_gift_of_the_month_is_given_once()
    {
        using var player = new Player();
        PopupPanelManager.Current!.Show<DailyBonusUI>(PopupPanelShowType.OK);
        player.Wait(1);
        var panel = Player.Open<DailyBonusUI>()!;
        panel.PressedGiftBtn(3);
        panel.PressedGiftBtn(3);
        Assert.Equal((10800, 1, true), (Store.Int("TimeHeartInfinity"), Store.Int("GiftMonthly4"), panel.giftDailybonus[3].Active));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_months_gift_is_shown_once_the_bar_has_reached_it_or_the_day_is_collected(bool inHaste)
    {
        ComeHome(0);
        using var player = new Player(user => user.MonthlyLogin = 7, folder, FirstDay.AddDays(1));
        Player.Home.OpenByItself();
        player.WaitFor(() => Player.Open<DailyBonusUI>() is { } opened && !opened.IsShowingOrHiding());
        Assert.True(User.EndlessLives.Runs);
        Assert.Null(Player.Open<NoticeRewardPanel>());
        if (inHaste)
            Player.Open<DailyBonusUI>()!.PressedClaimBtn();
        else
            player.Wait(1.2f);
        player.Wait(0.5f);
        Assert.Equal(inHaste ? 2 : 1, Scenes.FindAll<NoticeRewardPanel>().Count);
    }

    [Fact]
    public void The_day_can_be_collected_in_any_frame()
    {
        const float frame = 0.05f;
        var errors = new List<string>();
        for (var after = 0; after < 30; after++)
        {
            using var player = new Player(static user => user.MonthlyLogin = 6, folder, FirstDay.AddDays(after));
            Log.Written += (kind, text, _) => errors.AddRange(kind >= LogKind.Error ? [$"{after} frames after it has opened: {text}"] : []);
            Player.Home.OpenByItself();
            player.WaitFor(() => Player.Open<DailyBonusUI>().Exists);
            player.stage.Step(frame, after);
            Player.Open<DailyBonusUI>()!.PressedClaimBtn();
            player.stage.Step(frame, 30);
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void Free_coins_come_back_after_six_hours()
    {
        int Take(double hours)
        {
            using var player = new Player(folder: folder, date: FirstDay.AddHours(hours));
            var before = User.Coin;
            player.Press(Player.Home.coinTxt.Object, wait: 1.5f);
            foreach (var row in Scenes.FindAll<CoinItemUI>().Where(row => row.content[(int)eTypeProductShop.Free].Active))
            {
                row.PressedBuyBtn();
                row.PressedBuyBtn();
            }
            return User.Coin - before;                      // and away, before a counter has moved
        }
        Assert.Equal([100, 0, 0, 100, 0], new[] { 0, 0.1, 5.9, 6.1, 3 }.Select(Take));
    }

    [Fact]
    public void Each_pack_of_the_treasure_is_had_once()
    {
        for (var run = 0; run < 3; run++)
        {
            using var player = new Player(user => user.LevelPlay = 40, folder, FirstDay.AddMinutes(run));
            Player.Home.PressedTreasureBtn();
            player.Wait(1);
            foreach (var item in Scenes.FindAll<TreasureItem>())
            {
                item.PressedBuyBtn();
                item.PressedBuyBtn();
            }
            Assert.Equal(run + 1, User.CurrentTreasure);
        }
        using var later = new Player(folder: folder, date: FirstDay.AddDays(1));
        Assert.Equal((2100 + 1500, 1, 1, 1), (User.Coin, Booster.AtStart[0].Amount, Booster.AtStart[1].Amount, Booster.WithinLevel[0].Amount));
    }

    [Fact]
    public void The_treasure_ends_with_its_last_pack()
    {
        using var player = new Player(user => (user.LevelPlay, user.CurrentTreasure) = (40, 11), folder, FirstDay);
        Player.Home.PressedTreasureBtn();
        player.Wait(1);
        for (var left = 3; left > 0; left--)
        {
            var items = Scenes.FindAll<TreasureItem>();
            Assert.Equal(left, items.Count);
            items.ForEach(item => item.PressedBuyBtn());
            player.Wait(1);
            player.Press("Collect");
        }
        Assert.Null(Player.Open<TreasurePanel>());
        Assert.False(Player.Home.treasureObj.Active);
    }
}
