using System.Text.Json;
using SkiaSharp;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>
/// The letters of <c>content/type</c> are centre lines: a wide, round stroke makes the face, a wider one the outline, and the blurred outline is the
/// shadow. Each is drawn in several sizes, because a letter shrunk to half its size is no longer sharp.
/// </summary>
static class LetterBaker
{
    const string Sheet = "game";                // texts stand between pictures: on one sheet they go out in one batch
    const string AlsoBig = "×’…–";              // beyond these and plain English, letters take the next smaller size in big titles

    /// <summary>Pixels of one em; the outline is a little stronger where it is only two pixels wide.</summary>
    static readonly (int Size, float Outline)[] sizes = [(26, 60), (46, 56), (84, 54), (160, 54)];
    const float ShadowDrop = 60, ShadowBlur = 35;

    sealed record Source(float UnitsPerEm, float CapHeight, float Ascender, float Descender, float LineHeight, float StrokeWidth,
        Dictionary<string, Glyph> Glyphs, Dictionary<string, float> Kerning);
    sealed record Glyph(float Advance, string Path);

    public static IEnumerable<SheetItem> Draw(string folder, string file, Cache cache, BakedContent content)
    {
        var text = File.ReadAllText(file);
        var source = SourceText.Json<Source>(file, text, JsonSerializerOptions.Web);

        var em = source.UnitsPerEm;
        var font = new BakedFont(Sources.PathOf(folder, file), 0, source.CapHeight / em, source.Ascender / em, source.Descender / em, source.LineHeight / em,
            [.. sizes.Select(s => (float)s.Size)]);
        foreach (var (pair, by) in source.Kerning) font.Kerning[(pair[0], pair[1])] = by / em;
        var at = content.Fonts.Count;
        content.Fonts.Add(font);

        var drawn = SourceFaults.Gather([.. source.Glyphs], glyph =>
        {
            using var line = SKPath.ParseSvgPathData(glyph.Value.Path)
                ?? throw new SourceFault(file, SourceText.LineOf(text, $"\"{glyph.Key}\": {{"), $"the path of the letter \"{glyph.Key}\" has a fault.");
            return Pictures(line, glyph.Key[0], source, cache, glyph.Value.Path);
        });
        var items = new List<SheetItem>();
        foreach (var ((letter, glyph), pictures) in source.Glyphs.Zip(drawn))
        {
            var baked = font.Letters[letter[0]] = new(glyph.Advance / em, new LetterPicture[sizes.Length * 3]);
            for (var i = 0; i < pictures.Length; i++)
            {
                var slot = i;
                if (pictures[i] is not var (pixels, picture)) continue;
                items.Add(new(Sheet, pixels, (sheet, place) =>
                {
                    content.Fonts[at] = content.Fonts[at] with { Sheet = sheet };
                    baked.Pictures[slot] = picture with { Place = place };
                    // What isn't drawn in its own size borrows the next smaller one.
                    for (var bigger = slot + 3; bigger < pictures.Length && pictures[bigger] == null; bigger += 3) baked.Pictures[bigger] = baked.Pictures[slot];
                }));
            }
        }
        return items;
    }

    static (Bitmap Pixels, LetterPicture Picture)?[] Pictures(SKPath line, char letter, Source source, Cache cache, string path)
    {
        var pictures = new (Bitmap, LetterPicture)?[sizes.Length * 3];
        if (line.IsEmpty) return pictures;
        for (var size = 0; size < sizes.Length; size++)
        {
            if (size == sizes.Length - 1 && letter > '~' && !AlsoBig.Contains(letter)) continue;
            var (pixels, outline) = sizes[size];
            foreach (var layer in Enum.GetValues<LetterLayer>())
                if (layer != LetterLayer.Shadow || size < sizes.Length - 2)         // a blur loses nothing when it is drawn larger
                    pictures[size * 3 + (int)layer] = Picture(line, layer, pixels / source.UnitsPerEm, source.StrokeWidth + (layer == LetterLayer.Face ? 0 : 2 * outline), pixels, cache, path);
        }
        return pictures;
    }

    static (Bitmap, LetterPicture) Picture(SKPath line, LetterLayer layer, float scale, float stroke, int em, Cache cache, string path)
    {
        var shadow = layer == LetterLayer.Shadow;
        var reach = stroke / 2 + (shadow ? 3 * ShadowBlur : 0);
        var box = SKRect.Inflate(line.TightBounds, reach, reach);
        if (shadow) box.Offset(0, ShadowDrop);
        int left = (int)MathF.Floor(box.Left * scale) - 1, top = (int)MathF.Floor(box.Top * scale) - 1;
        int width = (int)MathF.Ceiling(box.Right * scale) + 1 - left, height = (int)MathF.Ceiling(box.Bottom * scale) + 1 - top;

        var bitmap = Bitmap.Load(cache.Get($"{path}\0{layer}\0{scale}\0{stroke}", () => Bitmap.Draw(width, height, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
            using var blur = shadow ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur) : null;
            paint.MaskFilter = blur;
            canvas.Translate(-left, -top);
            canvas.Scale(scale);
            if (shadow) canvas.Translate(0, ShadowDrop);
            canvas.DrawPath(line, paint);
        }).Save()));
        return (bitmap, new(default, (float)left / em, -(float)(top + height) / em, (float)width / em, (float)height / em));
    }
}
