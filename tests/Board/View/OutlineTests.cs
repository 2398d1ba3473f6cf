namespace Tolmira.Tests;

public class OutlineTests
{
    [Theory]
    [InlineData("1 1", "2 1 8 4")]                          // from the lower left: two points a row
    [InlineData("0 0/1 0/2 0/3 0", "2 1 10 5 17 16 10 5 8 4")]
    [InlineData("1 1/2 2", "2 1 8 6 1 8 4")]
    [InlineData("1 1/1 2/2 1/2 2", "2 3 1 10 15 5 8 12 4")]
    public void A_line_runs_round_any_cells(string cells, string edges)
    {
        using var board = new ShownBoard("r b r b / b r b r / r b r b / b r b r", "");
        var outline = SteadyElementBorderFactory.Create("Outline", "board/lesson-outline", null);
        outline.Draw((row, col) => cells.Split('/').Contains($"{row} {col}"));
        Assert.Equal(edges, string.Join(' ', outline.Object.Select(static piece => piece.Name["Edge ".Length..])));
    }
}
