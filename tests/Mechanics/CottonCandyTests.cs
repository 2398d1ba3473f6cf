namespace Tolmira.Tests;

public class CottonCandyTests
{
    const string Legend = "Q CottonCandy; E CottonCandyCreator; S Stone hp 2; % Pretzel hp 2";

    /// <summary>Cotton candy grows only after a swap that takes none of it, so the match is made above, where it touches no cotton.</summary>
    [Theory]
    [InlineData("from one cell", "Q b S S S", 2)]
    [InlineData("from two cells that meet on a corner", "S Q S S S / Q b S S S", 3)]
    [InlineData("from opposite sides", "Q b Q S S", 3)]
    [InlineData("into a gap", "Q b Q S S / S Q S S S", 4)]
    [InlineData("a special piece is lost without going off", "Q # S S S", 2)]
    [InlineData("nothing free beside it", "Q b% S E b", 1)]
    [InlineData("from its maker", "E b S S S", 1)]
    public void Cotton_candy_grows_after_a_swap(string what, string drawn, int after)
    {
        using var board = new ShownBoard("S S r r b / S S g y r / S S S S S / " + drawn, Legend, targets:
            [new(ItemType.Element, (int)ElementType.CottonCandy, 0, ElementColor.None), new(ItemType.Element, (int)ElementType.Jelly, 99, ElementColor.Red)]);
        board.ShowEffects();
        var top = board.Model.rowSpan - 1;
        board.Swap(top, 4, top - 1, 4);
        board.Settle();
        board.Wait(1);
        var cotton = board.Model.ActiveCells().Count(static cell => cell.element is { isCottonCandy: true });
        Assert.True(after == cotton, $"{what}: {Boards.Text(board.Model, Legend)}");
        Assert.Equal(after, board.Play.level.targets[0].numReq);
        Assert.Equal("", board.Differences());
        // Only the foam on the corners is left of the growth.
        var corners = from row in Enumerable.Range(0, 7) from col in Enumerable.Range(0, 7) select new GridPosition(row, col);
        corners = [.. corners.Where(corner => board.Model.cornerModel!.GetItemID(corner) != 0)];
        Assert.Equal(corners.Count(), board.Grid.GetHolder(GridHolderType.Foams).ChildCount);
        Assert.All(corners, corner =>
            Assert.Equal(new(corner.col - 0.5f, corner.row - 0.5f, 0), board.Grid.cornerItemGrid!.GetCornerView(corner)!.LocalPosition));
    }
}
