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

    static readonly SKColor light = new(0xff5c70b8), dark = new(0xff4f62a6), paper = new(0xfffff3dc), ink = new(0xff5b2c12);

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
            foreach (var group in content.Pictures.GroupBy(p => p.Path.Split('/')[0]))
            {
                var pictures = group.OrderBy(p => p.Path, StringComparer.Ordinal).ToArray();
                using var surface = SKSurface.Create(new SKImageInfo(Columns * Column, (pictures.Length + Columns - 1) / Columns * Row));
                surface.Canvas.Clear(paper);
                for (var i = 0; i < pictures.Length; i++)
                    Show(surface.Canvas, pictures[i], sheets[pictures[i].Sheet], i % Columns * Column, i / Columns * Row);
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
            canvas.DrawImage(sheet, SKRect.Create(picture.Place.X, picture.Place.Y, picture.Place.Width, picture.Place.Height), at, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var font = new SKFont(SKTypeface.Default, 13);
        using var brown = new SKPaint { Color = ink, IsAntialias = true };
        canvas.DrawText(picture.Path[(picture.Path.IndexOf('/') + 1)..], x + 2, y + Big + 16, SKTextAlign.Left, font, brown);
    }

    static SKImage Image(BakedSheet sheet, byte[] pixels) =>
        SKImage.FromPixelCopy(new SKImageInfo(sheet.Width, sheet.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);

    static void Save(SKImage image, string file)
    {
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        png.SaveTo(to);
    }
}
