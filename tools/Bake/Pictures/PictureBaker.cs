using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>What goes on a sheet: the pixels, and what to do once their place is known.</summary>
sealed record SheetItem(string Sheet, Bitmap Pixels, Action<int, SheetPlace> Placed);

/// <summary>Turns SVG pictures and letters into sheets.</summary>
static class PictureBaker
{
    const int RepeatedEdge = 3;
    const string Before = "-before";
    const string First = "start";               // the game unpacks this sheet while its window opens
    const int Backdrop = 1 << 20;               // pixels; so large a picture gets a sheet of its own, which is only read when it is shown

    public static void Bake(string art, string type, Cache cache, BakedContent content, Output output)
    {
        var files = Sources.Find(art, "*.svg");
        var table = new PictureTable(Path.Combine(art, "pictures.json"));
        table.CheckNames(files.Select(f => Sources.PathOf(art, f)).ToHashSet());
        var drawn = SourceFaults.Gather([.. files.SelectMany(f => InAllColours(art, f, table))], one => Draw(one.Path, one.File, one.Text, table.For(one.Rule), cache));
        var items = new List<SheetItem>();
        foreach (var (picture, sheet, pixels) in drawn.SelectMany(p => p))
            items.Add(new(sheet, pixels, (number, place) => content.Pictures.Add(picture with { Sheet = number, Place = place })));
        foreach (var file in Sources.Find(type, "*.json"))
            items.AddRange(LetterBaker.Draw(type, file, cache, content));
        foreach (var sheet in items.GroupBy(i => i.Sheet).OrderBy(g => g.Key != First).ThenBy(g => g.Key, StringComparer.Ordinal)) Lay(sheet.Key, [.. sheet], content, output);
    }

    /// <summary>The picture as drawn and, when the table says so, in every other colour, with that colour's stamp.</summary>
    static IEnumerable<(string Path, string Rule, string File, string Text)> InAllColours(string art, string file, PictureTable table)
    {
        var path = Sources.PathOf(art, file);
        var text = File.ReadAllText(file);
        yield return (path, path, file, text);
        foreach (var (colour, swaps) in table.OtherColoursOf(path))
        {
            var other = swaps.Aggregate(text, (t, swap) => t.Replace(swap.From, swap.To, StringComparison.OrdinalIgnoreCase));
            if (SvgSource.PathData(other, "stamp") is { } stamp && SvgSource.PathData(File.ReadAllText(Path.Combine(art, "board", $"jelly-{colour}.svg")), "s") is { } outline)
                other = other.Replace(stamp, outline);
            yield return (path[..^table.ColourOf(path).Length] + colour, path, file, other);
        }
    }

    /// <summary>One picture, and one more for each part that the table names.</summary>
    static List<(BakedPicture, string Sheet, Bitmap)> Draw(string path, string file, string text, PictureRule rule, Cache cache)
    {
        var source = new SvgSource(file, text);
        return [Bake(path, null, rule.Pivot), .. rule.Parts.Select(part => Bake($"{path}/{part.Key}", part.Key, part.Value))];

        (BakedPicture, string, Bitmap) Bake(string name, string? part, float[]? pivot)
        {
            if (part != null && !source.HasLayer(part)) throw new SourceFault(file, 1, $"pictures.json names the part \"{part}\", but no group has this id.");
            var madeFrom = $"{text}\0{rule.Density}\0{rule.Blur}\0{part}\0{string.Join(',', rule.Parts.Keys)}";
            var whole = Bitmap.Load(cache.Get(madeFrom, () => source.Draw(rule.Density, part, rule.Parts.Keys, rule.Blur).Save()));
            var seen = rule.Sheet ? new(0, 0, whole.Width, whole.Height) : whole.Visible();     // the game cuts sheets up at fixed places
            if (seen.Width > Packer.MostWidth || seen.Height > Packer.MostHeight) throw new SourceFault(file, 1, $"{seen.Width} × {seen.Height} baked pixels don't fit on a sheet.");
            var cut = whole.Cut(seen);
            var picture = new BakedPicture(name, 0, seen, rule.Density, source.Width, source.Height, seen.X / rule.Density, seen.Y / rule.Density)
            {
                Pivot = PictureRule.PivotAt(pivot, source.Width, source.Height),
                PixelsPerUnit = rule.Unit ?? 100,
                Border = rule.Border,
                Outline = IsTouched(path) ? Outline.Of(cut.Width, cut.Pixels) : null,
            };
            return (picture, rule.Sheet || seen.Width * seen.Height > Backdrop ? name.Replace('/', '-') : SheetOf(path), cut);
        }
    }

    /// <summary>Whether a picture needs its outline: things of the house answer a tap by it.</summary>
    static bool IsTouched(string path) => path.StartsWith("home/", StringComparison.Ordinal) && !path.EndsWith(Before, StringComparison.Ordinal);

    /// <summary>
    /// The name of the sheet that a picture belongs on. Each room of the house has its own, and one more for how it was before, which nobody needs
    /// once it is finished. What the loading screen shows has a small one, so that the first picture waits for no other. All the rest, for levels
    /// and interface, shares one.
    /// </summary>
    static string SheetOf(string path)
    {
        if (!path.StartsWith("home/", StringComparison.Ordinal) && !path.StartsWith(First + '/', StringComparison.Ordinal)) return "game";
        return Path.GetDirectoryName(path)!.Replace('/', '-').Replace('\\', '-') + (path.EndsWith(Before, StringComparison.Ordinal) ? Before : "");
    }

    static void Lay(string name, SheetItem[] items, BakedContent content, Output output)
    {
        var places = Packer.Pack([.. items.Select(i => (i.Pixels.Width, i.Pixels.Height))]);
        var first = content.Sheets.Count;
        foreach (var page in places.GroupBy(p => p.Sheet, p => p.Place).OrderBy(p => p.Key))
            content.Sheets.Add(new(page.Key == 0 ? name : $"{name}-{page.Key + 1}", page.Max(p => p.X + p.Width), page.Max(p => p.Y + p.Height)));
        var pages = content.Sheets.Skip(first).Select(s => new Bitmap(s.Width, s.Height)).ToArray();
        for (var i = 0; i < items.Length; i++)
        {
            var (page, place) = places[i];
            pages[page].Put(items[i].Pixels, place.X, place.Y, RepeatedEdge);
            items[i].Placed(first + page, place);
        }
        foreach (var page in pages) page.Pixels.AsSpan(0, page.Width * 4 * Packer.Top / 2).Fill(255);
        for (var i = 0; i < pages.Length; i++)
            output.Add(BakedContent.SheetFile(output.Folder, content.Sheets[first + i].Name), BakedPixels.Pack(content.Sheets[first + i], pages[i].Pixels));
    }
}
