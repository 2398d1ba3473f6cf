using System.Numerics;

namespace Tolmira.Tests;

public class GridTests
{
    [Theory]
    [InlineData("a match, and what falls after it", "v v v v / r r b r / g y g y / b r b g", "2,2 2,3")]
    [InlineData("a line bomb", "v v v v / y g y g / r b r b / g - g y / y b y b", "1,1 2,1")]
    [InlineData("a square and a line bomb", "v v v v v / y g y g y / r b r b r / g # - y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a cross and a square bomb", "v v v v v / y g y g y / r b r b r / g + # y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a colour bomb and a line bomb", "v v v v v / y g y g y / r b r b r / g @ - y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("two colour bombs", "v v v v v / y g y g y / r b r b r / g @ @ y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a colour bomb and a piece", "v v v v v / y g y g y / r b r b r / g @ g y g / y b y b y / g y g y g", "2,1 2,2")]
    public void The_board_shows_what_its_model_holds(string what, string drawn, string swaps)
    {
        using var board = new ShownBoard(drawn);
        Assert.Equal("", board.Differences());
        foreach (var pair in swaps.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray()).Chunk(2))
        {
            board.Swap(pair[0][0], pair[0][1], pair[1][0], pair[1][1]);
            board.Settle();
            board.Wait(2);
            Assert.True(board.Differences() == "", $"{what}: {board.Differences()}");
        }
        Assert.True(board.Play.level.moves < 20, "nothing was played");
    }

    [Fact]
    public void It_still_does_after_a_whole_game()
    {
        using var board = new ShownBoard("""
            v v v v v v v v v
            r g b y g r g b y
            b r g b y b r~ g r
            y # r g r g~~ y b g
            g y% b W y W g% y b
            r~ g y C W C r b~ r
            y - r g b y + g y
            b r] g y r g y r= b
            """, "C CupCake; W Waffle hp 3; % Pretzel hp 2");
        for (var move = 0; move < 15 && board.PlayAny(); move++)
        {
            board.Settle();
            board.Wait(2);
            Assert.True(board.Differences() == "", $"after move {move + 1}: {board.Differences()}");
        }
        Assert.True(board.Play.level.moves < 10, $"only {20 - board.Play.level.moves} moves were played");
    }
}
