namespace Tolmira.Tests;

public class FlyMobTests
{
    const string Legend = "M FlyMob Red; S Stone hp 2; board.maxActiveFlyMobNum 3";

    /// <summary>Seen or not, a moth eats a jelly of its colour and sits down there; one that waited beside the board joins in.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_swap_moths_fly_to_pieces_of_their_colour(bool views)
    {
        using var board = new TriggerBoard("M g y b r / S S S S S / b b r b g", Legend, views,
            new TargetConfig(ItemType.Element, (int)ElementType.FlyMob, 2, ElementColor.Red));
        Assert.Single(Engine.Instance.alternateFlyMobs);
        var moth = board.Model.GetCellAt(2, 0)!.element!;
        Engine.Instance.round.isSwapDoneThisRound = true;
        board.Run();
        board.Wait(1);
        Assert.Empty(Engine.Instance.alternateFlyMobs);
        Assert.Equal(2, Moths(board.Model));
        Assert.True(moth.position == new GridPosition(2, 4) || moth.position == new GridPosition(0, 2));
        Assert.Equal(0, LevelController.Current!.level.targets[0].numElim);
        Assert.Equal("", board.Differences);
    }

    [Fact]
    public void A_moth_that_waits_sits_on_the_first_twig()
    {
        using var board = new ShownBoard("M g y b / S S S S", Legend, targets: new TargetConfig(ItemType.Element, (int)ElementType.FlyMob, 2, ElementColor.Red));
        var twigs = board.Play.alternateFlyMobPlatform!;
        Assert.Equal([null, 1, 0, null], Enumerable.Range(-1, 4).Select(twig => twigs.GetMobByIndex(twig)?.ChildCount));
    }

    [Fact]
    public void Dust_hangs_in_the_air_after_a_flight()
    {
        using var board = new ShownBoard("M g y r", Legend);
        board.ShowEffects();
        var moth = (ElementFlyMob)board.Piece(0, 0);
        moth.Fly(board.Cell(0, 3));
        foreach (var (seconds, isSeen) in new[] { (0.1f, true), (FlyMobActionCmd.Flies, true), (0.5f, false) })
        {
            board.Wait(seconds);
            Assert.Equal(isSeen, moth.Object.GetBelow<Particles>().Exists);
        }
    }

    [Theory]
    [InlineData(0, 3, "u")]
    [InlineData(-1, 6, "u")]
    [InlineData(1, 3, "ru")]
    [InlineData(-2, 2, "ru")]
    [InlineData(3, 0, "m")]
    [InlineData(-6, 1, "m")]
    [InlineData(6, -1, "m")]
    [InlineData(0, -2, "d")]
    [InlineData(-3, -3, "rd")]
    public void A_moth_takes_the_path_for_its_heading(float x, float y, string heading) => Assert.Equal(heading, FlyMob.HeadingOf(new(x, y)));

    [Fact]
    public void A_dizzy_moth_comes_to_after_a_round()
    {
        using var board = new TriggerBoard("M g y b / S S S S", Legend, true);
        var moth = board.Model.GetCellAt(1, 0)!.element!;
        ShownBoard.ShowEffects(LevelController.Current!);
        board.Blast(1, 0);
        Assert.Equal(1, moth.hp);
        board.Wait(1);                      // it is seen above all others while it reels
        Assert.Same(LevelController.Current!.currGridView!.GetHolder(GridHolderType.Elements), LevelController.Current.currGridView.GetElement(moth)!.Object.Parent);
        foreach (var left in (int[])[1, 2])
        {
            Engine.Instance.round.isSwapDoneThisRound = true;
            board.Run();
            Assert.Equal(left, moth.hp);
        }
    }

    [Theory]
    [InlineData("M t s r", 3)]
    [InlineData("M t s g", 2)]
    [InlineData("M t b g", 1)]
    public void A_moth_likes_plain_pieces_best_and_tagged_ones_least(string row, int col)
    {
        using var board = new TriggerBoard(row + " / S S S S", Legend + "; s Bomb Dye Red; t MarkedJelly Red", false);
        var moth = board.Model.GetCellAt(1, 0)!.element!;
        Engine.Instance.round.isSwapDoneThisRound = true;
        board.Run();
        Assert.Equal(new(1, col), moth.position);
    }

    static int Moths(GridModel board) => board.ActiveCells().Count(static cell => cell.element is { isFlyMob: true });
}
