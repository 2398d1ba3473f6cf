using System.Numerics;

namespace Tolmira.Tests.Stage.Drawing;

/// <summary>What reaches the graphics card. A unit is 80 pixels of the picture, whose middle is (960, 540).</summary>
public sealed class BrushTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly Sheet sheet = TestPictures.NewSheet();

    public void Dispose() => stage.Dispose();

    WorldImage Square(Vector3 at = default, SceneObject? below = null)
    {
        var it = new SceneObject("Square", at);
        below?.Add(it);
        return it.Add(new WorldImage { Sprite = TestPictures.Square(sheet) });
    }

    [Fact]
    public void A_picture_fills_its_place_and_shows_its_share_there()
    {
        var image = Square(new(1, 0, 0));
        Assert.Equal(new(1000, 500, 80, 80), stage.Draw().Extent());
        image.Part = new(0.5f, 0, 0.5f, 0.25f);
        var brush = stage.Draw();
        Assert.Equal(new(1040, 500, 40, 20), brush.Extent());
        Assert.Equal((new Vector2(0.25f, 0.5f), new Vector2(0.5f, 0.375f)), (brush.Vertices[0].Uv, brush.Vertices[2].Uv));
    }

    [Fact]
    public void Masks_intersect_in_the_axes_of_their_frames()
    {
        var board = new SceneObject("Board", new(1, 0, 0));
        var outer = new SceneObject { new Mask { Frame = board, Area = new(-1, -1, 1.25f, 2) } };       // up to x = 1.25 in the world
        var inner = new SceneObject { new Mask { Area = new(0, 0, 9, 9) } };
        outer.Add(inner);
        Square(new(1, 0, 0), inner);
        Assert.Equal(new(1000, 540, 60, 40), stage.Draw().Extent());
        inner.LocalPosition = new(3, 0, 0);
        Assert.True(stage.Draw().Vertices.IsEmpty);
    }

    [Fact]
    public void A_turned_picture_is_cut_to_a_polygon_with_its_pixels_in_place()
    {
        var window = new SceneObject { new Mask { Area = new(0, -5, 5, 10) } };
        Square(default, window).Object.LocalAngles = new(0, 0, 45);
        var brush = stage.Draw();
        Assert.Equal(960, brush.Extent().X, 3);
        foreach (var corner in brush.Vertices)
        {
            var local = Vector2.Transform((corner.At - new Vector2(960, 540)) / 80, Matrix3x2.CreateRotation(-MathF.PI / 4));
            Assert.Equal((local.X + 0.5f) / 2, corner.Uv.X, 3);
            Assert.Equal((0.5f - local.Y) / 2, corner.Uv.Y, 3);
        }
    }

    [Theory]
    [InlineData(Blend.Normal, 1f, 0x80408080u)]         // alpha, blue, green, red: colours are multiplied by the alpha
    [InlineData(Blend.Add, 1f, 0x00408080u)]            // covers nothing of what lies behind
    [InlineData(Blend.Normal, 0.5f, 0x40204040u)]
    public void Colours_meet_in_one_number(Blend blend, float fade, uint color)
    {
        var image = Square(below: new() { new FadeGroup { Alpha = fade } });
        (image.Color, image.Tint, image.Material) = (new(1, 1, 0.5f), new(1, 1, 1, 0.5f), new("m") { Blend = blend });
        Assert.Equal(color, stage.Draw().Vertices[0].Color);
    }

    [Theory]
    [InlineData(3f, 2)]             // apart: pictures go out together, then all words
    [InlineData(0.1f, 20)]          // each picture covers the word before it
    public void Pictures_and_words_share_batches_unless_they_overlap(float step, int batches)
    {
        var letters = TestPictures.Letters();
        for (var i = 0; i < 10; i++)
        {
            var at = new Vector3((i % 5 - 2) * step, i / 5 * step, 0);
            Square(at);
            _ = new SceneObject("Word", at) { new WorldText { Value = "ab", Font = letters, Size = 0.5f } };
        }
        var brush = stage.Draw();
        var arranged = new Vertex[brush.Vertices.Length];
        brush.Batches.Arrange(brush.Vertices, arranged);
        Assert.Equal(batches, brush.Batches.Count);
        Assert.Equal(30, Enumerable.Range(0, batches).Sum(brush.Batches.QuadsOf));
        Assert.Equivalent(brush.Vertices.ToArray(), arranged);
    }

    [Fact]
    public void Corners_have_their_own_colours_and_a_cut_picture_keeps_them_in_place()
    {
        var image = new Image { Corners = new LeftToRight() };
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Bar") { new LayoutRect { SizeOffset = new(200, 100) }, image } });
        Assert.Equal([0xFF000000u, 0xFFFFFFFFu], stage.Draw().Vertices[..2].ToArray().Select(static corner => corner.Color));
        image.Fill = 0.5f;
        Assert.Equal(0xFF808080u, stage.Draw().Vertices[1].Color);
    }

    sealed class LeftToRight : ICornerColors { public Color At(Vector2 place) => new(place.X, place.X, place.X); }

    [Theory]
    [InlineData(0f, 0f, 1, false)]
    [InlineData(0.5f, 0f, 2, false)]        // once more, added to itself
    [InlineData(0f, 1f, 1, true)]
    [InlineData(0f, 0.5f, 2, true)]         // on its way to grey it is both
    public void What_is_toned_is_drawn_as_often_as_it_takes(float light, float grey, int quads, bool isGrey)
    {
        Square(below: new() { new Tone { Light = light, Grey = grey } });
        var brush = stage.Draw();
        Assert.Equal(quads * 4, brush.Vertices.Length);
        brush.Batches.Arrange(brush.Vertices, new Vertex[quads * 4]);
        Assert.Equal(isGrey ? sheet : null, brush.Batches.SheetOf(brush.Batches.Count - 1)!.Original);
    }

    [Theory]
    [InlineData(0f, 1f, 1, 300f)]
    [InlineData(20f, 1f, 9, 300f)]
    [InlineData(20f, 0.5f, 6, 150f)]        // the right column is gone, the middle one cut
    [InlineData(60f, 1f, 3, 300f)]          // a pill: only the middle stretches
    [InlineData(20f, 0f, 0, 0f)]
    public void An_image_stretches_between_its_borders_and_is_cut_by_its_fill(float border, float fill, int quads, float width)
    {
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Bar") {
            new LayoutRect { SizeOffset = new(300, 100) }, new Image { Sprite = TestPictures.Square(border: border, width: 200), Fill = fill } } });
        var brush = stage.Draw();
        Assert.Equal(quads * 4, brush.Vertices.Length);
        if (quads > 0) Assert.Equal(width, brush.Extent().Width, 2);
        foreach (var corner in brush.Vertices)
            if (border > 0 && corner.At.X is > 811 and < 1109 && fill == 1) Assert.InRange(corner.Uv.X * 200, border - 0.01f, 200.01f - border);
    }
}
