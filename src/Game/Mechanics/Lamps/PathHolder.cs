namespace Tolmira;

/// <summary>Holds one object that runs along paths, for the whole run of the game.</summary>
public class PathHolder : Singleton<PathHolder>
{
    SceneObject? path;

    /// <summary>Makes the object that runs along paths, unless it exists already.</summary>
    public void Init()
    {
        if (!path.Exists && AssetUtility.InstantiatePrefab("Effects/Path/Path") is { } made)
            Object.Add(path = made);
    }
}
