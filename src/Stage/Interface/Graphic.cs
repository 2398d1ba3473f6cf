using System.Numerics;

namespace Tolmira.Stage;

/// <summary>Something that an interface shows, which fills its object's <see cref="LayoutRect"/>.</summary>
public abstract class Graphic : Drawable
{
    public Color Color { get; set; } = new(1, 1, 1);

    /// <summary>Colours for the corners, in place of <see cref="Color"/>. In a text only the letters' faces take them.</summary>
    public ICornerColors? Corners { get; set; }

    /// <summary>Whether the graphic stops the pointer, even if it is transparent. One that isn't <see cref="Drawable.Visible"/> never does.</summary>
    public bool Catches { get; set; } = true;

    internal Rect Area => Object.Get<LayoutRect>()?.Area ?? default;
}

/// <summary>A picture, or without sprite a plain rectangle.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>The share of the picture that is seen, 0 to 1 from its left side; nothing is squeezed.</summary>
    public float Fill { get => fill; set => fill = Math.Clamp(value, 0, 1); }
    float fill = 1;

    /// <summary>A picture that lies over the image in tiles, as far as the image is filled.</summary>
    public Sprite? Pattern { get; set; }

    /// <summary>One of the pattern's tiles, in the object's axes.</summary>
    public Rect Tile { get; set; }

    /// <summary>Makes the image's rectangle as large as its picture was drawn.</summary>
    public void NativeSize()
    {
        if (Sprite is { } sprite && Object.Get<LayoutRect>() is { } rect) rect.SizeOffset += new Vector2(sprite.Pixels.Width, sprite.Pixels.Height) - rect.Size;
    }

    internal override bool Shows => Color.A > 0 && fill > 0;

    internal override void Draw(Brush brush)
    {
        var area = Area;
        var end = area.X + area.Width * fill;
        if (Corners != null) brush.Colour(Corners, area, brush.Axes);
        if (Sprite is not { } sprite) brush.Fill(area with { Width = end - area.X }, brush.Axes, Color);
        else if (sprite.Border <= 0) Part(brush, sprite, sprite.Pixels, area, end);
        else NineParts(brush, sprite, area, end);
        if (Corners != null) brush.Colour(null, area, brush.Axes);
        if (Pattern is { } pattern && Tile is { Width: > 0, Height: > 0 }) Tiles(brush, pattern, area with { Width = end - area.X });
    }

    // The tiles keep away from the ends, which are round where there is a border.
    void Tiles(Brush brush, Sprite sprite, Rect area)
    {
        var (tile, round) = (Tile, (Sprite?.Border ?? 0) / 2);
        area = new(area.X + round, area.Y, Math.Min(area.Width, Area.Width - round) - round, area.Height);
        if (area.Width <= 0) return;
        var perUnit = new Vector2(sprite.Pixels.Width / tile.Width, sprite.Pixels.Height / tile.Height);
        var first = new Vector2(MathF.Floor((area.X - tile.X) / tile.Width), MathF.Floor((area.Y - tile.Y) / tile.Height));
        for (var y = tile.Y + first.Y * tile.Height; y < area.Y + area.Height; y += tile.Height)
            for (var x = tile.X + first.X * tile.Width; x < area.X + area.Width; x += tile.Width)
            {
                var shown = new Rect(x, y, tile.Width, tile.Height).Common(area);
                if (shown.Width <= 0 || shown.Height <= 0) continue;
                var from = sprite.Pixels.Low + (shown.Low - new Vector2(x, y)) * perUnit;
                brush.Draw(sprite, new(from.X, from.Y, shown.Width * perUnit.X, shown.Height * perUnit.Y), shown, brush.Axes, Color);
            }
    }

    // The corners keep their size, the sides stretch along one axis; on too small a rectangle the border shrinks.
    // Where the border takes more than half the height, as on pills, the picture is as high as its place and only its middle stretches.
    void NineParts(Brush brush, Sprite sprite, Rect area, float end)
    {
        var pixels = sprite.Pixels;
        var pill = sprite.Border * 2 > pixels.Height;
        var border = new Vector2(sprite.Border, pill ? 0 : sprite.Border);
        var scale = pill ? area.Height / pixels.Height : 1;
        var shown = Vector2.Min(border * scale, new Vector2(area.Width, area.Height) / 2);
        if (!pill) shown = new(Math.Min(shown.X, shown.Y));
        ReadOnlySpan<float> fromX = [pixels.X, pixels.X + border.X, pixels.X + pixels.Width - border.X, pixels.X + pixels.Width];
        ReadOnlySpan<float> fromY = [pixels.Y, pixels.Y + border.Y, pixels.Y + pixels.Height - border.Y, pixels.Y + pixels.Height];
        ReadOnlySpan<float> toX = [area.X, area.X + shown.X, area.X + area.Width - shown.X, area.X + area.Width];
        ReadOnlySpan<float> toY = [area.Y, area.Y + shown.Y, area.Y + area.Height - shown.Y, area.Y + area.Height];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                Part(brush, sprite, new(fromX[x], fromY[y], fromX[x + 1] - fromX[x], fromY[y + 1] - fromY[y]),
                    new(toX[x], toY[y], toX[x + 1] - toX[x], toY[y + 1] - toY[y]), end);
    }

    void Part(Brush brush, Sprite sprite, Rect pixels, Rect target, float end)
    {
        var share = Math.Min(1, (end - target.X) / target.Width);
        if (!(share > 0) || pixels.Width <= 0 || pixels.Height <= 0 || target.Height <= 0) return;
        brush.Draw(sprite, pixels with { Width = pixels.Width * share }, target with { Width = target.Width * share }, brush.Axes, Color);
    }
}

/// <summary>
/// Letters, wrapped to the width of their rectangle and centred in its height. Reads <c>&lt;color=#RRGGBBAA&gt;…&lt;/color&gt;</c>.
/// </summary>
public sealed class Text : Graphic
{
    readonly Lettering lettering = new();

    public string Value { get; set; } = "";
    /// <summary>The typeface of the text; null stands for the game's own letters.</summary>
    public Font? Font { get; set; }
    public float Size { get; set; } = 40;
    public Align Align { get; set; } = Align.Center;
    /// <summary>The colour of the letters' outline, with which they also throw a shadow; null for neither.</summary>
    public Color? Outline { get; set; }
    /// <summary>Keeps the text on one line, in smaller letters when it is too wide for its rectangle.</summary>
    public bool Shrinks { get; set; }

    /// <summary>The width and height that the text takes at full size, wrapped as it will be.</summary>
    public Vector2 Needs
    {
        get
        {
            LayOut(Area);
            return lettering.Extent * Size;
        }
    }

    internal override bool Shows => Color.A > 0 && Value.Length > 0 && Size > 0;

    void LayOut(Rect area) => lettering.Set(Value, Font, area.Width > 0 && !Shrinks ? area.Width / Size : float.PositiveInfinity, Align);

    internal override void Draw(Brush brush)
    {
        var area = Area;
        LayOut(area);
        var size = Shrinks && lettering.Width > 0 ? Math.Min(Size, area.Width / lettering.Width) : Size;
        // A text that shrinks is set without a width: then its aligned end lies in the middle, and has to be moved to the side.
        var aside = !Shrinks ? 0 : Align switch { Align.Left => -area.Width / 2, Align.Right => area.Width / 2, _ => 0 };
        lettering.Draw(brush, Matrix3x2.CreateTranslation(area.Middle + new Vector2(aside, 0)) * brush.Axes, size, Color, Outline, Corners);
    }
}
