namespace Tolmira.Tests;

/// <summary>What a developer's game tells on the console, for a program outside that plays it.</summary>
public sealed class WhereaboutsTests
{
    [Fact]
    public void It_tells_what_is_in_reach_while_a_parcel_floats_by_and_an_advert_hangs()
    {
        using var player = new Player(static user => user.LevelPlay = 16);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(haveTutorial: false, isReplay: false));
        player.Wait(1);
        StartGamePanel.Current!.PressedPlayBtn();
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);

        var told = "";
        Log.Written += (_, text, _) => told = text.Contains("In reach") ? text : told;
        IngameUI.Current!.OfferHelp(moves: 5);
        player.Wait(6);
        _ = new SceneObject("Developer") { new Whereabouts() };
        player.Wait(1);
        Assert.Matches(@"booster-moves \(.*swap \(", told);

        AdvertService.Seconds = 5;
        player.Press("booster-moves", wait: 7);
        Assert.Matches(@"In reach: Close \(\d+, \d+\)$", told);
    }
}
