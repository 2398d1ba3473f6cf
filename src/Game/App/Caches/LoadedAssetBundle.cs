namespace Tolmira;

/// <summary>Content that was loaded together, and the tags of those who still need it.</summary>
public sealed class LoadedAssetBundle
{
    readonly HashSet<string> tags = [];

    public LoadedAssetBundle(string name, IReadOnlyList<string> bundle, string tag)
    {
        (this.name, this.bundle) = (name, bundle);
        AddTag(tag);
    }

    public string name { get; }

    /// <summary>The names of its pieces.</summary>
    public IReadOnlyList<string> bundle { get; }

    /// <summary>Nobody needs it any more.</summary>
    public bool unloadable => tags.Count == 0;

    public void AddTag(string tag)
    {
        if (tag.Length > 0)
            tags.Add(tag);
    }

    /// <returns>Whether the tag was among those who needed the content.</returns>
    public bool RemoveTag(string tag) => tags.Remove(tag);
}
