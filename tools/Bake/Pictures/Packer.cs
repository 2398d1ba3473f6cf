using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>
/// Lays rectangles on as few sheets as it can. Each sheet is filled from the top: the packer keeps the lower outline of what is filled so far
/// (the skyline) and puts each rectangle, the tallest first, as high up as it fits.
/// </summary>
static class Packer
{
    public const int Top = 8;                   // rows above the pictures; the upper half is white, plain colours are drawn from there
    // Together with the rows at the top this is the largest sheet that every graphics card of the last dozen years takes.
    public const int MostWidth = 4096, MostHeight = 8192 - Top;
    const int Gap = 6;                          // so wide that neighbours don't bleed into each other while the sheet is halved twice

    /// <summary>For each size the number of its sheet and its place there. The same sizes give the same places.</summary>
    public static (int Sheet, SheetPlace Place)[] Pack(IReadOnlyList<(int Width, int Height)> sizes)
    {
        var places = new (int, SheetPlace)[sizes.Count];
        var sheets = new List<List<(int X, int Y, int Width)>>();
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ThenBy(i => i))
        {
            var (width, height) = sizes[i];
            if (width > MostWidth || height > MostHeight) throw new ArgumentException($"{width} × {height} pixels are more than a sheet holds.");
            for (var sheet = 0; ; sheet++)
            {
                if (sheet == sheets.Count) sheets.Add([(0, Top, MostWidth + Gap)]);
                if (Find(sheets[sheet], width + Gap, height) is not { } spot) continue;
                Fill(sheets[sheet], spot.Step, spot.X, spot.Y + height + Gap, width + Gap);
                places[i] = (sheet, new(spot.X, spot.Y, width, height));
                break;
            }
        }
        return places;
    }

    static (int Step, int X, int Y)? Find(List<(int X, int Y, int Width)> skyline, int width, int height)
    {
        (int Step, int X, int Y)? best = null;
        for (var step = 0; step < skyline.Count; step++)
        {
            var x = skyline[step].X;
            if (x + width > MostWidth + Gap) break;
            var y = 0;
            for (int under = step, left = width; left > 0; left -= skyline[under++].Width) y = Math.Max(y, skyline[under].Y);
            if (y + height <= Top + MostHeight && (best is null || y < best.Value.Y)) best = (step, x, y);
        }
        return best;
    }

    static void Fill(List<(int X, int Y, int Width)> skyline, int step, int x, int y, int width)
    {
        skyline.Insert(step, (x, y, width));
        var covered = width;
        while (covered > 0)
        {
            var next = skyline[step + 1];
            if (next.Width > covered) { skyline[step + 1] = (next.X + covered, next.Y, next.Width - covered); break; }
            covered -= next.Width;
            skyline.RemoveAt(step + 1);
        }
    }
}
