namespace Tolmira.Tests;

/// <summary>Pictures made out of pixels.</summary>
public class TextureTests
{
    [Theory]
    [InlineData(false, 4, 6)]
    [InlineData(true, 4, 6)]
    [InlineData(true, 8, 6, 1)]             // the wider margin is cut no more than the narrow one
    public void Clear_margins_are_cut_off(bool symmetric, int width, int height, int from = 3)
    {
        var source = new Pixels(10, 10, new byte[400]);
        for (var x = from; x <= 6; x++)
            for (var y = 2; y <= 7; y++)
                source[x, y].Fill(255);
        var trimmed = ImageUtil.TrimTexture2D(new("source", source), symmetric).Read();
        Assert.Equal((width, height), (trimmed.Width, trimmed.Height));
        Assert.Equal(255, trimmed[0, 0][3]);
    }

    [Fact]
    public void An_empty_picture_stays_as_it_is()
    {
        var empty = new Texture("empty", new(5, 5, new byte[100]));
        Assert.Same(empty, ImageUtil.TrimTexture2D(empty, false));
    }

    [Fact]
    public void A_smaller_picture_has_the_average_of_what_each_pixel_covers()
    {
        var source = new Pixels(4, 2, new byte[32]);
        foreach (var (x, y, light) in new[] { (0, 0, 100), (1, 1, 60), (2, 0, 40), (3, 0, 40), (2, 1, 40), (3, 1, 40) })
            source[x, y].Fill((byte)light);
        var texture = new Texture("source", source);
        Assert.Same(texture, ImageUtil.ScaleTexture2D(texture, 1, 1));
        var half = ImageUtil.ScaleTexture2D(texture, 0.5f, 0.5f).Read();
        Assert.Equal((2, 1, 40, 40), (half.Width, half.Height, half[0, 0][0], half[1, 0][3]));
        var least = ImageUtil.ScaleTexture2D(texture, 0.1f, 0.1f).Read();
        Assert.Equal((1, 1, 40), (least.Width, least.Height, least[0, 0][0]));
        var third = ImageUtil.ScaleTexture2D(texture, 0.75f, 1).Read();
        Assert.Equal((3, 2, 75), (third.Width, third.Height, third[0, 0][0]));         // a whole pixel of 100 and a third of a clear one
    }

    [Fact]
    public void A_picture_that_was_baked_finer_or_coarser_keeps_its_measure()
    {
        var texture = new Texture("source", new Pixels(60, 30, new byte[60 * 30 * 4]) { Density = 0.6f });
        var half = ImageUtil.ScaleTexture2D(texture, 0.5f, 0.5f);
        Assert.Equal((100, 50, 50, 25), (texture.Width, texture.Height, half.Width, half.Height));
    }

    [Fact]
    public void One_colour_is_one_picture()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var red = AssetManager.GetSmallTexture(new(1, 0, 0, 0.5f));
        Assert.Same(red, AssetManager.GetSmallTexture(new(1, 0, 0, 0.5f)));
        Assert.Equal([128, 0, 0, 128], red.Read()[3, 3].ToArray());
    }
}
