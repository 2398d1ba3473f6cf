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
        player.Press("Play on");
        player.Press("Play on", wait: 2, ifThere: true);
        Assert.Equal((left, moves), (UserConfig.Instance.Coin, play.level.moves));
        Assert.Equal(moves > 0, play.IsOperatable(true));
        Assert.Equal(moves == 0, Player.Open<AddFiveStep>().Exists);
    }

    [Fact]
    public void Who_declines_may_try_again()
    {
        using var player = Lose(500, out var play);
        player.Press("Close", wait: 2);
        Assert.Equal("RETRY", StartGamePanel.Current!.playTxt.Value);
        Assert.Equal((500, LevelPlayStep.Ended), (UserConfig.Instance.Coin, play.PlayStep));
    }

    /// <summary>The first level, after its last move.</summary>
    static Player Lose(int coins, out LevelController lost)
    {
        var player = new Player(user => user.Coin = coins);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current.Living?.IsOperatable(true) == true);
        TutorialManager.Instance!.TutorialDone();
        var play = lost = LevelController.Current!;
        play.level.moves = 1;
        var swap = Engine.Instance.GetAllSwapablePairs(play.level.currentGrid.activeRange)![0];
        (play.swapActiveCell, play.swapPassiveCell) = (swap.activeCell, swap.passiveCell);
        play.DoSwap();
        player.WaitFor(() => Player.Open<AddFiveStep>().Exists);
        player.Wait(1);
        return player;
    }
}
