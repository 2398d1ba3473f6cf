namespace Tolmira.Tests;

public class DyeRugTests
{
    const string Legend = "S Stone hp 2; d rug Blue; i IceBlock hp 1; m Mushroom";

    [Fact]
    public void Rugs_dye_the_pieces_that_stand_free_on_them_after_a_swap()
    {
        using var board = new ShownBoard("S S r r b / S S g y r / S S S S S / gd md yid S -d", Legend);
        board.ShowEffects();
        board.Swap(3, 4, 2, 4);
        board.Settle();
        board.Wait(1);
        Assert.Equal(
            (ElementColor.Blue, ElementColor.MushroomColor, ElementColor.Yellow),
            (board.Cell(0, 0).element!.color, board.Cell(0, 1).element!.color, board.Cell(0, 2).element!.color));
        Assert.Equal("", board.Differences());
    }

    [Fact]
    public void A_rug_shows_the_colour_that_it_is_given()
    {
        using var board = new ShownBoard("gd S", Legend);
        var rug = board.Grid.GetDyeRugView(board.Cell(0, 0).dyeRug)!;
        Assert.Equal("DyeRug_2", rug.anim!.Skin);
        rug.model = new(ElementColor.Red);
        Assert.Equal("DyeRug_1", rug.anim.Skin);
    }
}
