using System.Text;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>Bakes all of content/ into the game's folder.</summary>
static class Baker
{
    public static void Bake(string source, string target)
    {
        source = Path.GetFullPath(source);
        target = Path.GetFullPath(target);
        using var alone = WaitForOthers(Path.TrimEndingDirectorySeparator(target) + "-lock");
        var cache = new Cache(Path.TrimEndingDirectorySeparator(target) + "-cache");
        var content = new BakedContent();
        var output = new Output(target);
        var faults = new List<SourceFault>();
        foreach (var part in (Action[])[
            () => BakePictures(Path.Combine(source, "art"), Path.Combine(source, "type"), cache, content, output),
            () => ClipBaker.Bake(Path.Combine(source, "sound"), cache, content, output),
            () => TextBaker.Bake(TextBaker.Tables(source), content, output),
            () => TextBaker.Bake(LevelBaker.Bake(Path.Combine(source, "levels")), content, output)])
        {
            try { part(); }
            catch (SourceFaults found) { faults.AddRange(found.All); }
            catch (SourceFault found) { faults.Add(found); }
        }
        if (faults.Count > 0) throw new SourceFaults(faults);
        output.Save(content);
        cache.Trim();
    }

    /// <summary>
    /// Bakes pictures and letters. While none of them has changed, all sheets come from the cache at once: to pack them takes seconds.
    /// </summary>
    static void BakePictures(string art, string type, Cache cache, BakedContent content, Output output)
    {
        var sources = new StringBuilder("sheets");
        foreach (var file in Sources.Find(art, "*").Concat(Sources.Find(type, "*")))
            sources.Append('\0').Append(Path.GetRelativePath(art, file)).Append('\0').Append(File.ReadAllText(file));
        var wasDrawn = false;
        using var from = new BinaryReader(new MemoryStream(cache.Get(sources.ToString(), Draw)), Encoding.UTF8);
        cache.KeepsAll |= !wasDrawn;                                  // the single pictures are wanted again with the next change
        var drawn = BakedContent.Read(from)!;
        content.Sheets.AddRange(drawn.Sheets);
        content.Pictures.AddRange(drawn.Pictures);
        content.Fonts.AddRange(drawn.Fonts);
        foreach (var sheet in drawn.Sheets)
            output.Add(BakedContent.SheetFile(output.Folder, sheet.Name), from.ReadBytes(from.ReadInt32()));

        byte[] Draw()
        {
            wasDrawn = true;
            var (made, sheets) = (new BakedContent(), new Output(output.Folder));
            PictureBaker.Bake(art, type, cache, made, sheets);
            var file = new MemoryStream();
            using var to = new BinaryWriter(file, Encoding.UTF8);
            made.Write(to);
            foreach (var sheet in made.Sheets)
            {
                var packed = sheets[BakedContent.SheetFile(output.Folder, sheet.Name)];
                to.Write(packed.Length);
                to.Write(packed);
            }
            return file.ToArray();
        }
    }

    /// <summary>
    /// Waits until no other build writes into the game's folder, and keeps others out until the answer is closed. Two builds may run at once, say of
    /// the game and of its tests.
    /// </summary>
    static FileStream WaitForOthers(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        while (true)
        {
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose); }
            catch (IOException) { Thread.Sleep(50); }
        }
    }

    /// <summary>content/ of the repository that the current folder lies in.</summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "art"))) return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException("Start this inside the repository: no content/art above the current folder.");
    }
}

/// <summary>The target folder. Nothing is written before everything has been baked: a half new folder would show wrong pictures.</summary>
sealed class Output(string folder)
{
    readonly Dictionary<string, byte[]> files = [];

    public string Folder { get; } = folder;

    public byte[] this[string file] => files[file];

    public void Add(string file, byte[] bytes) => files.Add(file, bytes);

    public void Save(BakedContent content)
    {
        Directory.CreateDirectory(Folder);
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            if (!files.ContainsKey(file)) File.Delete(file);
        Parallel.ForEach(files, file => Write(file.Key, file.Value));
        content.Write(Folder);
    }

    /// <summary>
    /// Writes a file, unless it is there as it should be: then nobody has to copy it again. It is made anew instead of changed, because programs that
    /// were built before have links to the old one.
    /// </summary>
    static void Write(string file, byte[] bytes)
    {
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Delete(file);
        File.WriteAllBytes(file, bytes);
    }
}

static class Sources
{
    /// <summary>Path as the game asks for it: below <paramref name="folder"/>, with slashes, without extension.</summary>
    public static string PathOf(string folder, string file) => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');

    /// <summary>All files of a kind below a folder, in an order that is the same on every machine.</summary>
    public static string[] Find(string folder, string pattern) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).OrderBy(f => f, StringComparer.Ordinal)] : [];
}
