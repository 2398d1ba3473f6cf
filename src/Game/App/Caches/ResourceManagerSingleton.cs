namespace Tolmira;

public enum ResourceType { Text, Json, Bin, Texture, Prefab }

/// <param name="url">The file; pictures and templates are found by their names.</param>
public sealed record ResourceItem(string name, ResourceType type, string url = "");

/// <summary>For developers: reads content piece by piece, one in each frame, and keeps it by its name.</summary>
public sealed class ResourceManagerSingleton : Singleton<ResourceManagerSingleton>, IEveryFrame
{
    readonly Dictionary<(ResourceType, string), object> cache = [];
    readonly Queue<ResourceItem> waitingItems = [];

    public event Action<ResourceItem>? ItemLoadComplete;
    public event Action? AllLoadComplete;

    /// <summary>Where the game's content lies.</summary>
    public static string streamingAssetsURL { get; } = Path.Combine(AppContext.BaseDirectory, Game.Options.ContentFolder) + "/";

    public void LoadResources(IEnumerable<ResourceItem> items)
    {
        foreach (var item in items)
            waitingItems.Enqueue(item);
    }

    public void EveryFrame()
    {
        if (!waitingItems.TryDequeue(out var item))
            return;
        if (Read(item) is { } found)
            cache[(item.type, item.name)] = found;
        else
            TolmiraDebug.LogError($"There is no {item.type} \"{item.name}\".");
        ItemLoadComplete?.Invoke(item);
        if (waitingItems.Count == 0)
            AllLoadComplete?.Invoke();
    }

    public bool IsResourceLoaded(string name, ResourceType type) => cache.ContainsKey((type, name));
    public bool IsConfigLoaded(string name) => IsResourceLoaded(name, ResourceType.Json);

    // Null for what isn't there; with "remove" it leaves the cache.
    public string? GetText(string name, bool remove) => Get<string>(ResourceType.Text, name, remove);
    public TolmiraJSONObject? GetJson(string name, bool remove) => Get<TolmiraJSONObject>(ResourceType.Json, name, remove);
    public byte[]? GetBytes(string name, bool remove) => Get<byte[]>(ResourceType.Bin, name, remove);
    public Texture? GetTexture(string name, bool remove) => Get<Texture>(ResourceType.Texture, name, remove);
    public SceneObject? GetPrefab(string name, bool remove) => Get<SceneObject>(ResourceType.Prefab, name, remove);
    public TolmiraJSONObject? GetConfig(string name, bool remove) => GetJson(name, remove);

    T? Get<T>(ResourceType type, string name, bool remove) where T : class
    {
        var found = cache.GetValueOrDefault((type, name)) as T;
        if (remove)
            cache.Remove((type, name));
        return found;
    }

    static object? Read(ResourceItem item) => item.type switch
    {
        ResourceType.Text => FileUtil.ReadAllText(item.url),
        ResourceType.Json => TolmiraJSON.Deserialize(FileUtil.ReadAllText(item.url) ?? "", omitError: true),
        ResourceType.Bin => FileUtil.ReadAllBytes(item.url),
        ResourceType.Texture => Assets.Texture(item.name),
        _ => Assets.Template(item.name),
    };
}
