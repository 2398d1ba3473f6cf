namespace Tolmira.Tests;

public class CurtainTests
{
    const string Legend = "S Stone hp 2; o curtain open; c curtain closed";

    [Fact]
    public void All_curtains_switch_after_a_swap_and_a_closed_one_keeps_its_pieces()
    {
        using var board = new ShownBoard("S S S r r b / S S S g y r / S g b S b g / S y g S g y / Sc g b So b g", Legend);
        board.ShowEffects();
        Assert.Equal((false, true), (board.Cell(1, 1).swapable, board.Cell(1, 4).swapable));
        board.Swap(4, 5, 3, 5);
        board.Settle();
        Assert.Equal((true, false), (board.Cell(1, 1).swapable, board.Cell(1, 4).swapable));
        Assert.Equal((true, false), (board.Cell(1, 1).CanUseProp(PropsType.Spoon), board.Cell(1, 4).CanUseProp(PropsType.Spoon)));
        board.Wait(2);
        Assert.Equal(("still_2", "still_1"), (Shown(board, 0), Shown(board, 3)));
    }

    [Fact]
    public void Behind_a_closed_curtain_nobody_can_swap_even_after_a_shuffle()
    {
        using var board = new ShownBoard("r r b r b / b r g g y / gc y r p n", Legend);
        Engine.Instance.Run();
        board.Settle();
        Assert.Equal((1, false), (board.Play.levelLog.shuffleCount, board.Cell(1, 1).swapable));
    }

    /// <summary>At full strength the light would turn the cloth white, which an open curtain has, too.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("c", true)]
    [InlineData("o", true)]
    public void The_light_of_a_shuffle_is_soft_on_curtains(string mark, bool isSoft)
    {
        using var board = new ShownBoard($"S S S / S S S / S{mark} S S", Legend);
        board.ShowEffects();
        new ShuffleCmd([]).Start();
        board.Wait(0.5f);
        var light = EffectController.Current!.gridEffectsHolder.Child(1)!.GetBelow<Figure>()!;
        Assert.Equal(isSoft, light.Tint.A < 1);
    }

    /// <summary>Behind the middle of an open curtain there is no cloth that could move.</summary>
    [Theory]
    [InlineData("c", 1, "shank_1")]
    [InlineData("o", 1, "still_2")]
    [InlineData("o", 2, "shank_2")]
    public void A_hit_behind_a_curtain_moves_its_cloth(string mark, int col, string motion)
    {
        using var board = new ShownBoard($"S S S / S S S / S{mark} S S", Legend);
        board.Wait(1);
        board.Grid.ShakeCurtain(board.Cell(1, col));
        Assert.Equal(motion, Shown(board, 0));
    }

    static string? Shown(ShownBoard board, int col) => ShownBoard.Plays(board.Grid.GetCurtain(board.Cell(0, col).Curtain)!);
}
