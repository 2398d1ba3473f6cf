namespace Tolmira.Tests;

/// <summary>The home screen: its counters, its count-downs, and what a restart makes of them.</summary>
public class HomeScreenTests
{
    static UserConfig User => UserConfig.Instance;
    static HomeUI Home => Player.Home;

    [Fact]
    public void It_shows_the_profile()
    {
        using var player = new Player(user => (user.LevelPlay, user.Coin, user.Star, user.Live) = (7, 1234, 5, 5));
        Assert.Equal(("7", "1234", "5", "5", "Full"), (Home.levelTxt.Value, Home.coinTxt.Value, Home.starTxt.Value, Home.amountLiveTxt.Value, Home.liveTxt.Value));
        Assert.False(Home.addLive.Active || Home.treasureObj.Active || Home.bestDeal.Active);
        Assert.Single(User.curTask);
    }

    [Fact]
    public void Its_buttons_can_be_stopped_on_their_way_out()
    {
        using var player = new Player();
        Home.UIOut();
        player.Wait(0.05f);
        Home.CancelHomeUITween();
        var (top, center) = (Home.groupTop.SizeOffset, Home.groupCenter.SizeOffset);
        player.Wait(1);
        Assert.Equal((top, center), (Home.groupTop.SizeOffset, Home.groupCenter.SizeOffset));
        Assert.False(Home.Stands);
    }

    [Fact]
    public void Whoever_brings_it_back_can_be_told_when_it_stands()
    {
        using var player = new Player();
        var stood = new List<bool>();
        Home.OnStart(eIOHome.Home, () => stood.Add(Home.Stands));
        player.Wait(0.1f);
        Assert.Empty(stood);
        player.Wait(2.1f);
        Assert.Equal([true], stood);
        Assert.Equal(1, Home.hintPlay.LocalScale.X);            // no hint disturbs what comes next
    }

    [Theory]
    [InlineData(1234, 10)]
    [InlineData(-400, 10)]
    [InlineData(7, 7)]
    [InlineData(0, 0)]
    public void Coins_are_stored_at_once_and_counted_in_steps(int amount, int steps)
    {
        using var player = new Player(user => user.Coin = 1000);
        var shown = new List<string>();
        User.AddGold(amount);
        Assert.Equal((1000 + amount, Math.Max(0, -amount)), (User.Coin, User.CoinSpend));
        for (var frame = 0; frame < 20; frame++)
        {
            player.stage.Step(0.02f);
            if (Home.coinTxt.Value != (shown.LastOrDefault() ?? "1000"))
                shown.Add(Home.coinTxt.Value);
        }
        Assert.Equal(steps, shown.Count);
        Assert.Equal($"{User.Coin}", Home.coinTxt.Value);
    }

    [Fact]
    public void Lives_come_back_one_by_one_until_all_are_there()
    {
        using var player = new Player(user => user.Live = 3);
        Assert.StartsWith("29:", Home.liveTxt.Value);
        Assert.True(Home.addLive.Active);
        player.stage.Step(1, 1800);
        Assert.Equal((4, "4"), (User.Live, Home.amountLiveTxt.Value));
        Home.OnStart(eIOHome.None);           // a second count-down must not run beside the first
        player.stage.Step(1, 1810);
        Assert.Equal((5, "Full"), (User.Live, Home.liveTxt.Value));
        player.stage.Step(1, 3600);
        Assert.Equal((5, "Full"), (User.Live, Home.liveTxt.Value));
    }

    [Fact]
    public void After_a_long_level_all_lives_are_back_that_are_due()
    {
        using var player = new Player(static user =>
        {
            user.Live = 1;
            StoredDate.Set("LastTimeResetHearth", secondsAgo: 4000);
        });
        Assert.Equal(3, User.Live);
        Assert.StartsWith("23:", Home.liveTxt.Value);
    }

    [Fact]
    public void A_life_given_is_not_given_again_by_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("tolmira-home").FullName;
        var noon = new DateTime(2026, 5, 1, 12, 0, 0);
        using (var player = new Player(user => user.Live = 0, folder, noon))
        {
            StoredDate.Set("LastTimeResetHearth");              // when the last life went
            player.stage.Step(1, 1801);
            Assert.Equal(1, User.Live);
        }
        using (new Player(null, folder, noon.AddMinutes(31)))
            Assert.Equal(1, User.Live);
        using (new Player(null, folder, noon.AddMinutes(61)))
            Assert.Equal(2, User.Live);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Lives_without_end_end_and_the_refill_takes_over()
    {
        using var player = new Player(user =>
        {
            user.Live = 2;
            user.EndlessLives.Lengthen(3700);
        });
        Assert.True(Home.infinityLiveObj.Active);
        Assert.StartsWith("01:01:", Home.liveTxt.Value);
        player.Press(Home.liveTxt.Object);
        Assert.Null(PopupPanel.Topmost);                        // nobody buys what is free
        player.stage.Step(1, 200);
        Assert.StartsWith("58:", Home.liveTxt.Value);
        player.stage.Step(1, 3500);
        Assert.Equal((0, 4), (User.EndlessLives.Left, User.Live));
        Assert.True(Home.amountLiveObj.Active && !Home.infinityLiveObj.Active);
    }

    [Fact]
    public void A_new_treasure_has_its_button_after_weeks_in_stand_by()
    {
        using var player = new Player(static user => (user.LevelPlay, user.CurrentTreasure) = (40, DataTreasureConfig.Instance.data.Count));
        Assert.False(Home.treasureObj.Active);
        Clock.Scale = 0;
        player.stage.Step(0.05f);
        player.stage.Step(User.Time_Reset_Treasure);
        Clock.Scale = 1;
        player.Wait(1.2f);
        Assert.True(Home.treasureObj.Active);
    }

    /// <summary>Greetings that came at once would cover each other, or be closed unread.</summary>
    [Fact]
    public void Greetings_come_one_after_the_other_and_in_their_order()
    {
        using var player = new Player(static user => user.LevelPlay = 9);
        var heard = "";
        Home.OpenByItself();                        // a booster is new, and the day's bonus is due
        Home.Greet(IOrderActionType.BuildingCutscne, () => { heard += "letter"; return false; });
        player.WaitFor(() => Player.Open<DailyBonusUI>().Exists);
        Assert.Equal((0, "letter"), (Booster.AtStart[0].Amount, heard));
        Assert.True(OrderActionManager.IsEmpty);
        DailyBonus.Claim();
        Player.Open<DailyBonusUI>()!.Hide(PopupPanelCloseType.Close);
        Home.OpenByItself();
        player.WaitFor(() => Player.Open<NoticeRewardPanel>().Exists);
        Assert.Equal(1 + 3, Booster.AtStart[0].Amount);
    }

    [Fact]
    public void A_bonus_level_comes_before_a_cut_scene_which_waits_its_turn()
    {
        using var stage = Boards.Stage();
        IOrderAction scene = new OrderActionBuildingCutscene(), level = new OrderActionBonusLevel();
        var gift = 0;
        OrderActionManager.RegisterAction(new Greeting(IOrderActionType.DailyBonus, () => ++gift > 0));
        OrderActionManager.RegisterAction(scene);
        OrderActionManager.RegisterAction(level);
        OrderActionManager.ExecuteActions();
        Assert.Equal((false, true, 0), (OrderActionManager.HasRegister(level), OrderActionManager.HasRegister(scene), gift));
        OrderActionManager.ExecuteActions();
        Assert.Equal((true, 1), (OrderActionManager.IsEmpty, gift));
    }

    [Fact]
    public void The_play_button_leads_on()
    {
        using (var player = new Player(user => user.Live = 0))
        {
            player.Press("Play", wait: 0);          // the first level costs nothing to enter
            Assert.True(GameManager.Instance.isLevelScene());
        }
        using (var player = new Player(user => user.LevelPlay = 100_000))
        {
            DailyBonus.Claim();
            Player.Open<DailyBonusUI>()!.Hide(PopupPanelCloseType.Close);
            player.Wait(1);
            player.Press("Play", wait: 0.2f);
            Assert.True(Scenes.Find<ComingSoonPanel>().Exists);
            player.Wait(2);
            player.Press("Play");                   // the answer comes again, for its whole time
            Assert.True(Scenes.Find<ComingSoonPanel>().Exists);
            player.Wait(3);
            Assert.Null(Scenes.Find<ComingSoonPanel>());
        }
    }

    /// <summary>
    /// Neither ten fingers at once nor a press while a popup is on its way opens a second one. Only the coin shop can be opened above others.
    /// </summary>
    [Fact]
    public void Hasty_presses_open_one_popup()
    {
        static Button[] Buttons() => [.. Scenes.FindAll<Button>().Where(static it => it.Object != Player.Coins.Object)];

        for (var first = 0; first < 8; first++)
        {
            using var player = new Player(static user => (user.LevelPlay, user.Live) = (40, 0));
            var buttons = Buttons();
            Assert.Equal(8, buttons.Length);
            for (var frame = 0; frame < 10; frame++)
            {
                for (var next = 0; next < buttons.Length; next++)
                    buttons[(first + next) % buttons.Length].Click();
                player.stage.Step(0.05f);
            }
            Assert.True(Scenes.FindAll<PopupPanel>() is [_], $"{buttons[first].Object.Name}: {string.Join(", ", Scenes.FindAll<PopupPanel>())}");
        }
    }

    [Fact]
    public void Popups_send_the_display_out_and_let_it_back_in()
    {
        using var player = new Player();
        player.Press("sign-settings");
        Assert.All(Scenes.FindAll<Button>().FindAll(button => button.Object.Parent!.Name is "Top" or "Center" or "Play"),
            button => Assert.False(IsSeen(button.Object), button.Object.Name));
        player.Press("Close");
        Assert.True(IsSeen(Home.hintPlay));

        static bool IsSeen(SceneObject it)
        {
            var (at, half) = (Camera.Main!.ToScreen(it.Position), it.Get<LayoutRect>()!.Size / 2);
            return at.X + half.X > 0 && at.X - half.X < Screen.Width && at.Y + half.Y > 0 && at.Y - half.Y < Screen.Height;
        }
    }
}
