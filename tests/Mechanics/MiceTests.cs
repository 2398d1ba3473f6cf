namespace Tolmira.Tests;

public class MiceTests
{
    /// <summary>M and m are boxes with a mouse, B and b1 empty ones. The large letters stand two hits, the small ones one.</summary>
    const string Legend = "M MiceBox hp 2, Mice; m MiceBox hp 1, Mice; B MiceBox hp 2; b1 MiceBox hp 1; S Stone hp 2";

    [Theory]
    [InlineData("into the empty box beside it", "S S S / S M B / S S S", 2, 0)]
    [InlineData("from a box that broke", "S S S / S m B / S S S", 2, 0)]
    [InlineData("it stays where no other box is empty", "S M S / S M M / S S S", 1, 0)]
    [InlineData("caught when its only box broke", "S S S / S m S / S S S", -1, 1)]
    [InlineData("caught beside a box that has a mouse already", "S S S / S m M / S S S", -1, 1)]
    public void A_startled_mouse_looks_for_a_box(string what, string drawn, int hidesAt, int caught)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = Board(drawn, views);
            var mouse = board.Model.GetCellAt(1, 1)!.collectionModel!;
            board.Blast(1, 1);
            board.Wait(1);          // a broken box falls apart
            Assert.True(caught == Caught, $"{what}: {Caught} caught");
            Assert.Equal(caught == 0, board.Model.collections.Contains(mouse));
            if (hidesAt >= 0)
                Assert.True(board.Model.GetCellAt(1, hidesAt)!.collectionModel == mouse && mouse.pos == new GridPosition(1, hidesAt), what);
            Assert.All(board.Model.ActiveCells(), static cell => Assert.Equal(MouseState.Empty, cell.MouseState));
            Assert.Equal("", board.Differences);
        }
    }

    [Fact]
    public void A_mouse_whose_hideout_breaks_on_the_way_runs_on_from_there()
    {
        using var board = Board("S S S S / S m b1 B / S S S S", true);
        var engine = Engine.Instance;
        engine.Hit(board.Model.GetCellAt(1, 1), ElimSource.Bomb);
        engine.Run();
        board.Wait(0.4f);
        engine.Hit(board.Model.GetCellAt(1, 2), ElimSource.Bomb);
        board.Wait(5);
        Assert.True(engine.state == EngineState.RoundEnded);
        Assert.True(board.Model.GetCellAt(1, 3)!.HasMice);
        Assert.Equal(0, Caught);
    }

    [Fact]
    public void A_running_mouse_is_seen_and_the_spoon_catches_it_in_its_box()
    {
        using var board = Board("S S S / S M B / S S S", true);
        var engine = Engine.Instance;
        var mouse = board.Model.collections[0];
        var view = engine.currGridView!.GetCollection(mouse)!;
        Assert.False(view.Object.Active);
        engine.Hit(board.Model.GetCellAt(1, 1), ElimSource.Bomb);
        engine.Run();
        board.Wait(0.5f);
        Assert.True(view.Object is { Active: true, LocalScale.X: > 0, LocalPosition.X: > 1.2f and < 1.8f });
        board.Wait(3);
        Assert.False(view.Object.Active);
        engine.Hit(board.Model.GetCellAt(1, 2), ElimSource.Spoon);
        Assert.Equal(1, Caught);
        Assert.False(board.Model.GetCellAt(1, 2)!.HasMice);
    }

    static int Caught => LevelController.Current!.level.targets[0].numElim;

    static TriggerBoard Board(string drawn, bool views) =>
        new(drawn, Legend, views, new TargetConfig(ItemType.Collection, (int)CollectionType.Mice, 9, ElementColor.None));
}
