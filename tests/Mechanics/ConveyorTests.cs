namespace Tolmira.Tests;

public class ConveyorTests
{
    /// <summary>The digits make a ring that runs clockwise in the lowest two rows.</summary>
    const string Legend = "1 conveyor Left Up; 2 conveyor Up Right; 3 conveyor Right Down; 4 conveyor Down Left; " +
        "p conveyor Right Right teleInId 1; q conveyor Right Right teleOutId 1; x conveyor Up Up teleInId 2 teleOutId 1; " +
        "S Stone hp 2; % Pretzel hp 2; T Tiles hp 1; h Honey; d rug Blue; L Lock Red; N MiceBox hp 2, Mice; i IceBlock hp 1";

    const string Match = "S S r r b / S S g y r / S S S S S / ";

    [Theory]
    [InlineData("pieces, and what covers them", "y2 g%3 S S S / b1 r4 S S S", "b y S S S / r g% S S S")]
    [InlineData("tiles ride along, honey stays", "yT2 g3 S S S / bh1 r4 S S S", "b yT S S S / rh g S S S")]
    [InlineData("tiles wait before the honey, and those behind them too", "y2 gT3 S S S / bh1 rT4 S S S", "b yT S S S / rh gT S S S")]
    [InlineData("a lock holds its belt", "y2 L3 S S S / b1 r4 S S S", "y L S S S / b r S S S")]
    public void A_belt_carries_on_what_lies_on_it_after_a_swap(string what, string belt, string after)
    {
        using var board = Play(Match + belt);
        var drawn = string.Join('\n', Boards.Text(board.Model, Legend).Split('\n')[^2..]);
        Assert.True(Boards.Tidy(after) == drawn, $"{what}:\n{drawn}");
        Assert.Equal("", board.Differences());
    }

    [Fact]
    public void Rugs_and_hidden_mice_ride_along_and_the_rug_dyes_where_it_comes_to_lie()
    {
        using var board = Play(Match + "yd2 N3 S S S / g1 r4 S S S");
        Assert.True(board.Cell(1, 1) is { dyeRug: { } rug, element.color: ElementColor.Blue } && rug.pos == new GridPosition(1, 1));
        Assert.True(board.Cell(0, 1) is { HasMice: true, element.isMiceHolder: true });
        var mouse = board.Model.collections[0];
        Assert.Equal(new GridPosition(0, 1), mouse.pos);
        Assert.Same(mouse, board.Grid.GetCollection(mouse)!.model);
        Assert.Equal("", board.Differences());
    }

    [Fact]
    public void Teleports_show_a_piece_leaving_and_arriving_and_leave_no_copy()
    {
        using var board = new ShownBoard(Match + "yp S S S gz".Replace("z", "x2"),
            Legend + "; x2 conveyor Right Right teleInId 2 teleOutId 1; p conveyor Right Right teleInId 1 teleOutId 2");
        board.ShowEffects();
        board.Swap(3, 4, 2, 4);
        var most = 0;
        for (var frames = 0; frames < 600 && !board.Play.IsOperatable(true); frames++)
        {
            board.Wait(1 / 60f);
            most = Math.Max(most, board.Grid.GetHolder(GridHolderType.Elements).Count(static it => it.Name.StartsWith("Fake_")));
        }
        Assert.Equal(2, most);
        Assert.Equal((ElementColor.Green, ElementColor.Yellow), (board.Cell(0, 0).element!.color, board.Cell(0, 4).element!.color));
        Assert.Equal("", board.Differences());
    }

    static ShownBoard Play(string drawn)
    {
        var board = new ShownBoard(drawn, Legend);
        board.ShowEffects();
        var top = board.Model.rowSpan - 1;
        board.Swap(top, 4, top - 1, 4);
        board.Settle();
        board.Wait(1);
        return board;
    }
}
