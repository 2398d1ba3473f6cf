namespace Tolmira.Tests;

/// <summary>Whole rounds on small boards without generators: what is left when everything has come to rest.</summary>
public class EngineRoundTests
{
    const string Legend = "C CupCake; % Pretzel hp 2; & Pretzel hp 1; m Jelly MagicMirror";

    [Theory]
    [InlineData("a match goes, and what stood above it falls",
        "y g y / r r b / b g r", "0,2 1,2", "_ _ _ / y g y / b g b")]
    [InlineData("a column of four leaves a bomb for rows; a piece slides into the empty column",
        "r g / r y / b r / r y", "1,0 1,1", "_ _ / _ y / g b / - y")]
    [InlineData("a line bomb clears its row after a swap with any piece",
        "y g y g / r b r b / g - g y / y b y b", "1,1 2,1", "_ _ _ _ / y g y g / g b g y / y b y b")]
    [InlineData("a square bomb clears a plus",
        "y g y g / r b r b / g # g y / y b y b", "1,1 1,2", "_ _ _ _ / r y _ g / g b g b / y b y b")]
    [InlineData("a square and a line bomb make a cross",
        "y g y g y / r b r b r / g # - y g / y b y b y / g y g y g", "2,1 2,2", "_ _ _ _ _ / y _ _ _ y / r g _ b r / y b g b y / g y b y g")]
    [InlineData("a cross and a line bomb clear three rows and three columns",
        "y g y g y / r b r b r / g + - y g / y b y b y / g y g y g", "2,1 2,2", "_ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _ / g y _ y g")]
    [InlineData("two colour bombs clear the board",
        "y g y g y / r b r b r / g @ @ y g / y b y b y / g y g y g", "2,1 2,2", "_ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _")]
    [InlineData("a colour bomb takes a colour; the five that come together then leave another one",
        "y g y g y / r b r b r / g @ g y g / y b y b y / g y g y g", "2,1 2,2", "_ _ _ _ _ / _ _ _ _ _ / y _ _ _ _ / r b _ b _ / @ b r b r")]
    [InlineData("five mirrors in a row clear the board as two colour bombs do",
        "y g m g y / m m r m m / g y b y g / y b y b y", "3,2 2,2", "_ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _ / _ _ _ _ _")]
    [InlineData("cupcakes beside a match go with it, others stay",
        "y g C g y / r C r C r / g r b r g / y C r C y / g y C y g", "2,2 1,2", "_ _ _ _ _ / r _ C _ r / g y r y g / y g b g y / g y C y g")]
    [InlineData("an obstacle takes the hit of a match for its piece",
        "g y b / r% r% b / y g r", "0,2 1,2", "g y _ / r& r& b / y g b")]
    public void What_a_swap_leaves(string what, string board, string cells, string after)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(board, Legend);
        var engine = Engine.Instance;
        engine.grid = grid;
        int[][] pair = [.. cells.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray())];
        var swap = engine.TrySwapping(grid.GetCellAt(pair[0][0], pair[0][1])!, grid.GetCellAt(pair[1][0], pair[1][1])!);
        Assert.True(swap is not null, what);

        engine.DoSwapping(swap);
        Settle(stage, engine);

        Assert.True(engine.state == EngineState.RoundEnded, what);
        Assert.Equal(Boards.Tidy(after), Boards.Text(grid, Legend));
    }

    /// <summary>The hammer strikes once a frame until the piece is gone.</summary>
    [Fact]
    public void A_candelabra_fires_once_however_fast_it_is_hit()
    {
        using var stage = Boards.Stage();
        var engine = Engine.Instance;
        engine.grid = Boards.Of("L r b g y r b g y", "L FireWork hp 2");
        engine.UseProps(PropsType.Spoon, engine.grid[0, 0]!);
        Settle(stage, engine);

        Assert.Equal(1 + 3, engine.grid.AllCells().Count(static cell => cell.isEmpty));
    }

    [Theory]
    [InlineData(1, 5)]
    [InlineData(2, 21)]
    public void An_area_blast_reaches_as_far_as_its_power_but_for_the_corners(int power, int cleared)
    {
        using var stage = Boards.Stage();
        var engine = Engine.Instance;
        engine.grid = Boards.Of(string.Join('/', Enumerable.Repeat("W W W W W W W", 7)), "W Waffle");
        engine.isStable = false;
        engine.TriggerSquareExplode(engine.grid[3, 3]!, power);
        Settle(stage, engine);
        Assert.Equal(cleared, engine.grid.AllCells().Count(static cell => cell.isEmpty));
    }

    [Fact]
    public void A_piece_goes_back_when_its_time_has_come()
    {
        using var board = new ShownBoard("_ / r");
        Engine.Instance.isStable = false;
        Engine.Instance.ReverseMove(board.Cell(0, 0), board.Cell(1, 0), 0.5f);
        foreach (var row in (int[])[0, 1])
        {
            board.Wait(0.4f);
            Assert.Equal((true, false), (board.Cell(row, 0).HasElement, board.Cell(1 - row, 0).HasElement));
        }
    }

    [Theory]
    [InlineData("wall Right hp 1", true)]
    [InlineData("wall Right", false)]
    public void A_hit_tells_whether_there_was_a_wall_to_break(string wall, bool breaks)
    {
        using var stage = Boards.Stage();
        var engine = Engine.Instance;
        engine.grid = Boards.Of("rW b", "W " + wall);

        Assert.Equal(breaks, engine.EliminateBorder(engine.grid.GetBorder(0, 0, Direction.Right)));
        Assert.Equal(breaks, engine.grid.GetBorder(0, 0, Direction.Right) is null);
        Assert.False(engine.EliminateBorder(engine.grid.GetBorder(0, 1, Direction.Right)));
    }

    static void Settle(RunningStage stage, Engine engine)
    {
        for (var frames = 0; engine.isRoundRunning && frames < 2000; frames++)
            stage.Step(1 / 60f);
    }
}
