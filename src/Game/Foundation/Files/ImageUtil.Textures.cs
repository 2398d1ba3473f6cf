namespace TolmiraKit.Utils;

/// <summary>Pictures made out of other pictures.</summary>
public static partial class ImageUtil
{
    /// <summary>Scales a picture by a factor for its width and one for its height; each new pixel is the average of what it covers.</summary>
    public static Texture ScaleTexture2D(Texture source, float width, float height)
    {
        var from = source.Read();
        var to = new Pixels(Scaled(from.Width, width), Scaled(from.Height, height), []) { Density = from.Density };
        if ((to.Width, to.Height) == (from.Width, from.Height))
            return source;
        to = to with { Rgba = new byte[to.Width * to.Height * 4] };
        var (columns, rows) = (Shares(from.Width, to.Width), Shares(from.Height, to.Height));
        Span<float> sum = stackalloc float[4];
        for (var y = 0; y < to.Height; y++)
            for (var x = 0; x < to.Width; x++)
            {
                sum.Clear();
                foreach (var (row, high) in rows[y])
                    foreach (var (column, wide) in columns[x])
                        for (var channel = 0; channel < 4; channel++)
                            sum[channel] += from[column, row][channel] * wide * high;
                for (var channel = 0; channel < 4; channel++)
                    to[x, y][channel] = (byte)MathF.Round(sum[channel]);
            }
        return new(source.Name, to);

        static int Scaled(int length, float by) => Math.Max((int)MathF.Round(length * by), 1);
    }

    /// <summary>For each new pixel along an axis: the old ones it covers, and how much of it each of them makes up.</summary>
    static (int Pixel, float Share)[][] Shares(int from, int to)
    {
        var step = (float)from / to;
        return [.. Enumerable.Range(0, to).Select(place =>
        {
            var (start, end) = (place * step, Math.Min((place + 1) * step, from));
            var first = (int)start;
            var covered = Enumerable.Range(first, Math.Max(1, (int)MathF.Ceiling(end) - first));
            return covered.Select(pixel => (pixel, (Math.Min(end, pixel + 1) - Math.Max(start, pixel)) / (end - start))).ToArray();
        })];
    }

    /// <summary>Cuts off a picture's clear margins; an empty picture stays as it is.</summary>
    /// <param name="symmetric">True cuts opposite margins alike, so that the middle stays the middle.</param>
    public static Texture TrimTexture2D(Texture source, bool symmetric)
    {
        var from = source.Read();
        var (left, right) = Margins(from.Width, column => IsClear(from, column, 0, 0, 1, from.Height));
        var (bottom, top) = Margins(from.Height, row => IsClear(from, 0, row, 1, 0, from.Width));
        if (left == from.Width)
            return source;
        if (symmetric)
            (left, bottom) = (right, top) = (Math.Min(left, right), Math.Min(bottom, top));
        var (width, height) = (from.Width - left - right, from.Height - bottom - top);
        var to = new Pixels(width, height, new byte[width * height * 4]) { Density = from.Density };
        for (var y = 0; y < height; y++)
            from.Rgba.AsSpan((left + (bottom + y) * from.Width) * 4, width * 4).CopyTo(to.Rgba.AsSpan(y * width * 4));
        return new(source.Name, to);
    }

    static (int Before, int After) Margins(int length, Func<int, bool> isClear)
    {
        var (before, after) = (0, 0);
        while (before < length && isClear(before))
            before++;
        while (after < length - before && isClear(length - 1 - after))
            after++;
        return (before, after);
    }

    static bool IsClear(Pixels pixels, int x, int y, int right, int up, int count)
    {
        for (var i = 0; i < count; i++)
            if (pixels[x + i * right, y + i * up][3] != 0)
                return false;
        return true;
    }
}
