namespace Tolmira.Tests;

public class ButtonTests
{
    const string Legend = "A Button hp 1 subType 1; B Button hp 3 subType 1; C Button hp 2 subType 2; D Button hp 2 subType 1, Pretzel";

    [Fact]
    public void A_button_that_comes_off_takes_the_others_on_its_thread_along()
    {
        using var board = new ShownBoard("g y B y / B g y D / A B C g", Legend, targets: new TargetConfig(ItemType.Element, (int)ElementType.Button, 9, ElementColor.None));
        Assert.Equal(3, board.Grid.buttonLines.Count);
        var (near, far) = (board.Cell(0, 1).element!, board.Cell(2, 2).element!);
        Engine.Instance.Hit(board.Cell(0, 0), ElimSource.Bomb);
        Engine.Instance.Hit(board.Cell(0, 1), ElimSource.Bomb);      // reserved by the first button: the hit passes it by
        Engine.Instance.Run();
        Assert.Equal((3, 3), (near.hp, far.hp));
        board.Wait(0.25f);
        Assert.Equal((true, false), (near.isDead, far.isDead));
        board.Wait(3);
        Assert.True(far.isDead);
        Assert.Equal(4, board.Play.level.targets[0].numElim);
        Assert.Equal(2, board.Model.ActiveCells().Count(static cell => cell.element is { isButton: true }));
        Assert.Empty(board.Grid.buttonLines);
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData("g g B / g B g / A g g")]
    [InlineData("B g g / g C g / A g g")]
    public void Buttons_that_stand_apart_are_seen_to_be_on_one_thread(string drawn)
    {
        using var board = new ShownBoard(drawn, Legend);
        Assert.Equal(drawn.Count(static mark => mark == 'B'), board.Grid.buttonLines.Count);
        Engine.Instance.Hit(board.Cell(0, 0), ElimSource.Bomb);
        Engine.Instance.Run();
        board.Wait(3);
        Assert.Empty(board.Grid.buttonLines);
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void A_carpet_leaves_the_thread_alone_on_the_side_from_which_it_comes(bool toLeft, int col)
    {
        using var board = new ShownBoard("g B g / B B B / g B g", Legend);
        board.Piece(1, 1).ShowJump(toLeft, 1);
        var still = Assert.Single(board.Grid.buttonLines, static thread => thread.Value.Current() is null).Key;
        Assert.Contains(new GridPosition(1, col), new[] { still.Item1, still.Item2 });
    }
}
