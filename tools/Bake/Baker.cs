using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>The whole run: content/ in, the game's folder out.</summary>
static class Baker
{
    public static void Bake(string source, string target)
    {
        source = Path.GetFullPath(source);
        target = Path.GetFullPath(target);
        var cache = new Cache(Path.TrimEndingDirectorySeparator(target) + "-cache");
        var content = new BakedContent();
        var output = new Output(target);
        var faults = new List<SourceFault>();
        foreach (Action part in (Action[])[
            () => PictureBaker.Bake(Path.Combine(source, "art"), Path.Combine(source, "type"), cache, content, output),
            () => ClipBaker.Bake(Path.Combine(source, "sound"), cache, content, output),
            () => TextBaker.Bake(source, content, output)])
        {
            try { part(); }
            catch (SourceFaults found) { faults.AddRange(found.All); }
            catch (SourceFault found) { faults.Add(found); }
        }
        if (faults.Count > 0) throw new SourceFaults(faults);
        content.Write(target);
        output.Keep(BakedContent.IndexFile(target));
        output.RemoveOthers();
        cache.Trim();
    }

    /// <summary>content/ of the repository that the current folder lies in.</summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "art"))) return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException("Start this inside the repository: no content/art above the current folder.");
    }
}

/// <summary>The target folder. Files that come out as they were stay untouched, so that nobody copies them again.</summary>
sealed class Output(string folder)
{
    readonly HashSet<string> kept = [];

    public string Folder { get; } = folder;

    public void Write(string file, byte[] bytes)
    {
        Keep(file);
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    public void Keep(string file) { lock (kept) kept.Add(file); }

    public void RemoveOthers()
    {
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            if (!kept.Contains(file)) File.Delete(file);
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
