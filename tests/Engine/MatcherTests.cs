namespace Tolmira.Tests;

public class MatcherTests
{
    // The first row drawn is the top one; cells are named row, column from the lower left.
    [Theory]
    // lines
    [InlineData("r r r b", 0, 1, "0,0 0,1 0,2", "")]
    [InlineData("r r b r", 0, 0, null, null)]
    [InlineData("r / r / r", 1, 0, "0,0 1,0 2,0", "")]
    [InlineData("r b / b r", 0, 0, null, null)]                                                 // neighbours across a corner
    [InlineData("r r r r", 0, 2, "0,0 0,1 0,2 0,3", "Vertical at 0,2")]
    [InlineData("r / r / r / r", 2, 0, "0,0 1,0 2,0 3,0", "Horizontal at 2,0")]
    [InlineData("r r r r r", 0, 2, "0,0 0,1 0,2 0,3 0,4", "Color at 0,2")]
    [InlineData("r r r r r r r", 0, 3, "0,1 0,2 0,3 0,4 0,5", "Color at 0,3")]                  // the five around the middle
    // squares
    [InlineData("r r / r r", 0, 0, "0,0 0,1 1,0 1,1", "Square at 0,0")]
    [InlineData("r r b / r r r", 0, 2, "0,0 0,1 0,2", "")]                                      // the square does not reach the cell
    [InlineData("r r b / r r r", 0, 0, "0,0 0,1 0,2 1,0 1,1", "Square at 0,0")]
    [InlineData("r r r / r r r", 0, 0, "0,0 0,1 0,2 1,0 1,1 1,2", "Square at 0,0")]             // the sixth joins
    [InlineData("r r r / r r r", 0, 1, null, null)]                                             // two squares at once form nothing
    // crossing lines
    [InlineData("r b b / r b b / r r r", 0, 0, "0,0 0,1 0,2 1,0 2,0", "Cross at 0,0")]
    [InlineData("b r b / r r r / b r b", 1, 1, "0,1 1,0 1,1 1,2 2,1", "Cross at 1,1")]
    [InlineData("b b r b b / b b r b b / r r r r r", 0, 2, "0,0 0,1 0,2 0,3 0,4", "Color at 0,2")]  // a line of five leaves the crossing line out
    public void A_cell_matches_with_the_shapes_through_it(string board, int row, int col, string? cells, string? special)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(board);

        var match = new Matcher().GetMatchAt(grid, grid[row, col], new(row, col));

        Assert.Equal(cells, match is null ? null : Places(match));
        Assert.Equal(special, match is null ? null : Special(match));
    }

    [Fact]
    public void Squares_match_only_where_the_rules_say_so()
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of("r r b / r r r");
        GameConfig.MATCH_FOURSQUARE = false;
        Assert.Equal("0,0 0,1 0,2", Places(new Matcher().GetMatchAt(grid, grid[0, 0], new(0, 0))!));
        Assert.Null(new Matcher().GetMatchAt(grid, grid[1, 0], new(1, 0)));
    }

    [Theory]
    [InlineData("rP r r r", 0, 0, "Vertical at 0,3")]       // the wished cell is covered, so the piece lands on the last one that can take it
    [InlineData("rP rP rP rP", 0, 0, "")]
    public void A_special_piece_lands_where_it_can(string board, int row, int col, string special)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(board, "P Pretzel");
        Assert.Equal(special, Special(new Matcher().GetMatchAt(grid, grid[row, col], new(row, col))!));
    }

    [Theory]
    [InlineData("r b / b r", "")]
    [InlineData("r r r / b g b", "1,0 1,1 1,2")]
    [InlineData("b b r b / b b r b / r r r r", "0,0 0,1 0,2 0,3 1,2 2,2 Cross at 0,2|1,0 1,1 2,0 2,1 Square at 1,0")]     // the crossing comes first
    [InlineData("r r r / r r r", "0,0 0,1 0,2 1,0 1,1 1,2 Square")]                             // found from a corner
    [InlineData("r / r / r / r", "0,0 1,0 2,0 3,0 Horizontal at 0,0")]                          // lands as low as it can
    [InlineData("r r r b b b", "0,0 0,1 0,2|0,3 0,4 0,5")]
    public void After_a_fall_all_matches_are_found_and_share_no_cell(string board, string expected)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(board);

        var matches = new Matcher().GetCollapseMatchInfos(grid, grid.activeRange) ?? [];

        Assert.Equal(expected.Split('|', StringSplitOptions.RemoveEmptyEntries).Length, matches.Count);
        var found = string.Join('|', matches.Select(match => $"{Places(match)} {Special(match)}".Trim()).Order(StringComparer.Ordinal));
        Assert.StartsWith(expected, found);
    }

    [Fact]
    public void A_row_that_fell_lands_its_special_piece_anywhere_but_at_the_right_end()
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of("r r r r");
        var columns = Enumerable.Range(0, 100).Select(_ => new Matcher().GetCollapseMatchInfos(grid, grid.activeRange)![0].complexFixedCell!.col);
        Assert.Equal([0, 1, 2], columns.Distinct().Order());
    }

    static string Places(MatchInfo match) =>
        string.Join(' ', match.matchCells.OrderBy(cell => cell.row).ThenBy(cell => cell.col).Select(cell => $"{cell.row},{cell.col}"));

    static string Special(MatchInfo match) => match.complex is not { } special ? ""
        : $"{(BombType)special.subType} at {match.complexFixedCell!.row},{match.complexFixedCell.col}";
}
