namespace Tolmira.Tests.Stage.Drawing;

public sealed class LetteringTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("aa bb cc", 9f, 1, 4f)]         // letters are half an em wide
    [InlineData("aa bb cc", 2.5f, 2, 2.5f)]
    [InlineData("aa bb cc", 2.4f, 3, 1f)]
    [InlineData("aaaaaa bb", 1f, 2, 3f)]        // a long word stays whole
    [InlineData("aa bb cc dd", 4f, 2, 2.5f)]    // no word is left over for the last line
    [InlineData("aa bb\ncc dd ee", 3f, 3, 2.5f)]
    [InlineData("aa bb\u00A0cc", 2.5f, 2, 2.5f)] // what is tied together goes to the next line as one
    [InlineData("aa\nbb", 9f, 2, 1f)]
    [InlineData("a<color=#FF000080>a</color>b", 9f, 1, 1.5f)]
    [InlineData("a<b", 9f, 1, 1.5f)]
    public void Lines_break_between_words(string value, float width, int lines, float widest)
    {
        var lettering = new Lettering();
        lettering.Set(value, TestPictures.Letters(), width);
        Assert.Equal((lines, widest), (lettering.Lines, lettering.Width));
    }

    [Fact]
    public void A_mark_colours_its_letters_and_an_outline_lies_below_the_whole_word()
    {
        _ = new SceneObject { new WorldText { Value = "ab<color=#FF0000FF>c</color>", Font = TestPictures.Letters(), Outline = new(0, 0, 1) } };
        var colours = stage.Draw().Vertices.ToArray().Chunk(4).Select(quad => quad[0].Color).ToArray();
        Assert.Equal(9, colours.Length);        // three letters: shadows, outlines, faces
        Assert.Equal([0xFFFF0000, 0xFFFF0000, 0xFFFF0000, 0xFFFFFFFF, 0xFFFFFFFF, 0xFF0000FF], colours[3..]);
    }

    [Theory]
    [InlineData(Align.Left, 860f)]
    [InlineData(Align.Center, 940f)]
    [InlineData(Align.Right, 1020f)]
    public void A_text_stands_in_its_rectangle_by_the_height_of_its_capitals(Align align, float left)
    {
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Text") {
            new LayoutRect { SizeOffset = new(200, 100) }, new Text { Value = "ab", Font = TestPictures.Letters(), Align = align } } });
        var drawn = stage.Draw().Extent();
        Assert.Equal(new(left, 526, 40, 28), new Rect(MathF.Round(drawn.X, 2), MathF.Round(drawn.Y, 2), MathF.Round(drawn.Width, 2), MathF.Round(drawn.Height, 2)));
    }

    [Theory]
    [InlineData("ab", 40f)]
    [InlineData("abcdefgh", 80f)]
    public void A_number_that_is_too_long_for_its_place_gets_smaller(string value, float width)
    {
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Text") {
            new LayoutRect { SizeOffset = new(80, 100) }, new Text { Value = value, Font = TestPictures.Letters(), Shrinks = true } } });
        var drawn = stage.Draw().Extent();
        Assert.Equal((width, 960f), (drawn.Width, drawn.Middle.X), (one, other) => Math.Abs(one.Item1 - other.Item1) + Math.Abs(one.Item2 - other.Item2) < 0.1f);
    }
}
