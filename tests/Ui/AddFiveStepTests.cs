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
        using var player = Lose(coins, out var play);
        player.Press("Play on", wait: 0);
        player.Press("Play on", wait: 2, ifThere: true);
        Assert.Equal(moves == 0, Player.Open<ShopCoinPanel>().Exists);
        player.CloseCoinShop();
        Assert.Equal((left, moves), (UserConfig.Instance.Coin, play.level.moves));
        Assert.Equal(moves > 0, play.IsOperatable(true));
        Assert.Equal(moves == 0, Player.Open<AddFiveStep>().Exists);
    }

    /// <summary>The offer drops in front of them, and then stands where they press.</summary>
    [Fact]
    public void Hands_that_play_on_neither_give_up_nor_buy()
    {
        using var player = Lose(500, out var play, looksFor: 0);
        var offer = Player.Open<AddFiveStep>()!;
        for (var taps = 0; taps < 8; taps++)                        // while it drops, and for a moment after that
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

    [Fact]
    public void A_booster_won_while_pieces_fall_waits_for_their_rest()
    {
        using var player = Enter(out var play);
        GameManager.Instance.AddSelectedStatrProp(StartPropType.Square, 1);
        Rewards.Show([Booster.Of(StartPropType.Square)!.Reward(1)]);
        player.Wait(1);
        LevelRobot.DoSimSwap(play);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !Player.Open<NoticeRewardPanel>().Exists);
        Assert.True(Engine.Instance.isRoundRunning);
        Assert.Single(GameManager.Instance.SelectedStartPropDict);
        player.WaitFor(() => play.IsOperatable(true));
        Assert.Empty(GameManager.Instance.SelectedStartPropDict);
        Assert.Contains(play.level.currentGrid.ActiveCells(), static cell => cell.element is { isCrossBomb: true });
    }

    static int CountBombs(LevelController play) => play.level.currentGrid.GetSortedBombs().Count;

    /// <summary>The first level, after its last move.</summary>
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
        player.WaitFor(() => LevelController.Current.Living?.IsOperatable(true) == true);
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
