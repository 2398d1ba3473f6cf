namespace Tolmira.Tests;

public class UmbrellaTests
{
    [Fact]
    public void An_umbrella_collects_its_colours_and_clears_the_board_in_rings()
    {
        using var board = new ShownBoard("g y g y g y g / y g y g y g y / g y g y g y g / S S g y g y g / U S y g y g y", "U Umbrella subType 9; S Stone",
            targets: new TargetConfig(ItemType.Element, (int)ElementType.Umbrella, 1, ElementColor.None));
        board.ShowEffects();
        var umbrella = board.Cell(0, 0).element!;
        Assert.Equal(4, umbrella.hp);
        Bring(ElementColor.Red, 3);
        board.Wait(1.5f);
        Assert.Equal([ElementColor.Red], umbrella.umbrellaColorsGot);
        Bring(ElementColor.Red, 3);                 // the umbrella has red already
        Bring(ElementColor.Blue, 2);
        Bring(ElementColor.Green, 1);
        Bring(ElementColor.Yellow, 0);
        Assert.True(umbrella.isDead);
        board.Wait(1.9f);
        Assert.Equal(31, Pieces());
        board.Wait(0.15f);
        Assert.Equal(31 - 5, Pieces());
        board.Wait(4);
        Assert.Equal((0, 1), (Pieces(), board.Play.level.targets[0].numElim));
        Assert.Equal("", board.Differences());

        int Pieces() => board.Model.ActiveCells().Count(static cell => cell.element is { isJelly: true });

        void Bring(ElementColor color, int left)
        {
            Engine.Instance.Hit(board.Cell(0, 1), ElimSource.Side, side: new SideElimData(color, board.Cell(0, 2).pos));
            Engine.Instance.Run();
            board.Wait(0.1f);
            Assert.Equal(left, umbrella.hp);
        }
    }

    [Theory]
    [InlineData("p", "still")]
    [InlineData("-", "affected")]
    public void A_blast_shakes_an_umbrella_and_a_match_in_a_colour_that_it_does_not_want_leaves_it_alone(string middle, string motion)
    {
        using var board = new ShownBoard($"g {middle} g y / p g p g / S S g y / U S y g", "U Umbrella subType 9; S Stone");
        var umbrella = board.Piece(0, 0);
        board.Swap(3, 1, 2, 1);
        board.Wait(0.3f);
        Assert.Equal(motion, ShownBoard.Plays(umbrella));
    }
}
