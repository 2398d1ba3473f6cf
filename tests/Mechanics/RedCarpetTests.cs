namespace Tolmira.Tests;

public class RedCarpetTests
{
    const string Legend = "R RedCarpetRolls; c RedCarpet; S Stone hp 2; % Pretzel hp 2; N BubbleNozzle; T Tiles hp 1; d rug Blue";

    [Theory]
    [InlineData("both ways to the edges, under whatever stands there", "r S b% R g y", "rc Sc b%c _c gc yc")]
    [InlineData("stopped by a hole, and by what is fixed to the floor", "r . b R g N y", "r . bc _c gc N y")]
    [InlineData("stopped by another floor", "r bT R gd y", "r bT _c g y")]
    [InlineData("over carpet that lies there", "r bc R gc y", "rc bc _c gc yc")]
    [InlineData("nowhere but beneath itself", "N R N", "N _c N")]
    public void A_struck_roll_unrolls_along_its_row(string what, string drawn, string after)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views, new TargetConfig(ItemType.Addition, (int)AdditionType.RedCarpet, 99, ElementColor.None));
            board.Blast(0, board.Model.ActiveCells().First(static cell => cell.element is { type: ElementType.RedCarpetRolls }).col);
            board.Wait(2);
            Assert.True(after == Boards.Text(board.Model, Legend), $"{what}:\n{Boards.Text(board.Model, Legend)}");
            Assert.Equal("", board.Differences);
        }
    }

    [Fact]
    public void Carpet_leaves_with_the_piece_on_it_and_counts()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("rc bc gc", Legend, views,
                new TargetConfig(ItemType.Addition, (int)AdditionType.RedCarpet, 3, ElementColor.None));
            board.Blast(0, 0);
            board.Blast(0, 2);
            board.Wait(3);
            Assert.Equal("_ bc _", Boards.Text(board.Model, Legend));
            Assert.Equal(2, LevelController.Current!.level.targets[0].numElim);
            Assert.Equal("", board.Differences);
        }
    }
}
