using System.Numerics;

namespace Tolmira.Tests.Stage.Drawing;

/// <summary>Pictures and letters without files.</summary>
static class TestPictures
{
    /// <summary>100 × 100 pixels, one unit, on a sheet of its own unless given one.</summary>
    public static Sprite Square(Sheet? on = null, float border = 0, int width = 100) =>
        new(new(new("square", 0, new(0, 0, width, 100), 1, width, 100, 0, 0), on ?? NewSheet()), new(0, 0, width, 100), new(0.5f, 0.5f), border: border);

    /// <summary>A font in which every letter is half an em wide and as high as the capitals.</summary>
    public static Font Letters(Sheet? on = null)
    {
        var baked = new BakedFont("letters", 0, CapHeight: 0.7f, Ascender: 0.8f, Descender: 0.2f, LineHeight: 1.2f, Sizes: [40]);
        for (var letter = ' '; letter <= 'z'; letter++)
        {
            var picture = new LetterPicture(letter == ' ' ? default : new(0, 0, 20, 28), 0, 0, 0.5f, 0.7f);
            baked.Letters[letter] = new(0.5f, [picture, picture, picture]);
        }
        return new(baked, on ?? NewSheet());
    }

    public static Sheet NewSheet() => new("", new("", 200, 200));

    /// <summary>Everything that the stage shows now, as corners in pixels of the picture.</summary>
    public static Brush Draw(this RunningStage stage)
    {
        var brush = new Brush();
        stage.Arrange().Draw(brush);
        return brush;
    }

    /// <summary>The upright rectangle round all that was drawn.</summary>
    public static Rect Extent(this Brush brush)
    {
        Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        foreach (var corner in brush.Vertices) (low, high) = (Vector2.Min(low, corner.At), Vector2.Max(high, corner.At));
        return Rect.Between(low, high);
    }
}
