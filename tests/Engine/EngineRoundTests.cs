namespace Tolmira.Tests;

/// <summary>Whole rounds on small boards without generators: what is left when everything has come to rest.</summary>
public class EngineRoundTests
{
    private const float Frame = 1 / 60f;

    [Theory]
    [InlineData("a match goes and the piece above falls",
        "y g y / r r b / b g r", 0, 2, 1, 2,
        "_ _ _ / y g y / b g b")]
    [InlineData("a column of four leaves a bomb that clears rows",
        "r g / r y / b r / r y", 1, 0, 1, 1,
        "_ g / _ y / _ b / - y")]
    [InlineData("a line bomb with any piece clears its row",
        "y g y g / r b r b / g - g y / y b y b", 1, 1, 2, 1,
        "_ _ _ _ / y g y g / g b g y / y b y b")]
    [InlineData("a square bomb clears a plus",
        "y g y g / r b r b / g # g y / y b y b", 1, 1, 1, 2,
        "y g _ g / r _ _ _ / g b y y / y g _ b")]
    public void Swaps(string what, string board, int row, int col, int otherRow, int otherCol, string after)
    {
        using RunningStage stage = Boards.Stage();
        GridModel grid = Boards.Of(board);
        Engine engine = Engine.Instance;
        engine.grid = grid;
        SwapablePair? pair = engine.TrySwapping(grid.GetCellAt(row, col)!, grid.GetCellAt(otherRow, otherCol)!);
        Assert.True(pair is not null, what);
        engine.DoSwapping(pair);
        for (int frames = 0; engine.isRoundRunning && frames < 2000; frames++)
            stage.Step(Frame);
        Assert.True(engine.isRoundEnded, what);
        Assert.Equal(Boards.Tidy(after), Boards.Text(grid));
    }
}
