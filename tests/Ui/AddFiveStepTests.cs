using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Out of moves: what is offered, what it costs, and what follows.</summary>
public class AddFiveStepTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(9, 4)]
    public void Each_failure_has_its_offer(int failures, int id)
    {
        using var stage = Boards.Stage();
        var config = new AddMovesConfig();
        config.Read(TolmiraJSON.Deserialize("""{ "sheet": { "a": { "Id": 1 }, "b": { "Id": 4 }, "c": { "Id": 2, "AddMove": 5 }, "d": { "Id": 2 } } }""", false)!);
        var offer = config.GetAddMovesData(failures)!;
        Assert.Equal((id, id == 2 ? 5 : 0), (offer.Id, offer.AddMove));
        Assert.Null(new AddMovesConfig().GetAddMovesData(1));
    }

    [Theory]
    [InlineData(300, 0, 5)]
    [InlineData(299, 299, 0)]
    public void Moves_are_bought_for_coins(int coins, int left, int moves)
    {
        using var player = Lose(coins, out var play, looksFor: 0.8f);           // hardly longer than the offer takes to come
        player.Press("Play on", wait: 0);
        player.Press("Play on", wait: 2, ifThere: true);
        Assert.Equal(moves == 0, Player.Open<ShopCoinPanel>().Exists);
        player.CloseCoinShop();
        Assert.Equal((left, moves), (UserConfig.Instance.Coin, play.level.moves));
        Assert.Equal(moves > 0, play.IsOperatable(true));
        Assert.Equal(moves == 0, Player.Open<AddFiveStep>().Exists);
    }

    /// <summary>The offer of more moves drops in front of hands that still play, and then stands where they press.</summary>
    [Fact]
    public void Hands_that_play_on_neither_give_up_nor_buy()
    {
        using var player = Lose(500, out var play, looksFor: 0);
        var offer = Player.Open<AddFiveStep>()!;
        for (var taps = 0; taps < 6; taps++)                        // while it drops, and for a moment after that
        {
            Touch(Place("Close"));
            Touch(Place("Play on"));
        }
        player.Wait(1);
        Vector2 beside = new(60, 540), swipe = new(0, 30);
        Touch(beside);
        Touch(beside, swipe);
        Touch(Place("Close"), swipe);
        Touch(Place("Play on"), swipe);
        player.Wait(1);
        Assert.Same(offer, Player.Open<AddFiveStep>());
        Assert.Equal((500, 0, false), (UserConfig.Instance.Coin, play.level.moves, offer.IsHiding()));
        player.stage.Type(Key.Escape);
        player.Wait(2);
        Assert.Equal("RETRY", StartGamePanel.Current!.playTxt.Value);

        static Vector2 Place(string button) => Camera.Main!.ToScreen(Scenes.FindAll<Button>().Find(it => it.Object.Name == button)!.Object.Position);

        void Touch(Vector2 at, Vector2 way = default)
        {
            player.stage.Press(at);
            player.stage.Step(0.02f);
            if (way != default)
                player.stage.Drag(at + way);
            player.stage.Step(0.02f);
            player.stage.Release();
            player.stage.Step(0.02f);
        }
    }

    [Fact]
    public void Who_declines_may_try_again()
    {
        using var player = Lose(500, out var play);
        player.Press("Close", wait: 2);
        Assert.Equal("RETRY", StartGamePanel.Current!.playTxt.Value);
        Assert.Equal((500, LevelPlayStep.Ended), (UserConfig.Instance.Coin, play.PlayStep));
        var place = Maru().Object.Position;
        player.Press("PLAY", wait: 1);
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
        UseLastMove(player, LevelController.Current!);
        player.Press("Close", wait: 2);
        Assert.Equal(place, Maru().Object.Position);                // the panel is kept: she has ducked, and comes up again

        static Figure Maru() => Assert.Single(Scenes.FindAll<Figure>(), static person => person is { Skin: "C1_happy", Object.LocalScale.X: > 50 });
    }

    [Fact]
    public void A_second_offer_is_dearer_brings_a_pair_of_striped_pieces_and_can_still_lead_to_the_win()
    {
        using var player = Lose(750, out var play);
        player.Press("Play on", wait: 2);
        UseLastMove(player, play);
        var bombs = CountBombs(play);
        player.Press("Play on", wait: 3);
        Assert.Equal((0, 5, bombs + 2), (UserConfig.Instance.Coin, play.level.moves, CountBombs(play)));

        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
        player.WaitFor(() => Player.Open<WinGamePanel>().Exists);
        Assert.Equal(2, UserConfig.Instance.LevelPlay);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void An_offer_gives_what_it_shows(int failure)
    {
        using var player = Enter(out var play, coins: 1000);
        play.levelLog.failedCount = failure - 1;
        UseLastMove(player, play);
        var offer = Player.Open<AddFiveStep>()!;
        var (price, moves) = (int.Parse(offer.moneyCostLabel.Value), int.Parse(offer.Add5Icon.GetBelow<Text>()!.Value));
        var pieces = Booster.AtStart.Where((_, i) => offer.itemBonus[i].ActiveInScene).SelectMany(static booster => booster.Pieces).Order().ToArray();
        var before = Bombs();
        player.Press("Play on", wait: 3);
        Assert.Equal((1000 - price, moves), (UserConfig.Instance.Coin, play.level.moves));
        Assert.Equal(failure > 1, pieces.Length > 0);
        Assert.Equal(pieces, Bombs().Except(before).Select(static bomb => (BombType)bomb.subType).Order());

        ElementModel[] Bombs() => [.. play.level.currentGrid.ActiveCells().Select(static cell => cell.element).OfType<ElementModel>().Where(static it => it.isBomb)];
    }

    /// <summary>The advert's button may be pressed while pieces still fall, and before they rest an alarm clock may ring.</summary>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 5)]
    public void An_advert_for_moves_is_shown_only_if_they_still_help(bool rings, int moves)
    {
        using var player = Enter(out var play);
        play.level.moves = 6;
        LevelRobot.DoSimSwap(play);
        player.Wait(0.5f);
        IngameUI.Current!.PressedAddMoveAds();
        player.Wait(0.1f);
        Assert.Equal(5, play.level.moves);
        if (rings)
            play.LevelFailState = LevelFailReason.ClockTimeUp;
        player.WaitFor(() => play.IsOperatable(true) || Player.Open<AddFiveStep>().Exists);
        player.Wait(0.2f);
        Assert.Equal((moves, rings), (play.level.moves, Player.Open<AddFiveStep>().Exists));
    }

    [Fact]
    public void Who_finds_a_way_on_a_lost_board_plays_on_to_music()
    {
        using var player = Enter(out var play);
        play.CheatRestart();
        var music = SoundManager.Instance!.bgMusic;
        Assert.Equal(("Musics/Defeat", GameResult.Fail), (music.Clip!.Name, GameManager.Instance.GameResult));
        LevelRobot.DoSimSwap(play);
        player.Wait(0.5f);
        player.WaitFor(() => play.IsOperatable(true));
        Assert.Equal(GameResult.Start, GameManager.Instance.GameResult);
        Assert.NotEqual("Musics/Defeat", music.Clip.Name);
    }

    [Fact]
    public void A_developer_who_ends_a_play_sees_what_a_player_is_told()
    {
        using var player = Enter(out _);
        ProfilePanel.Toggle();
        player.Press("No move left");
        Assert.Equal((true, false), (PromptInfo.Current!.Object.Active, Scenes.Find<ProfilePanel>().Exists));
    }

    [Fact]
    public void A_booster_won_while_pieces_fall_waits_for_their_rest()
    {
        using var player = Enter(out var play);
        var chosen = new ChosenBooster(Booster.AtStart[1]);
        GameManager.Instance.CurrLevelStatus!.Boosters.Add(chosen);
        Rewards.Show([Booster.Of(StartPropType.Square)!.Reward(1)]);
        player.Wait(1);
        LevelRobot.DoSimSwap(play);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !Player.Open<NoticeRewardPanel>().Exists);
        Assert.True(Engine.Instance.isRoundRunning);
        Assert.False(chosen.IsOnBoard);
        player.WaitFor(() => play.IsOperatable(true));
        Assert.True(chosen.IsOnBoard);
        Assert.Contains(play.level.currentGrid.ActiveCells(), static cell => cell.element is { isCrossBomb: true });
    }

    static int CountBombs(LevelController play) => play.level.currentGrid.GetSortedBombs().Count;

    /// <summary>Plays the first level to its last move, and loses it.</summary>
    static Player Lose(int coins, out LevelController lost, float looksFor = 1.5f)
    {
        var player = Enter(out lost, coins);
        UseLastMove(player, lost, looksFor);
        return player;
    }

    static Player Enter(out LevelController play, int coins = 0)
    {
        var player = new Player(user => user.Coin = coins);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        TutorialManager.Instance!.TutorialDone();
        play = LevelController.Current!;
        return player;
    }

    static void UseLastMove(Player player, LevelController play, float looksFor = 1.5f)
    {
        play.level.moves = 1;
        LevelRobot.DoSimSwap(play);
        player.WaitFor(() => Player.Open<AddFiveStep>().Exists);
        player.Wait(looksFor);
    }
}
