using SkiaSharp;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>
/// Pictures to judge the pictures by: each at the size of a cell and at half of it on the board's tiles, as the game will show it,
/// and the baked sheets themselves.
/// </summary>
static class ContactSheets
{
    const int Big = 91, Small = 45, Row = 118, Column = 250, Columns = 7;

    static readonly SKColor light = new(0xff5c70b8), dark = new(0xff4f62a6), paper = new(0xfffff3dc), ink = new(0xff5b2c12), outline = new(0xff24386f), shadow = new(0x4d2a1030);

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static void Draw(string source, string folder)
    {
        Directory.CreateDirectory(folder);
        var baked = Directory.CreateTempSubdirectory("contact-sheets").FullName;
        try
        {
            Baker.Bake(source, Path.Combine(baked, "content"));
            var content = BakedContent.Read(Path.Combine(baked, "content"));
            var sheets = content.Sheets.ConvertAll(s => Image(s, BakedPixels.Read(Path.Combine(baked, "content"), s)));
            for (var i = 0; i < sheets.Count; i++) Save(sheets[i], Path.Combine(folder, $"sheet-{content.Sheets[i].Name}.png"));
            foreach (var font in content.Fonts) DrawLetters(font, sheets[font.Sheet], Path.Combine(folder, $"{font.Path}.png"));
            foreach (var group in content.Pictures.GroupBy(p => p.Path.Split('/')[0]))
            {
                var pictures = group.OrderBy(p => p.Path, StringComparer.Ordinal).ToArray();
                using var surface = SKSurface.Create(new SKImageInfo(Columns * Column, (pictures.Length + Columns - 1) / Columns * Row));
                surface.Canvas.Clear(paper);
                for (var i = 0; i < pictures.Length; i++)
                {
                    var (x, y) = (i % Columns * Column, i / Columns * Row);
                    Show(surface.Canvas, pictures[i], sheets[pictures[i].Sheet], x, y);
                    foreach (var font in content.Fonts.Take(1)) Write(surface.Canvas, font, sheets[font.Sheet], pictures[i].Path[(group.Key.Length + 1)..], x + 2, y + Big + 16, 17, LetterLayer.Face, ink);
                }
                using var image = surface.Snapshot();
                Save(image, Path.Combine(folder, $"{group.Key}.png"));
            }
        }
        finally { Directory.Delete(baked, recursive: true); }
    }

    static void Show(SKCanvas canvas, BakedPicture picture, SKImage sheet, int x, int y)
    {
        foreach (var (left, top, size, tile) in ((int, int, int, SKColor)[])[(0, 0, Big, light), (Big, 0, Big, dark), (2 * Big, 0, Small, light), (2 * Big, Small, Small, dark)])
        {
            var cell = SKRect.Create(x + left, y + top, size, size);
            using var paint = new SKPaint { Color = tile };
            canvas.DrawRect(cell, paint);
            var fit = size / Math.Max(picture.Width, picture.Height);
            var at = SKRect.Create(cell.MidX - picture.Width * fit / 2 + picture.Left * fit, cell.MidY - picture.Height * fit / 2 + picture.Top * fit,
                picture.Place.Width / picture.Density * fit, picture.Place.Height / picture.Density * fit);
            canvas.DrawImage(sheet, Rect(picture.Place), at, smooth);
        }
    }

    /// <summary>Draws the letters from small to large, plain on paper and outlined on a tile.</summary>
    static void DrawLetters(BakedFont font, SKImage sheet, string file)
    {
        int[] sizes = [18, 22, 28, 36, 48, 64, 90, 120, 160];
        using var surface = SKSurface.Create(new SKImageInfo(2400, (int)(sizes.Sum() * font.LineHeight) + 60));
        surface.Canvas.Clear(paper);
        using var tile = new SKPaint { Color = light };
        float baseline = 0, top = 0;
        foreach (var size in sizes)
        {
            baseline += size * font.LineHeight;
            Write(surface.Canvas, font, sheet, $"Sweet {size}, AVATAR 1,250 aegs", 20, baseline, size, LetterLayer.Face, ink);
            surface.Canvas.DrawRect(1200, top, 1200, 300, tile);
            foreach (var (layer, colour) in ((LetterLayer, SKColor)[])[(LetterLayer.Shadow, shadow), (LetterLayer.Outline, outline), (LetterLayer.Face, SKColors.White)])
                Write(surface.Canvas, font, sheet, $"Level {size} ×3 Ready? aegs", 1230, baseline, size, layer, colour);
            top = baseline + size * 0.33f;
        }
        using var image = surface.Snapshot();
        Save(image, file);
    }

    /// <summary>Writes in the game's own letters, which works on a machine without fonts, too.</summary>
    static void Write(SKCanvas canvas, BakedFont font, SKImage sheet, string text, float x, float baseline, float size, LetterLayer layer, SKColor colour)
    {
        using var filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = filter };
        var previous = '\0';
        foreach (var letter in text)
        {
            if (!font.Letters.TryGetValue(letter, out var baked)) continue;
            x += font.Kerning.GetValueOrDefault((previous, letter)) * size;
            var (place, left, bottom, width, height) = baked[font.SizeFor(size), layer];
            if (width > 0) canvas.DrawImage(sheet, Rect(place), SKRect.Create(x + left * size, baseline - (bottom + height) * size, width * size, height * size), smooth, paint);
            x += baked.Advance * size;
            previous = letter;
        }
    }

    static SKRect Rect(SheetPlace place) => SKRect.Create(place.X, place.Y, place.Width, place.Height);

    static SKImage Image(BakedSheet sheet, byte[] pixels) =>
        SKImage.FromPixelCopy(new SKImageInfo(sheet.Width, sheet.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);

    static void Save(SKImage image, string file)
    {
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        png.SaveTo(to);
    }
}
