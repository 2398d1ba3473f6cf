namespace Tolmira.Tests.Level;

/// <summary>What a play costs is settled when it is chosen, and taken with its first move.</summary>
public sealed class PlayPriceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tolmira-price").FullName;

    static UserConfig User => UserConfig.Instance;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_was_free_when_it_was_chosen_stays_free()
    {
        using var player = Open();
        User.EndlessLives.Lengthen(900);
        Booster.AtStart[0].Free!.Lengthen(900);
        Enter(player, static panel => panel.PressedPlayBtn());
        Store.Set("TimeHeartInfinity", 0);                      // a night went by
        Store.Set("TimeStartProp1Infinity", 0);
        LevelRobot.DoSimSwap(LevelController.Current!);
        player.Wait(1);
        Assert.True(LevelController.Current!.isPlayed);
        Assert.Equal((3, 2), (User.Live, Booster.AtStart[0].Amount));
        LevelController.Current!.GiveUp();
        Assert.Equal(LevelLogResult.QuitLevel, LevelController.Current!.levelLog.result);
    }

    /// <summary>A chosen booster that lies on the board already still has to be paid.</summary>
    [Fact]
    public void A_booster_on_the_board_cannot_be_taken_back()
    {
        var next = new LevelStatus(9, LevelGroupType.Other);
        next.AddSelectedStatrProp(StartPropType.Square, 4);
        next.AddSelectedStatrProp(StartPropType.Stripe, 1, isWon: true);
        var placed = next.Boosters[0];
        placed.IsOnBoard = true;
        next.ReduceSelectedStartProp(StartPropType.Square, 2);
        Assert.Equal(3, next.Boosters.Count);
        next.ReduceSelectedStartProp(StartPropType.Square, 9);
        Assert.Equal([(true, false), (false, true)], next.Boosters.Select(static one => (one.IsOnBoard, one.IsWon)));
        next.ClearSelectedStartProp();
        Assert.Same(placed, Assert.Single(next.Boosters));
    }

    /// <summary>A player who goes from level to level never sees the home screen, which asks for the time that is left of endless lives.</summary>
    [Fact]
    public void Endless_lives_end_for_who_plays_on_and_those_that_fell_due_count()
    {
        using var player = Open();
        User.Live = 1;
        User.EndlessLives.Lengthen(3600);
        foreach (var lives in new[] { 2, 3, 3, 3 })             // one comes back each half hour; from the third play on each costs one
        {
            Enter(player, static panel => panel.PressedPlayBtn());
            LevelRobot.DoSimSwap(LevelController.Current!);
            player.Wait(1);
            player.stage.Step(1800);
            Assert.Equal(lives, User.Live);
            LevelController.Current!.GiveUp();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advert_s_booster_outlives_a_play_that_never_began(bool killed)
    {
        using (var player = Open())
        {
            Enter(player, static panel => panel.PressedPlayAdsBtn());
            if (!killed)
                IngameUI.Current!.PressedHomeBtn();
            player.Wait(0.1f);
            Assert.Equal(7, Stock);
        }
        using (Open())
            Assert.Equal(7, Stock);
    }

    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 6)]
    public void A_booster_won_within_a_level_is_the_player_s_until_the_board_has_it(bool isPlaced, int left)
    {
        using (var player = Open())
        {
            Enter(player, static panel => panel.PressedPlayBtn());
            LevelRobot.DoSimSwap(LevelController.Current!);
            IngameUI.Current!.PressedBoosterAds();
            player.WaitFor(static () => Player.Open<NoticeRewardPanel>().Exists);
            player.Wait(1);
            if (isPlaced)
            {
                player.Press("Collect", wait: 0.1f);
                Assert.False(FlyPropsManager.IsFlying);         // it shows up on the board
                player.Wait(1);
            }
        }
        using (Open())
            Assert.Equal(left, Stock);
    }

    [Fact]
    public void A_win_without_a_move_has_its_price_too()
    {
        using var player = Open();
        Enter(player, static panel =>
        {
            panel.PressedPropBtn(0);
            panel.PressedPlayBtn();
        });
        LevelController.Current!.level.targets.ForEach(static target => target.AddNumElim(target.numReq));
        Engine.Instance.isStable = false;                       // a hammer has struck
        player.WaitFor(static () => User.LevelPlay == 17);
        Assert.Equal((3, 5), (User.Live, Stock));
    }

    [Fact]
    public void Who_leaves_while_the_first_swap_is_on_its_way_pays_nothing()
    {
        using var player = Open();
        Enter(player, static panel => panel.PressedPlayBtn());
        var log = LevelController.Current!.levelLog;
        LevelRobot.DoSimSwap(LevelController.Current!);
        PromptInfo.Current!.ShowPrompt("No move is left.", 99);
        IngameUI.Current!.PressedHomeBtn();
        Assert.Equal(LevelLogResult.QuitLevelWithoutSwap, log.result);
        player.WaitFor(GameManager.Instance.IsActiveMapScene);
        Assert.False(PromptInfo.Current.Object.Active);         // it was about the board
        Assert.Equal((3, 6), (User.Live, Stock));
    }

    static int Stock => Booster.AtStart[0].Amount + Booster.AtStart[1].Amount + Booster.AtStart[2].Amount;

    Player Open() => new(static user =>
    {
        if (user.LevelPlay == 1)
            (user.LevelPlay, user.Live, Booster.AtStart[0].Amount, Booster.AtStart[1].Amount, Booster.AtStart[2].Amount) = (16, 3, 2, 2, 2);
    }, folder, App.ReturningPlayer.FirstDay);

    static void Enter(Player player, Action<StartGamePanel> how)
    {
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(haveTutorial: false, isReplay: false));
        player.Wait(1);
        how(StartGamePanel.Current!);
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
    }
}
