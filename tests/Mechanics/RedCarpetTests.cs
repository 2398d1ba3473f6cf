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

    [Theory]
    [InlineData("R g b y g", 1)]
    [InlineData("g b y g R", -1)]
    public void Carpet_lies_only_behind_its_roll(string drawn, int way)
    {
        using var board = new ShownBoard(drawn, Legend);
        board.ShowEffects();
        var start = way > 0 ? 0 : 4;
        Engine.Instance.Hit(board.Cell(0, start), ElimSource.Bomb);
        Engine.Instance.Run();
        var layer = board.Grid.GetHolder(GridHolderType.RedCarpet);
        for (var (rolled, frames) = (0f, 0); rolled < 3; frames++)
        {
            Assert.True(frames < 100, "no roll comes so far");
            board.Wait(1 / 60f);
            rolled = layer.Where(static it => it.Get<RedCarpetMove>().Exists).Select(Distance).DefaultIfEmpty().Max();
            Assert.All(layer.Where(static it => it.Active && !it.Get<RedCarpetMove>().Exists), piece => Assert.True(Distance(piece) <= Math.Max(rolled, 0.5f)));
        }

        float Distance(SceneObject it) => (it.LocalPosition.X - start) * way;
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
