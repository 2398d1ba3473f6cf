namespace Tolmira.Stage;

/// <summary>One stage's pictures, letters and clips, each made at its first use and then kept. Texts are read anew each time.</summary>
sealed class Library
{
    readonly Dictionary<string, Texture> textures = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Font> fonts = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Clip> clips = new(StringComparer.OrdinalIgnoreCase);
    readonly Sheet?[] sheets;
    readonly Content content;
    readonly Func<string, bool>? readsLater;

    public Library(StageOptions options)
    {
        content = Content.Of(Path.Combine(AppContext.BaseDirectory, options.ContentFolder));
        sheets = new Sheet?[content.Sheets.Count];
        readsLater = options.ReadsLater;
    }

    public IEnumerable<Texture> Textures => textures.Values;
    public IEnumerable<string> Clips => content.Clips.Keys;

    public string? Text(string path) => content.Texts.Contains(path) ? File.ReadAllText(BakedContent.TextFile(content.Folder, path)) : null;

    public Texture? Texture(string path) => Get(path, textures, content.Pictures, baked => new(baked, SheetAt(baked.Sheet)));

    public Sprite? Sprite(string path) => Get(path, sprites, content.Pictures, baked =>
        new(Texture(path)!, new(0, 0, baked.Width, baked.Height), baked.Pivot, baked.PixelsPerUnit, baked.Border));

    public Font? Font(string path) => Get(path, fonts, content.Fonts, baked => new(baked, SheetAt(baked.Sheet)));

    public Clip? Clip(string path) => Get(path, clips, content.Clips, baked => new(baked, BakedContent.ClipFile(content.Folder, baked.Path)));

    public void Trim(GCCollectionMode collection)
    {
        var held = new List<Action>();
        Loosen(textures, held);
        Loosen(sprites, held);
        Loosen(clips, held);
        GC.Collect(GC.MaxGeneration, collection, blocking: true, compacting: collection == GCCollectionMode.Aggressive);
        foreach (var keep in held) keep();
        var used = textures.Values.Select(texture => texture.Sheet).Concat(fonts.Values.Select(font => font.Sheet)).ToHashSet();
        for (var i = 0; i < sheets.Length; i++)
        {
            if (sheets[i] is not { } sheet || used.Contains(sheet)) continue;
            sheet.Dropped = true;
            sheets[i] = null;
        }
    }

    /// <summary>Starts to unpack one more sheet; null when all are.</summary>
    public Sheet? ReadAhead()
    {
        for (var i = 0; i < sheets.Length; i++)
            if (readsLater?.Invoke(content.Sheets[i].Name) != true && SheetAt(i).Read()) return sheets[i];
        return null;
    }

    Sheet SheetAt(int index) => sheets[index] ??= new(content.Folder, content.Sheets[index]);

    static TMade? Get<TBaked, TMade>(string path, Dictionary<string, TMade> known, Dictionary<string, TBaked> baked, Func<TBaked, TMade> make)
        where TMade : class
    {
        if (known.TryGetValue(path, out var made)) return made;
        return baked.TryGetValue(path, out var found) ? known[path] = make(found) : null;
    }

    // Lets go of a cache's entries: after the garbage collection those still in use come back as the same objects, the rest is gone.
    static void Loosen<T>(Dictionary<string, T> cache, List<Action> held) where T : class
    {
        foreach (var (path, one) in cache)
        {
            var weak = new WeakReference<T>(one);
            held.Add(() => { if (weak.TryGetTarget(out var alive)) cache[path] = alive; });
        }
        cache.Clear();
    }
}
