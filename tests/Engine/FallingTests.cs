using System.Numerics;

namespace Tolmira.Tests;

public class FallingTests
{
    const string Legend = "S shaft; I teleporter 1; O teleporter 2; W Waffle; % Pretzel";

    [Theory]
    [InlineData("r / _ / b / _ / _", "_ / _ / _ / r / b")]
    [InlineData("r / S / _", "_ / S / r")]                                          // through a shaft
    [InlineData("r . / _I . / W . / . _O / . _", "_ . / _ . / W . / . _ / . r")]    // in at one end, out at the other
    [InlineData("r b / W _ / _ _", "_ _ / W _ / r b")]                              // over the blocked cell and back under it
    [InlineData("r g / W b / _ b", "r _ / W g / b b")]                              // from the side, where nothing comes from above
    [InlineData("r g / _ b / _ b", "_ _ / g b / r b")]                              // what comes from above comes first
    [InlineData("r% / _", "r% / _")]
    [InlineData("r= / _", "r / _")]                                                 // a wall
    [InlineData(". vO . / W _ r / W _ W / _I W .", ". _ . / W _ _ / W r W / _ W .")]      // a generator that is fed from above gives nothing
    public void Pieces_fall_as_far_as_the_board_lets_them(string board, string after)
    {
        using var stage = Boards.Stage();
        var grid = Settle(stage, board, out _);
        Assert.Equal(Boards.Tidy(after), Boards.Text(grid, Legend).Replace("\n\n", "\nS\n"));
    }

    /// <summary>Pieces slide in from behind, whichever way they flow.</summary>
    [Theory]
    [InlineData("g W W / W _ W / W W b", "_ W W / W g W / W W b")]
    [InlineData("W W b / W _ W / g W W", "W W b / W g W / _ W W")]
    public void Where_all_flows_to_the_right_pieces_slide_in_from_the_left(string board, string after)
    {
        using var stage = Boards.Stage();
        Assert.Equal(Boards.Tidy(after), Boards.Text(Settle(stage, board, out _, flow: Vector2.UnitX), Legend));
    }

    [Fact]
    public void What_flows_into_a_cell_beside_its_path_is_noted_until_the_paths_change()
    {
        using var stage = Boards.Stage();
        var grid = Engine.Instance.grid = Boards.Of("r g b / r g b");
        var cell = grid[0, 1]!;
        grid[0, 0]!.direction = Vector2.UnitX;
        grid[0, 2]!.direction = -Vector2.UnitX;
        foreach (var side in Engine.SIDE_DIRECTIONS)
            grid.FindSidePrev(cell, side);

        Assert.Equal([grid[0, 0]!, grid[0, 2]!], cell.sidePrevs!);
        grid[0, 0]!.AddOneDropLocker();
        Assert.Equal(grid[0, 2], Engine.Instance.GetMovableSidePrevCell(cell));
        grid.ResetStreams(grid.range);
        Assert.Null(Engine.Instance.GetMovableSidePrevCell(cell));
    }

    // A fall speeds up as one, however many cells it crosses. One frame is added: the gap is found in it.
    [Theory]
    [InlineData(1, 11)]
    [InlineData(2, 17)]
    [InlineData(5, 30)]
    [InlineData(8, 40)]
    public void A_fall_takes_its_time(int cells, int frames)
    {
        using var stage = Boards.Stage();
        Settle(stage, "r" + string.Concat(Enumerable.Repeat(" / _", cells)), out var taken);
        Assert.Equal(1 + frames, taken);
    }

    /// <summary>A bomb may take a piece and leave its cover, and then the covered cell has to get a new piece.</summary>
    [Fact]
    public void No_covered_cell_starves()
    {
        foreach (var cover in Enum.GetValues<ObstacleType>().Where(static type => type != ObstacleType.None))
        {
            using var stage = Boards.Stage();
            var grid = Settle(stage, "r / _Z", out _, $"Z {cover}");
            Assert.True(grid[0, 0] is { HasElement: true, HasObstacle: true }, $"{cover}");
        }
    }

    static GridModel Settle(RunningStage stage, string board, out int frames, string legend = Legend, Vector2? flow = null)
    {
        var engine = Engine.Instance;
        engine.grid = Boards.Of(board, legend);
        if (flow is { } way)
        {
            foreach (var cell in engine.grid.AllCells())
                cell.direction = way;
            engine.grid.ResetStreams(engine.grid.range);
        }
        engine.isStable = false;
        for (frames = 0; engine.isRoundRunning && frames < 500; frames++)
            stage.Step(1 / 60f);
        return engine.grid;
    }
}
