namespace Tolmira.Tests.Stage.Drawing;

public sealed class DrawOrderTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Layers = ["Default", "Grid", "Top"] });
    readonly Sprite square = TestPictures.Square();

    public void Dispose() => stage.Dispose();

    SceneObject Square(string name, float z = 0, string? layer = null, int order = 0) =>
        new(name, new(0, 0, z)) { new WorldImage { Sprite = square, Layer = layer, Order = order } };

    string Shown => string.Join(' ', stage.Drawn().Select(it => it.Object.Name));

    [Fact]
    public void Renderers_go_by_layer_then_order_then_nearness_then_age()
    {
        Square("top", 50, "Top");
        Square("grid", -50, "Grid");
        Square("ahead", 9, order: 1);
        Square("old", 2);
        Square("near", 1);
        Square("new", 2);
        Square("unknown", 3, "Nowhere");
        Assert.Equal("unknown old new near ahead grid top", Shown);
    }

    [Fact]
    public void Neighbouring_cells_differ_however_little()
    {
        var board = new SceneObject("Board", new(0, 0, -16)) { LocalScale = new(1.14f, 1.14f, 1.14f) };
        for (var i = 0; i < 5; i++) board.Add(Square($"{i}", -0.00001f * (4 - i)));
        Assert.Equal("4 3 2 1 0", Shown);
    }

    [Fact]
    public void A_canvas_takes_its_place_as_a_whole_and_lets_go_what_has_a_layer()
    {
        Square("behind", order: 3);
        Square("above", order: 7);
        _ = SceneObject.Build(() => new("UI") {
            new Canvas { Order = 5 },
            new SceneObject("first") { new Image() },
            Square("spark", order: -9),
            Square("effect", layer: "Top"),
            new SceneObject("inner") { new Canvas { Order = 99 }, new SceneObject("second") { new Image() } },
            new SceneObject("popup") { new Canvas { Layer = "Grid" }, new SceneObject("third") { new Image() } },
            new SceneObject("last") { new Image() } });
        Assert.Equal("behind first spark second last above third effect", Shown);
    }

    [Fact]
    public void What_is_off_hidden_or_clear_is_not_shown()
    {
        Square("off").Active = false;
        Square("hidden").Get<WorldImage>()!.Visible = false;
        Square("clear").Get<WorldImage>()!.Tint = new(1, 1, 1, 0);
        new SceneObject("faded") { new FadeGroup { Alpha = 0 } }.Add(Square("child"));
        Square("frozen").Get<WorldImage>()!.Enabled = false;
        Assert.Equal("frozen", Shown);
    }
}
