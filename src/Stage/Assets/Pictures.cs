using System.Numerics;

namespace Tolmira.Stage;

/// <summary>One source picture. Its sizes and places count in pixels of the file that was drawn, however dense the baked one is.</summary>
public sealed class Texture
{
    readonly Vector2 uvOrigin, uvPerPixel;
    readonly BakedPicture baked;

    /// <summary>Makes a texture of pixels that don't come from the baked content.</summary>
    public Texture(string name, Pixels pixels) : this(pixels.Bake(name)) { }

    Texture((BakedPicture Picture, Sheet Sheet) made) : this(made.Picture, made.Sheet) { }

    internal Texture(BakedPicture baked, Sheet sheet)
    {
        this.baked = baked;
        Name = baked.Path;
        Width = (int)MathF.Round(baked.Width);
        Height = (int)MathF.Round(baked.Height);
        Sheet = sheet;
        var (place, density) = (baked.Place, baked.Density);
        Visible = new(baked.Left, baked.Height - baked.Top - place.Height / density, place.Width / density, place.Height / density);
        uvPerPixel = new(density / sheet.Width, -density / sheet.Height);
        uvOrigin = new((place.X - baked.Left * density) / sheet.Width, (place.Y + (baked.Height - baked.Top) * density) / sheet.Height);
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    internal Sheet Sheet { get; }

    /// <summary>The part of the picture that is left when its clear margins are cut off, in pixels from the lower left.</summary>
    internal Rect Visible { get; }

    /// <summary>The picture's pixels, as dense as they were baked, with its clear margins. Slow: the whole sheet is unpacked for them.</summary>
    public Pixels Read()
    {
        var (place, density) = (baked.Place, baked.Density);
        int left = (int)MathF.Round(baked.Left * density), top = (int)MathF.Round(baked.Top * density);
        int wide = Math.Max((int)MathF.Round(baked.Width * density), left + place.Width);
        int high = Math.Max((int)MathF.Round(baked.Height * density), top + place.Height);
        var pixels = new Pixels(wide, high, new byte[wide * high * 4]) { Density = density };
        var sheet = Sheet.ReadWhole();
        for (var row = 0; row < place.Height; row++)
            sheet.AsSpan(((place.Y + row) * Sheet.Width + place.X) * 4, place.Width * 4).CopyTo(pixels.Rgba.AsSpan((left + (high - 1 - top - row) * wide) * 4));
        return pixels;
    }

    /// <summary>Lets the graphics card forget the picture's sheet; if the picture is shown again, the sheet comes back.</summary>
    public void Forget() => Sheet.Dropped = Sheet.Handle != 0;

    /// <summary>Whether something solid is drawn at this pixel. A picture baked without an outline counts as solid up to its clear margins.</summary>
    internal bool Covers(Vector2 pixel) =>
        baked.Outline?.Covers((pixel.X - baked.Left) * baked.Density, (baked.Height - baked.Top - pixel.Y) * baked.Density) ?? Visible.Contains(pixel);

    internal Vector2 ToSheet(Vector2 pixel) => uvOrigin + pixel * uvPerPixel;
}

/// <summary>The letters of one typeface.</summary>
public sealed class Font
{
    internal Font(BakedFont baked, Sheet sheet)
    {
        Letters = baked;
        Sheet = sheet;
    }

    public string Name => Letters.Path;

    internal BakedFont Letters { get; }
    internal Sheet Sheet { get; }
}

/// <summary>A picture, or a part of one, with the point it is placed by.</summary>
public sealed class Sprite(Texture texture, Rect pixels, Vector2 pivot, float pixelsPerUnit = 100, float border = 0)
{
    public Texture Texture { get; } = texture;
    /// <summary>The part of the texture that is shown, in pixels from the texture's lower left.</summary>
    public Rect Pixels { get; } = pixels;
    /// <summary>The point by which the sprite is placed: 0 to 1, from its lower left.</summary>
    public Vector2 Pivot { get; } = pivot;
    public float PixelsPerUnit { get; } = pixelsPerUnit;
    /// <summary>Pixels at each side that keep their size when an image is stretched.</summary>
    public float Border { get; } = border;

    /// <summary>What the sprite covers in local units, its pivot at 0.</summary>
    internal Rect Frame { get; } = new(-pivot.X * pixels.Width / pixelsPerUnit, -pivot.Y * pixels.Height / pixelsPerUnit,
        pixels.Width / pixelsPerUnit, pixels.Height / pixelsPerUnit);

    /// <summary>Whether the sprite is solid at this point of its frame.</summary>
    internal bool Covers(Vector2 point) => Frame.Contains(point) && Texture.Covers(Pixels.Low + (point - Frame.Low) * PixelsPerUnit);
}

public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    /// <summary>The colour mixed with the grey that is as bright: 0 leaves it as it is, 1 makes it all grey.</summary>
    public Color Greyed(float by)
    {
        var grey = 0.3f * R + 0.59f * G + 0.11f * B;
        return new(R + (grey - R) * by, G + (grey - G) * by, B + (grey - B) * by, A);
    }
}

public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    internal Vector2 Low => new(X, Y);
    internal Vector2 High => new(X + Width, Y + Height);
    internal Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    internal static Rect Between(Vector2 low, Vector2 high) => new(low.X, low.Y, high.X - low.X, high.Y - low.Y);

    /// <summary>The part that two rectangles share; its width or height is 0 when they don't meet.</summary>
    internal Rect Common(Rect other)
    {
        var low = Vector2.Max(Low, other.Low);
        return Between(low, Vector2.Max(low, Vector2.Min(High, other.High)));
    }

    /// <summary>The upright rectangle round this one after it was moved into other axes, which may be turned.</summary>
    internal Rect In(Matrix3x2 axes)
    {
        var (a, b) = (Vector2.Transform(Low, axes), Vector2.Transform(High, axes));
        var (c, d) = (Vector2.Transform(new(X, Y + Height), axes), Vector2.Transform(new(X + Width, Y), axes));
        return Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    internal static Rect Round(Rect? one, Rect other) =>
        one is { } first ? Between(Vector2.Min(first.Low, other.Low), Vector2.Max(first.High, other.High)) : other;
}

public readonly record struct Between(float Min, float Max)
{
    public static Between operator *(Between range, float by) => new(range.Min * by, range.Max * by);
}
