namespace Tolmira;

/// <summary>
/// Makes objects from paths, and takes them back. Pools are asked first: what comes from one has its usual size, and is otherwise as its last user
/// left it.
/// </summary>
public static partial class AssetUtility
{
    /// <summary>
    /// Makes an object or borrows a pooled one, neither placed nor named. Without <paramref name="instantiate"/> answers the template itself, which
    /// nobody may change.
    /// </summary>
    public static SceneObject? InstantiatePrefab(string? path, bool check = true, bool instantiate = true)
    {
        if (string.IsNullOrEmpty(path))
        {
            if (check)
                TolmiraDebug.LogError("AssetUtility::InstantiatePrefab: assetName = " + path);
            return null;
        }
        // A look at the template must not borrow anything: nobody would give it back.
        if (!instantiate)
            return LoadAsset(path, check);
        if (GameObjectPoolManager.Instance is not { } pools)
            TolmiraDebug.LogError("AssetUtility::GameObjectPoolManager is null.");
        else if (pools.Get(path) is { } pooled)
            return pooled.Object;

        var made = Assets.Make(WithoutExtension(path));
        if (made is null)
            Missing(path, check);
        made.PlayParticle();
        return made;
    }

    public static SceneObject? LoadAsset(string path, bool check) => Assets.Template(WithoutExtension(path)) ?? Missing(path, check);

    public static void PoolDestroy(SceneObject? obj, float delay, bool checkChildInPool)
    {
        if (GameObjectPoolManager.Instance is { } pools)
            pools.Release(obj, delay, checkChildInPool);
        else
            obj.Living?.Destroy(delay);
    }

    /// <summary>Templates are found without their extension, pools by the whole path.</summary>
    public static string WithoutExtension(string path) => Path.ChangeExtension(path, null);

    static SceneObject? Missing(string path, bool check)
    {
        if (check)
            TolmiraDebug.LogError("AssetUtility: there is no template: " + path);
        return null;
    }
}
