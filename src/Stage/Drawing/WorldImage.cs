using System.Numerics;

namespace Tolmira.Stage;

/// <summary>A picture in the world, placed by its pivot.</summary>
public sealed class WorldImage : Renderer
{
    static readonly Rect whole = new(0, 0, 1, 1);

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = new(1, 1, 1);

    /// <summary>The part of the sprite that shows, in shares from 0 to 1; it stays in its place.</summary>
    public Rect Part { get; set; } = whole;

    internal override bool Shows => Sprite != null && Color.A * Tint.A > 0;

    internal override Rect BoundsIn(Matrix3x2 axes) => (Sprite?.Frame ?? default).In(axes);

    internal override void Draw(Brush brush)
    {
        var sprite = Sprite!;
        if (Part == whole) brush.Draw(sprite, brush.Axes, Color * Tint);
        else brush.Draw(sprite, Share(sprite.Pixels, Part), Share(sprite.Frame, Part), brush.Axes, Color * Tint);
    }

    internal static Rect Share(Rect of, Rect part) =>
        new(of.X + part.X * of.Width, of.Y + part.Y * of.Height, part.Width * of.Width, part.Height * of.Height);
}

/// <summary>Letters in the world, centred on their object. <see cref="Size"/> is the font's, in local units.</summary>
public sealed class WorldText : Renderer
{
    readonly Lettering lettering = new();

    public string Value { get; set; } = "";
    /// <summary>The typeface of the text; null stands for the game's own letters.</summary>
    public Font? Font { get; set; }
    public float Size { get; set; } = 1;
    public Color Color { get; set; } = new(1, 1, 1);
    /// <summary>The colour of the letters' outline, with which they also throw a shadow; null for neither.</summary>
    public Color? Outline { get; set; }

    internal override bool Shows => Value.Length > 0 && Color.A * Tint.A > 0;

    internal override Rect BoundsIn(Matrix3x2 axes)
    {
        lettering.Set(Value, Font);
        float width = lettering.Width * Size, height = lettering.Lines * Size;
        return new Rect(-width / 2, -height / 2, width, height).In(axes);
    }

    internal override void Draw(Brush brush)
    {
        lettering.Set(Value, Font);
        lettering.Draw(brush, brush.Axes, Size, Color * Tint, Outline is { } outline ? outline * Tint : null);
    }
}
