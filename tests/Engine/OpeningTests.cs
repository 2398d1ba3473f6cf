namespace Tolmira.Tests;

public class OpeningTests
{
    static readonly Dictionary<ElementColor, int> FourColors = new()
    {
        [ElementColor.Red] = 1, [ElementColor.Blue] = 1, [ElementColor.Green] = 1, [ElementColor.Yellow] = 2,
    };

    [Theory]
    [InlineData("* * * * * * * / * * * * * * * / * * * * * * * / * * * * * * * / * * * * * * * / * * * * * * *")]
    [InlineData("* * r b * / * * b r * / r b * * * / * . . . * / * * * * *")]
    [InlineData("* * * . * * * / * * * . * * * / * * * . * * * / * * * * * * *")]
    public void A_board_opens_without_a_match_but_with_a_move(string board)
    {
        for (var seed = 1; seed <= 50; seed++)
        {
            using var stage = Boards.Stage(seed);
            var grid = Open(board);

            Assert.Null(new Matcher().GetCollapseMatchInfos(grid, grid.activeRange));
            Assert.True(Engine.Instance.CheckSwappable(), Boards.Text(grid));
            Assert.DoesNotContain("*", Boards.Text(grid));
            Assert.All(Cells(grid), cell => Assert.Contains(cell.element!.color, FourColors.Keys));
        }
    }

    [Fact]
    public void Given_colours_stay_and_a_colour_group_shares_one()
    {
        using var stage = Boards.Stage();
        var grid = Open("1 * 1 r / * 2 * * / 1 * 2 b / * * * *", "1 Jelly subType 1 colorGroupId 1; 2 Jelly subType 1 colorGroupId 2");

        var first = grid[3, 0]!.element!.color;
        var second = grid[2, 1]!.element!.color;
        Assert.Equal([first, first], [grid[3, 2]!.element!.color, grid[1, 0]!.element!.color]);
        Assert.Equal(second, grid[1, 2]!.element!.color);
        Assert.NotEqual(first, second);
        Assert.Equal((ElementColor.Red, ElementColor.Blue), (grid[3, 3]!.element!.color, grid[1, 3]!.element!.color));
    }

    [Fact]
    public void A_cell_without_any_colour_left_takes_one_of_the_level()
    {
        using var stage = new RunningStage(new() { Seed = 1 });
        // Every colour of the level would complete a line in the middle.
        var grid = Open("b . r . g / b . r . g / b b * y y / . . r . . / . . r . .", "",
            new() { [ElementColor.Red] = 1, [ElementColor.Blue] = 1, [ElementColor.Yellow] = 1 });
        Assert.Contains(grid[2, 2]!.element!.color, new[] { ElementColor.Red, ElementColor.Blue, ElementColor.Yellow });
    }

    [Fact]
    public void Where_a_level_gives_no_colour_any_weight_the_common_ones_serve()
    {
        using var stage = Boards.Stage();
        Assert.DoesNotContain("*", Boards.Text(Open("* 1 * / * * 1", "1 Jelly subType 1 colorGroupId 1", new() { [ElementColor.Red] = 0 })));
    }

    [Fact]
    public void A_colour_that_was_banned_can_be_allowed_again()
    {
        var node = new SimpleGraph.Node(new(0, 0), [0, 5, 5], ElementColor.None, banMagicColor: false, canSwap: true, canMatch: true, colorId: -1);
        node.BanColor(ElementColor.Red);
        Assert.Equal((false, 1), (node.CanFormColor(ElementColor.Red), node.Priority));
        node.ReverseColor(ElementColor.Red);
        Assert.Equal((true, 2), (node.CanFormColor(ElementColor.Red), node.Priority));
    }

    [Theory]
    [InlineData("""{"red": 3, "Blue": 0}""", """[{"color":1,"weight":3}]""")]
    [InlineData("""[{"color": 2, "weight": 5}, {"color": 4, "weight": 1}]""", """[{"color":2,"weight":5},{"color":4,"weight":1}]""")]
    public void Opening_weights_are_read_in_both_forms_and_written_as_a_list(string json, string written) =>
        Assert.Equal(written, new InitUnmatchConfig(TolmiraJSON.Deserialize(json, false)).GetJsonData().ToString());

    static GridModel Open(string board, string legend = "", Dictionary<ElementColor, int>? weights = null)
    {
        var level = Boards.Level(board, legend);
        level.confUnmatchColors = weights ?? FourColors;
        new SceneObject("Level").Add(new LevelController { level = level });
        return level.currentGrid;
    }

    static IEnumerable<CellModel> Cells(GridModel grid) => grid.cells.SelectMany(row => row).OfType<CellModel>();
}
