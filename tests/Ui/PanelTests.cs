namespace Tolmira.Tests;

/// <summary>What the panels do to the profile.</summary>
public class PanelTests
{
    static UserConfig User => UserConfig.Instance;

    [Fact]
    public void A_switch_counts_at_once_and_any_value_but_0_is_off()
    {
        using var player = new Player(user => user.Sound = 2);
        player.Press("sign-settings");
        var panel = Player.Open<SettingPanel>()!;
        Assert.Equal((75, -75), (panel.moveMusic.Anchored.X, panel.moveSound.Anchored.X));

        player.Press(panel.btnSound.Object, wait: 0.3f);
        player.Press(panel.btnMusic.Object, wait: 0.3f);
        Assert.Equal((1, 0), (User.Music, User.Sound));
        Assert.Equal((-75, 75), (panel.moveMusic.Anchored.X, panel.moveSound.Anchored.X));
    }

    [Fact]
    public void A_button_is_heard_besides_what_it_opens()
    {
        using var player = new Player();
        var before = SoundManager.Instance!.Starts;
        player.Press("sign-settings");
        Assert.Equal(before + 2, SoundManager.Instance.Starts);
    }

    [Theory]
    [InlineData(400, 3, 0, 5)]
    [InlineData(399, 3, 399, 3)]
    public void Lives_are_bought_for_coins(int coins, int lives, int coinsAfter, int livesAfter)
    {
        using var player = new Player(user => (user.Coin, user.Live) = (coins, lives));
        player.Press(Player.Home.liveTxt.Object);
        player.Press("Refill", wait: 0);
        player.Press("Refill");                     // in haste
        Assert.Equal(coins == coinsAfter, Player.Open<ShopCoinPanel>().Exists);
        player.CloseCoinShop();
        Assert.Equal((coinsAfter, livesAfter), (User.Coin, User.Live));
        Assert.Equal(livesAfter < User.MAX_Live, Player.Open<ShopLivePanel>().Exists);
        player.Press("Close", ifThere: true);
        Assert.Equal($"{coinsAfter}", Player.Home.coinTxt.Value);
        Assert.Equal("Top", Player.Coins.Object.Parent!.Name);
    }

    /// <summary>Endless lives and start boosters fly to the home screen's counters and play button, which a level doesn't have.</summary>
    [Fact]
    public void Within_a_level_nothing_flies_out_of_the_picture()
    {
        using var player = new Player(static user => user.LevelPlay = 12);
        GameManager.Instance.GotoLevelScene(12);
        player.WaitFor(static () => LevelController.Current.Exists && !GameManager.Instance.HasLoadingScene);
        player.Wait(1);
        Rewards.Present([new(SystemItemType.UnlimitEnergy, 0, 600), new(SystemItemType.StartProp, StartPropType.Square, 1)]);
        player.Wait(1.5f);
        player.Press("Collect", wait: 0);
        Assert.False(FlyPropsManager.IsFlying);
    }

    [Fact]
    public void Who_finds_endless_lives_in_a_pack_is_offered_none_any_more()
    {
        using var player = new Player(user => (user.LevelPlay, user.Live) = (5, 0));
        Player.Home.PressedPlayBtn();
        player.Wait(1);
        player.Press(Player.Home.coinTxt.Object, wait: 1.5f);
        Scenes.FindAll<PackItemUI>()[0].PressedBuyBtn();
        player.Wait(1);
        player.Press("Collect");
        Assert.True(Player.Open<ShopLivePanel>().Exists);
        player.CloseCoinShop();
        player.Wait(1);
        Assert.Null(Scenes.Find<PopupPanel>());
        Assert.Equal(default, Player.Home.groupTop.SizeOffset);         // all buttons are back
    }

    [Fact]
    public void Nobody_pays_for_a_life_that_came_back_while_the_shop_stood_open()
    {
        using var player = new Player(user => (user.Coin, user.Live) = (500, 3));
        player.Press(Player.Home.liveTxt.Object);
        var shop = Player.Open<ShopLivePanel>()!;
        foreach (var lives in new[] { "4", "5" })
        {
            player.stage.Step(1, 1801);
            Assert.Equal(lives, shop.amountLiveTxt.Value);
        }
        player.Press("Refill", ifThere: true);
        Assert.Equal(500, User.Coin);
    }

    [Fact]
    public void Adverts_bring_five_lives_a_day()
    {
        using var player = new Player(static user => user.Live = 0);
        player.Press(Player.Home.liveTxt.Object);
        var lives = 0;
        for (var adverts = 0; adverts < 7; adverts++)
        {
            User.Live = 0;
            Player.Open<ShopLivePanel>()!.PressedWatchAdsLiveBtn();
            player.Wait(1);
            lives += User.Live;
        }
        Assert.Equal(5, lives);
    }

    [Fact]
    public void Who_opens_the_lives_shop_after_midnight_has_the_new_day_s_adverts()
    {
        using var player = new Player(user => (user.Live, user.HeartFree, user.CoinWatchAds) = (3, 0, 0), date: new(2026, 5, 1, 23, 59, 50));
        player.Wait(20);
        player.Press(Player.Home.liveTxt.Object);
        Assert.Equal((5, 10), (User.HeartFree, User.CoinWatchAds));
    }

    [Fact]
    public void Chosen_boosters_go_into_the_level_once()
    {
        using var player = new Player(user => (Booster.AtStart[0].Amount, Booster.AtStart[2].Amount) = (2, 1));
        Store.Set("TutPropRocket", 2);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, isReplay: true));
        player.Wait(1);
        var panel = StartGamePanel.Current!;
        Assert.Equal(("Level 1", "RETRY"), (panel.lvTxt.Value, panel.playTxt.Value));
        Assert.False(panel.playAds.Object.Active);

        panel.PressedPropBtn(0);
        panel.PressedPropBtn(2);
        panel.PressedPropBtn(2);                    // and out again
        panel.PressedPlayBtn();
        panel.PressedPlayBtn();
        player.Wait(1);
        Assert.True(GameManager.Instance.isLevelScene());
        Assert.Equal([new(Booster.AtStart[0])], GameManager.Instance.CurrLevelStatus!.Boosters);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_no_life_left_finds_more_and_goes_on_with_the_same_boosters(bool isEndless)
    {
        using var player = new Player(user => (user.Live, user.Coin, Booster.AtStart[0].Amount) = (0, 400, 1));
        Store.Set("TutPropRocket", 2);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, isReplay: true));
        player.Wait(1);
        var panel = StartGamePanel.Current!;
        panel.PressedPropBtn(0);
        player.Press(panel.playNoAds.Object);
        var shop = Player.Open<ShopLivePanel>()!;
        if (isEndless)
            User.EndlessLives.Lengthen(600);
        else
            player.Press("Refill");
        player.Press(shop.Object.Child("Close")!);
        player.Press(panel.playNoAds.Object);
        Assert.True(GameManager.Instance.isLevelScene());
        Assert.Equal([new(Booster.AtStart[0])], GameManager.Instance.CurrLevelStatus!.Boosters);
    }

    /// <summary>Right behind the shop's X lies that of the panel which leads into the level.</summary>
    [Fact]
    public void With_all_lives_back_the_shop_leaves_and_who_still_reaches_for_its_X_closes_nothing_else()
    {
        using var player = new Player(static user => (user.Live, user.Coin) = (0, 40_000));
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, isReplay: true));
        player.Wait(1);
        var panel = StartGamePanel.Current!;
        for (var after = 0.6f; after < 1.2f; after += 0.05f)
        {
            User.Live = 0;
            player.Press(panel.playNoAds.Object);
            var close = Player.Open<ShopLivePanel>()!.Object.Child("Close")!.Position;
            player.Press("Refill", wait: after);
            player.Tap(close);
            player.Wait(1);
            Assert.True(PopupPanel.Topmost == panel && !panel.IsHiding(), $"{after} s");
        }
    }

    [Fact]
    public void The_lives_shop_stays_for_as_long_as_the_coin_shop_lies_above_it()
    {
        using var player = new Player(static user => (user.Live, user.Coin) = (4, 0));
        Player.Home.PressedLiveBtn();
        player.Wait(1);
        player.Press("Refill");
        User.Live = User.MAX_Live;                          // the missing one has come back
        player.Wait(3);
        Assert.Equal((true, true), (Player.Open<ShopLivePanel>().Exists, Player.Open<ShopCoinPanel>().Exists));
        player.CloseCoinShop();
        player.Wait(1);
        Assert.Null(PopupPanel.Topmost);
    }

    [Theory]
    [InlineData("Leave", 1, 1)]
    [InlineData("Play on", 1, 0)]
    public void Leaving_a_level_is_counted_once(string button, int lives, int lost)
    {
        using var player = new Player(user => user.Live = lives);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        TutorialManager.Instance!.TutorialDone();
        PopupPanelManager.Current!.Show<WarningPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        player.Press(button);
        Assert.Equal(lost, User.AmountLose);
        Assert.Equal(lost == 1, StartGamePanel.Current is { Object.Active: true });
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_question_makes_way_for_the_end_of_the_level_unless_the_player_has_left(bool leaves, int won)
    {
        using var player = new Player();
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        var play = LevelController.Current!;
        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
        PopupPanelManager.Current!.Show<WarningPanel>(PopupPanelShowType.OK);
        player.Wait(0.1f);
        if (leaves)
            Player.Open<WarningPanel>()!.OnConfirm();
        player.WaitFor(() => Player.Open<WinGamePanel>().Exists || Player.Open<StartGamePanel>().Exists);
        player.Wait(3);
        Assert.Null(Player.Open<WarningPanel>());
        Assert.Equal((won, !leaves, leaves), (User.Star, Player.Open<WinGamePanel>().Exists, Player.Open<StartGamePanel>().Exists));
        Assert.True(Scenes.Find<UIBoxOverlay>().Exists);
    }

    [Fact]
    public void Shops_make_way_for_the_end_of_the_level()
    {
        using var player = new Player();
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        var play = LevelController.Current!;
        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
        PopupPanelManager.Current!.Show<ShopPowerUpPanel>(PopupPanelShowType.OK, Booster.Of(PropsType.Spoon));
        PopupPanelManager.Current.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
        player.WaitFor(() => Player.Open<WinGamePanel>().Exists);
        player.Wait(1);
        Assert.Single(Scenes.FindAll<PopupPanel>());
        LevelBottomBar.Current!.Press(PropsType.Spoon);
        player.Wait(1);
        Assert.Single(Scenes.FindAll<PopupPanel>());
    }

    [Fact]
    public void No_panel_comes_along_into_the_next_scene()
    {
        using var player = new Player();
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        Assert.False(StartGamePanel.Current!.Object.Active);
    }
}
