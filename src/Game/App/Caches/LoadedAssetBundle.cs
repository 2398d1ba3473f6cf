namespace Tolmira;

/// <summary>For developers: content that was loaded together, and the tags of those who still need it.</summary>
public sealed class LoadedAssetBundle
{
    readonly HashSet<string> tags = [];

    public LoadedAssetBundle(string name, IReadOnlyList<string> bundle, string tag)
    {
        (this.name, this.bundle) = (name, bundle);
        AddTag(tag);
    }

    public string name { get; }

    /// <summary>The names of the pieces that were loaded together.</summary>
    public IReadOnlyList<string> bundle { get; }

    /// <summary>Whether nobody needs the content any more.</summary>
    public bool unloadable => tags.Count == 0;

    public void AddTag(string tag)
    {
        if (tag.Length > 0)
            tags.Add(tag);
    }

    /// <returns>Whether the tag was among those who needed the content.</returns>
    public bool RemoveTag(string tag) => tags.Remove(tag);
}
