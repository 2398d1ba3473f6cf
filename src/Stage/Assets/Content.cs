using System.Collections.Concurrent;

namespace Tolmira.Stage;

/// <summary>What a folder of baked content holds, by path. It never changes, so all stages of a process share it.</summary>
sealed class Content
{
    static readonly ConcurrentDictionary<string, Lazy<Content>> read = new();

    public string Folder { get; }
    public IReadOnlyList<BakedSheet> Sheets { get; }
    public Dictionary<string, BakedPicture> Pictures { get; }
    public Dictionary<string, BakedFont> Fonts { get; }
    public Dictionary<string, BakedClip> Clips { get; }
    public HashSet<string> Texts { get; }

    Content(string folder)
    {
        var baked = File.Exists(BakedContent.IndexFile(folder)) ? BakedContent.Read(folder) : new();
        Folder = folder;
        Sheets = baked.Sheets;
        Pictures = ByPath(baked.Pictures, static picture => picture.Path);
        Fonts = ByPath(baked.Fonts, static font => font.Path);
        Clips = ByPath(baked.Clips, static clip => clip.Path);
        Texts = new(baked.Texts, StringComparer.OrdinalIgnoreCase);
    }

    public static Content Of(string folder) => read.GetOrAdd(folder, static path => new(() => new(path))).Value;

    static Dictionary<string, T> ByPath<T>(List<T> list, Func<T, string> path) => list.ToDictionary(path, StringComparer.OrdinalIgnoreCase);
}
