namespace Tolmira;

/// <summary>For a test scene only: holds the spark that runs along paths there, for the whole run of the game.</summary>
public class PathHolder : Singleton<PathHolder>
{
    SceneObject? path;

    /// <summary>Makes the spark, unless it exists already.</summary>
    public void Init()
    {
        if (!path.Exists && AssetUtility.InstantiatePrefab("Effects/Path/Path") is { } made)
            Object.Add(path = made);
    }
}
