namespace Tolmira.Tests;

public class ExitTests
{
    /// <summary>The toy covers six cells. What lies beside them stays, and so do special pieces on them; a hole among them is no obstacle.</summary>
    [Fact]
    public void A_collectible_that_breaks_free_knocks_away_what_lies_on_it()
    {
        const string legend = "% Pretzel hp 2; C CupCake; c ToyDuck 2x3";
        using var stage = Boards.Stage();
        var engine = Engine.Instance;
        var grid = engine.grid = Boards.Of("r b . C / yc # r% g", legend);
        engine.Run();
        engine.OnCleanCollectionModel(grid.collections[0]);
        for (var frames = 0; engine.isRoundRunning && frames < 200; frames++)
            stage.Step(1 / 60f);
        Assert.True(engine.state == EngineState.RoundEnded);
        Assert.Equal(Boards.Tidy("_ _ . C / _ # r& g"), Boards.Text(grid, legend + "; & Pretzel hp 1"));
    }

    [Fact]
    public void A_covered_note_stays_on_its_exit()
    {
        using var stage = Boards.Stage();
        var engine = Engine.Instance;
        engine.grid = Boards.Of("MX%", "M MusicNote; X exit; % Pretzel");
        engine.Run();
        stage.Step(1 / 60f);
        Assert.True(engine.grid[0, 0]!.HasElement);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_note_that_no_target_waits_for_leaves_too(bool effects)
    {
        using var board = new ShownBoard("M y g y / r r b r / MX g b g", "M MusicNote; X exit");
        if (effects)
            board.ShowEffects();
        var note = board.Piece(0, 0);
        board.Swap(1, 2, 1, 3);
        board.Settle();
        board.Wait(2);
        Assert.False(note.Exists);
        Assert.DoesNotContain(board.Grid.items.Keys, static item => item is ElementModel { isExitable: true });
        Assert.Equal("", board.Differences());
    }
}
