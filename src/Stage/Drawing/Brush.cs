using System.Numerics;
using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>A corner of a quad: place in pixels of the game's picture, place on the sheet, colour multiplied by its alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
record struct Vertex(Vector2 At, Vector2 Uv, uint Color);

/// <summary>
/// Turns what drawables show into quads. Everything goes out with one way of mixing: colours come multiplied by their alpha,
/// and what is added to the picture has alpha 0. Masks cut here too, so neither ever splits a batch.
/// </summary>
sealed class Brush
{
    /// <summary>The place on a sheet that gives a plain colour: beyond the upper left corner, which is white on every sheet.</summary>
    public static readonly Vector2 NoPicture = new(-1);

    readonly Vertex[] polygon = new Vertex[16], cut = new Vertex[16];
    Vertex[] vertices = new Vertex[4096];
    int count;

    ICornerColors? corners;
    Matrix3x2 toCorners;                            // from the picture to the coloured rectangle, whose sides go from 0 to 1

    public readonly Batches Batches = new();

    /// <summary>The way from the axes of the object that is being drawn to those of the picture.</summary>
    public Matrix3x2 Axes;

    /// <summary>The way from the world's axes to those of the picture, for what stays behind when its object moves.</summary>
    public Matrix3x2 View;

    /// <summary>The opacity that the fade groups above leave to the drawable.</summary>
    public float Alpha = 1;

    /// <summary>What brightens or greys the drawable; null for neither.</summary>
    public Tone? Tone;

    /// <summary>The rectangle outside which nothing is drawn, in pixels of the picture.</summary>
    public Rect Window;

    /// <summary>How the colours of the drawable mix with what lies behind it.</summary>
    public Blend Blend;

    /// <summary>How many pixels of the screen lie along one of the picture, which tells how large letters will really be.</summary>
    public float Density = 1;

    public void Begin()
    {
        count = 0;
        Batches.Clear();
    }

    /// <summary>Colours all that is drawn from now on by its place in a rectangle of the given axes; null ends that.</summary>
    public void Colour(ICornerColors? by, in Rect area, in Matrix3x2 axes)
    {
        corners = area is { Width: > 0, Height: > 0 } && Matrix3x2.Invert(axes, out toCorners) ? by : null;
        toCorners *= Matrix3x2.CreateTranslation(-area.Low) * Matrix3x2.CreateScale(1 / area.Width, 1 / area.Height);
    }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    public void Draw(Sprite sprite, in Matrix3x2 place, Color color, Blend blend = Blend.Normal) =>
        Draw(sprite, sprite.Pixels, sprite.Frame, place, color, blend);

    /// <summary>Draws those pixels of the sprite's texture stretched over a rectangle; clear margins cost nothing.</summary>
    public void Draw(Sprite sprite, in Rect pixels, in Rect target, in Matrix3x2 place, Color color, Blend blend = Blend.Normal)
    {
        var texture = sprite.Texture;
        var low = Vector2.Max(pixels.Low, texture.Visible.Low);
        var high = Vector2.Min(pixels.High, texture.Visible.High);
        if (low.X >= high.X || low.Y >= high.Y) return;
        var stretch = new Vector2(target.Width / pixels.Width, target.Height / pixels.Height);
        Quad(texture.Sheet, target.Low + (low - pixels.Low) * stretch, target.Low + (high - pixels.Low) * stretch,
            texture.ToSheet(low), texture.ToSheet(high), place, Mix(color, blend));
    }

    public void Fill(in Rect target, in Matrix3x2 place, Color color, Blend blend = Blend.Normal) =>
        Quad(null, target.Low, target.High, NoPicture, NoPicture, place, Mix(Tone is { Grey: > 0 and var grey } ? color.Greyed(grey) : color, blend));

    public uint Mix(Color color, Blend blend = Blend.Normal)
    {
        var alpha = Math.Clamp(color.A * Alpha, 0, 1);
        var adds = blend == Blend.Add || Blend == Blend.Add;
        var scaled = Vector4.Clamp(new(color.R, color.G, color.B, adds ? 0 : 1), Vector4.Zero, Vector4.One) * alpha * 255 + new Vector4(0.5f);
        return (uint)scaled.X | (uint)scaled.Y << 8 | (uint)scaled.Z << 16 | (uint)scaled.W << 24;
    }

    public void Quad(Sheet? sheet, Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, in Matrix3x2 place, uint color)
    {
        if (color == 0) return;
        var across = new Vector2(place.M11, place.M12) * (high.X - low.X);
        var up = new Vector2(place.M21, place.M22) * (high.Y - low.Y);
        var corner = Vector2.Transform(low, place);
        if (across.Y == 0 && up.X == 0 && across.X * up.Y is not 0 and > -1e9f and < 1e9f)
        {
            Upright(sheet, corner, corner + across + up, uvLow, uvHigh, color);
            return;
        }
        Quad(sheet,
            new(corner, uvLow, color),
            new(corner + across, new(uvHigh.X, uvLow.Y), color),
            new(corner + across + up, uvHigh, color),
            new(corner + up, new(uvLow.X, uvHigh.Y), color));
    }

    // An upright rectangle is cut by moving its sides: so it stays a rectangle to the last bit, which is filled much faster without a graphics card.
    void Upright(Sheet? sheet, Vector2 corner, Vector2 end, Vector2 uvLow, Vector2 uvHigh, uint color)
    {
        var (from, to) = (Vector2.Clamp(corner, Window.Low, Window.High), Vector2.Clamp(end, Window.Low, Window.High));
        if (from.X == to.X || from.Y == to.Y) return;
        var perPixel = (uvHigh - uvLow) / (end - corner);
        uvLow += (from - corner) * perPixel;
        uvHigh += (to - end) * perPixel;
        Put(sheet,
            new(from, uvLow, color), new(new(to.X, from.Y), new(uvHigh.X, uvLow.Y), color), new(to, uvHigh, color),
            new(new(from.X, to.Y), new(uvLow.X, uvHigh.Y), color),
            Vector2.Min(from, to), Vector2.Max(from, to));
    }

    /// <summary>Draws a quad between any four corners, in order round it.</summary>
    public void Quad(Sheet? sheet, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        var low = Vector2.Min(Vector2.Min(a.At, b.At), Vector2.Min(c.At, d.At));
        var high = Vector2.Max(Vector2.Max(a.At, b.At), Vector2.Max(c.At, d.At));
        Vector2 from = Window.Low, to = Window.High;
        if (low.X >= to.X || low.Y >= to.Y || high.X <= from.X || high.Y <= from.Y || !(high.X - low.X < 1e6f)) return;
        if (low.X >= from.X && low.Y >= from.Y && high.X <= to.X && high.Y <= to.Y)
        {
            Put(sheet, a, b, c, d, low, high);
            return;
        }
        polygon[0] = a;
        polygon[1] = b;
        polygon[2] = c;
        polygon[3] = d;
        var corners = Cut(Cut(Cut(Cut(4, Vector2.UnitX, from.X), -Vector2.UnitX, -to.X), Vector2.UnitY, from.Y), -Vector2.UnitY, -to.Y);
        low = Vector2.Max(low, from);
        high = Vector2.Min(high, to);
        for (var i = 1; i + 1 < corners; i += 2)
            Put(sheet, polygon[0], polygon[i], polygon[i + 1], polygon[Math.Min(i + 2, corners - 1)], low, high);
    }

    void Put(Sheet? sheet, in Vertex a, in Vertex b, in Vertex c, in Vertex d, Vector2 low, Vector2 high)
    {
        if (corners != null) Toned(sheet, Coloured(a), Coloured(b), Coloured(c), Coloured(d), low, high);
        else if (Tone != null) Toned(sheet, a, b, c, d, low, high);
        else Add(sheet, a, b, c, d, low, high);
    }

    Vertex Coloured(in Vertex it) => it with { Color = Mix(corners!.At(Vector2.Transform(it.At, toCorners))) };

    // Halfway to grey, the grey quad is drawn over the coloured one. To brighten a quad, it is drawn once more and added.
    void Toned(Sheet? sheet, in Vertex a, in Vertex b, in Vertex c, in Vertex d, Vector2 low, Vector2 high)
    {
        var (grey, light) = (Math.Clamp(Tone?.Grey ?? 0, 0, 1), Math.Clamp(Tone?.Light ?? 0, 0, 1));
        var shown = grey > 0 ? sheet?.Greyed : sheet;
        if (grey < 1) Add(sheet, a, b, c, d, low, high);
        if (grey > 0) Add(shown, Share(a, grey), Share(b, grey), Share(c, grey), Share(d, grey), low, high);
        if (light > 0) Add(shown, Share(a, light, 0), Share(b, light, 0), Share(c, light, 0), Share(d, light, 0), low, high);

        static Vertex Share(in Vertex it, float share, float alpha = 1) => it with
        {
            Color = (uint)((it.Color & 255) * share) | (uint)((it.Color >> 8 & 255) * share) << 8 | (uint)((it.Color >> 16 & 255) * share) << 16
                | (uint)((it.Color >> 24) * share * alpha) << 24,
        };
    }

    void Add(Sheet? sheet, in Vertex a, in Vertex b, in Vertex c, in Vertex d, Vector2 low, Vector2 high)
    {
        if (count + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        vertices[count] = a;
        vertices[count + 1] = b;
        vertices[count + 2] = c;
        vertices[count + 3] = d;
        Batches.Add(sheet, count / 4, low, high);
        count += 4;
    }

    // Keeps the part of the polygon for which side · place is at least limit.
    int Cut(int corners, Vector2 side, float limit)
    {
        var kept = 0;
        for (var i = 0; i < corners; i++)
        {
            ref readonly var here = ref polygon[i];
            ref readonly var next = ref polygon[i + 1 == corners ? 0 : i + 1];
            float inside = Vector2.Dot(side, here.At) - limit, nextInside = Vector2.Dot(side, next.At) - limit;
            if (inside >= 0) cut[kept++] = here;
            if (inside >= 0 != nextInside >= 0)
            {
                var share = inside / (inside - nextInside);
                cut[kept++] = new(Vector2.Lerp(here.At, next.At, share), Vector2.Lerp(here.Uv, next.Uv, share), share < 0.5f ? here.Color : next.Color);
            }
        }
        cut.AsSpan(0, kept).CopyTo(polygon);
        return kept;
    }
}
