using SkiaSharp;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>Pixels as the game wants them: RGBA, colours multiplied by alpha, from the upper left.</summary>
sealed record Bitmap(int Width, int Height, byte[] Pixels)
{
    public Bitmap(int width, int height) : this(width, height, new byte[width * height * 4]) { }

    public static unsafe Bitmap Draw(int width, int height, Action<SKCanvas> draw)
    {
        var bitmap = new Bitmap(width, height);
        fixed (byte* pixels = bitmap.Pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels, width * 4);
            draw(surface.Canvas);
            surface.Flush();
        }
        return bitmap;
    }

    /// <summary>The smallest part that holds all that is visible, with one clear pixel around it where there is room, for a soft edge.</summary>
    public SheetPlace Visible()
    {
        int left = Width, top = Height, right = -1, bottom = -1;
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                if (Pixels[(y * Width + x) * 4 + 3] != 0)
                {
                    left = Math.Min(left, x); right = Math.Max(right, x);
                    top = Math.Min(top, y); bottom = y;
                }
        if (right < 0) return new(0, 0, 1, 1);
        (left, top) = (Math.Max(0, left - 1), Math.Max(0, top - 1));
        return new(left, top, Math.Min(Width, right + 2) - left, Math.Min(Height, bottom + 2) - top);
    }

    public Bitmap Cut(SheetPlace part)
    {
        var cut = new Bitmap(part.Width, part.Height);
        for (var y = 0; y < part.Height; y++)
            Pixels.AsSpan(((part.Y + y) * Width + part.X) * 4, part.Width * 4).CopyTo(cut.Pixels.AsSpan(y * part.Width * 4));
        return cut;
    }

    /// <summary>
    /// Copies another picture into this one and repeats its outermost pixels around it, so that smoothing at its edge never meets a neighbour.
    /// </summary>
    public void Put(Bitmap picture, int x, int y, int repeat)
    {
        for (var row = -repeat; row < picture.Height + repeat; row++)
        {
            if (y + row < 0 || y + row >= Height) continue;
            var from = picture.Pixels.AsSpan(Math.Clamp(row, 0, picture.Height - 1) * picture.Width * 4, picture.Width * 4);
            var to = Pixels.AsSpan((y + row) * Width * 4, Width * 4);
            from.CopyTo(to[(x * 4)..]);
            for (var i = 1; i <= repeat; i++)
            {
                if (x - i >= 0) from[..4].CopyTo(to[((x - i) * 4)..]);
                if (x + picture.Width - 1 + i < Width) from[^4..].CopyTo(to[((x + picture.Width - 1 + i) * 4)..]);
            }
        }
    }

    public byte[] Save() => [.. BitConverter.GetBytes(Width), .. BitConverter.GetBytes(Height), .. Pixels];
    public static Bitmap Load(byte[] saved) => new(BitConverter.ToInt32(saved, 0), BitConverter.ToInt32(saved, 4), saved[8..]);
}
