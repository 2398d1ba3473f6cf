namespace Tolmira.Tests;

public class LawnmowerTests
{
    const string Legend = "R Lawnmower Red hp 3 direction Right; L Lawnmower Red hp 3 subType 1 direction Left; U Lawnmower Blue hp 9 direction Up; " +
        "% Pretzel hp 3; T Tiles hp 2; S Stone hp 2; M MusicNote; D EndlessWell; Z Lamp hp 2; K Lock Red; c Chain Red hp 1; A AntiqueBox hp 3";

    static readonly TargetConfig[] Mowers =
        [new(ItemType.Element, (int)ElementType.Lawnmower, 2, ElementColor.None), new(ItemType.Element, (int)ElementType.Jelly, 999, ElementColor.Red)];

    [Theory]
    [InlineData("everything that lay there, in all its layers", "R g b%T ST y", "_ _ _ _ _", 1)]
    [InlineData("over a gap to the last cell, and what can't be stripped stays", "R g . M . .", "_ _ . M . .", 1)]
    [InlineData("nothing, when it faces outwards at the edge", "g y R", "g y _", 1)]
    [InlineData("another mower, which then runs too", "R g L S", "_ _ _ _", 2)]
    public void A_full_lawnmower_takes_along(string what, string before, string after, int counted)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(before, Legend, views, Mowers);
            var mower = board.Model.ActiveCells().First(static cell => cell.element?.type == ElementType.Lawnmower).element!;
            for (var jellies = 0; jellies < 3; jellies++)
                Engine.Instance.AddCollectJellyForLawnmoverCmd(ElementModel.CreateJelly(ElementColor.Red));
            board.Run();
            board.Wait(1);
            Assert.True(mower.isDead, what);
            Assert.True(Boards.Tidy(after) == Boards.Text(board.Model, Legend), $"{what}, views {views}:\n{Boards.Text(board.Model, Legend)}");
            Assert.Equal(counted, LevelController.Current!.level.targets[0].numElim);
            Assert.All(board.Model.ActiveCells(), static cell => Assert.False(cell.isReciveLocked || cell.isDropLocked));
            Assert.Equal("", board.Differences);
        }
    }

    /// <summary>
    /// The first three red jellies go to the red mower with the lower number, later ones to the next. Blue jellies have a mower of their own.
    /// </summary>
    [Fact]
    public void Jellies_fly_into_the_mower_of_their_colour()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("S L y R S / S g U g S", Legend, views, Mowers);
            var mowers = board.Model.ActiveCells().Where(static cell => cell.element?.type == ElementType.Lawnmower)
                .Select(static cell => cell.element!).ToDictionary(static mower => mower.direction);
            foreach (var color in (ElementColor[])[ElementColor.Red, ElementColor.Blue, ElementColor.Red, ElementColor.Green])
                Engine.Instance.AddCollectJellyForLawnmoverCmd(ElementModel.CreateJelly(color));
            board.Run();
            Assert.Equal([1, 3, 8], [mowers[Direction.Right].hp, mowers[Direction.Left].hp, mowers[Direction.Up].hp]);
            Assert.Equal("", board.Differences);
        }
    }

    /// <summary>The copy begins where a blast has shaken the jelly to, and as large as that is; tagged jellies are drawn to another scale.</summary>
    [Theory]
    [InlineData("r")]
    [InlineData("K")]
    public void A_jelly_sets_out_for_its_mower_as_it_was_seen(string mark)
    {
        using var board = new ShownBoard($"S {mark} S / S S S / S S R", Legend + "; K MarkedJelly Red");
        board.ShowEffects();
        new SceneObject("Flights").Add(new AnimCurveManager());
        var piece = board.Piece(2, 1);
        piece.ShakeSlightly(SquareElementShakeCmd.Steps(new(1, 0), 1));
        board.Wait(0.15f);
        var before = piece.anim!.Bounds;
        Engine.Instance.Hit(board.Cell(2, 1), ElimSource.Bomb);
        board.Wait(1 / 60f);
        var copy = Assert.Single(board.Grid.GetHolder(GridHolderType.Elements), it => it.Name == piece.Object.Name && it != piece.Object);
        var after = copy.GetBelow<Figure>()!.Bounds;
        Assert.InRange(after.Width / before.Width, 0.9f, 1.1f);
        Assert.InRange(after.X - before.X, -0.1f, 0.1f);
    }

    [Theory]
    [InlineData("g")]
    [InlineData("A")]
    public void A_chain_keeps_what_it_covers_from_a_lawnmower(string kept)
    {
        using var board = new TriggerBoard($"R {kept}c y / S K S", Legend, false, Mowers);
        for (var jellies = 0; jellies < 3; jellies++)
            Engine.Instance.AddCollectJellyForLawnmoverCmd(ElementModel.CreateJelly(ElementColor.Red));
        board.Run();
        Assert.Equal(Boards.Tidy($"_ {kept}c _ / S K S"), Boards.Text(board.Model, Legend));
    }

    [Fact]
    public void A_chain_that_opens_just_then_has_kept_all_that_it_covered()
    {
        using var board = new TriggerBoard("ATc S", Legend, false);
        var cell = board.Model.GetCellAt(0, 0)!;
        Engine.Instance.ClearCell(cell);
        Engine.Instance.Run();
        board.Wait(0.02f);                          // a frame
        cell.RemoveObstacle();
        board.Run();
        Assert.Equal((3, 2), (cell.element?.hp, cell.addition?.hp));
    }

    [Theory]
    [InlineData(0.334f, true)]
    [InlineData(1, false)]
    public void A_stripped_cell_takes_no_piece_for_a_while(float closed, bool isFilled)
    {
        using var board = new ShownBoard("g / y / b", Legend);
        Engine.Instance.ClearCell(board.Cell(0, 0), closed);
        Engine.Instance.Run();
        board.Wait(0.7f);
        Assert.Equal(isFilled, board.Cell(0, 0).HasElement);
    }

    [Fact]
    public void An_obstacle_on_a_full_mower_takes_its_hits_first()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("R% g", Legend, views, Mowers);
            for (var jellies = 0; jellies < 3; jellies++)
                Engine.Instance.AddCollectJellyForLawnmoverCmd(ElementModel.CreateJelly(ElementColor.Red));
            board.Run();
            Assert.Equal("_ _", Boards.Text(board.Model, Legend));
        }
    }
}
