namespace Tolmira.Tests;

public class BubbleTests
{
    const string Legend = "N BubbleNozzle; B Bubble; % Pretzel hp 2; S Stone hp 2; U CupCake";

    [Theory]
    [InlineData("three at most", "r S b S g / N S S S y", 3)]
    [InlineData("as many as there are pieces to wrap", "r% S bB S g / N S U S S", 1)]
    [InlineData("none", "r% S / N U", 0)]
    [InlineData("two nozzles never blow at the same piece", "r S b S g / N S y S N", 4)]
    public void Full_nozzles_wrap_pieces_into_bubbles(string what, string drawn, int fresh)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views);
            var before = Bubbles(board);
            var nozzles = board.SetOff(ElementType.BubbleNozzle);
            Assert.True(fresh == Bubbles(board) - before, $"{what}: {Bubbles(board) - before}");
            Assert.All(nozzles, static nozzle => Assert.Equal(3, nozzle.triggerCD));
            Assert.Equal("", board.Differences);
        }
    }

    /// <summary>After a swap bubbles at the top of the board burst, and one without a piece leaves its cell open for the next.</summary>
    [Fact]
    public void The_place_of_a_bubble_that_bursts_is_filled()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("vB vrB / S S", Legend, views);
            Engine.Instance.round.isSwapDoneThisRound = true;
            board.Run();
            Assert.All(board.Model.ActiveCells(), static cell => Assert.True(cell is { HasElement: true, HasBubble: false }, $"{cell.pos}"));
        }
    }

    [Theory]
    [InlineData("r b g / yN bM S", 9, 2)]
    [InlineData("r b g / yN bM S", 1, 1)]
    [InlineData("r b g / yN SM S", 2, 1)]           // stones are no pieces to wrap
    [InlineData("rB bB g / yN bM S", 2, 2)]         // bubbles at the top have burst by then
    public void Nozzles_on_the_edge_wrap_the_pieces_beside_them(string drawn, int wanted, int fresh)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, $"{Legend}; N nozzle Left; M nozzle Down; board.maxActiveBubbleNum {wanted}", views);
            Engine.Instance.round.isSwapDoneThisRound = true;
            board.Run();
            Assert.Equal(fresh, Bubbles(board));
            Assert.All(board.Model.ActiveCells(), static cell => Assert.False(cell.isWaitReceive));
            Assert.Equal("", board.Differences);
        }
    }

    [Theory]
    [InlineData("Up", 1, 0, 180)]
    [InlineData("Down", -1, 0, 0)]
    [InlineData("Left", 0, -1, 270)]
    [InlineData("Right", 0, 1, 90)]
    public void A_nozzle_on_the_edge_points_at_its_cell(string side, int row, int col, float turn)
    {
        using var board = new ShownBoard("rN", $"N nozzle {side}");
        Assert.Equal(turn, board.Grid.GetOutBubbleNozzle(row, col)!.Object.LocalAngles.Z, 0.01f);
        Assert.Null(board.Grid.GetOutBubbleNozzle(0, 0));
    }

    /// <summary>A piece nods when a bubble closes round it, and then goes on with what it did: special ones glow.</summary>
    [Theory]
    [InlineData("Jelly Red", false)]
    [InlineData("Fish Red", false)]
    [InlineData("Bomb Square", true)]
    [InlineData("Bomb Color", true)]
    [InlineData("MusicNote", true)]
    public void Every_piece_feels_its_bubble(string piece, bool goesOn)
    {
        using var board = new ShownBoard("r b g / XN b S", $"X {piece}; S Stone; N nozzle Left");
        Engine.Instance.SprayOutBubbles(1);
        Engine.Instance.Run();
        var view = board.Piece(0, 0);
        board.Wait(OutBubbleNozzle.Pops + 0.1f);
        Assert.Equal("bubble_encase", ShownBoard.Plays(view));
        board.Wait(1);
        Assert.Equal(goesOn ? "still" : "bubble_encase", ShownBoard.Plays(view));
    }

    static int Bubbles(TriggerBoard board) => board.Model.ActiveCells().Count(static cell => cell.HasBubble);
}
