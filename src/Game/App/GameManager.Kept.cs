namespace Tolmira;

/// <summary>
/// The part of the game manager that keeps what outlives a change of scene without being shown all the time, and that sizes the window.
/// </summary>
public partial class GameManager
{
    static readonly (int Width, int Height) reference = (1728, 972);

    readonly Dictionary<string, SceneObject> keptObjects = [];
    bool isReferenceSize;

    /// <summary>Switches an object off and keeps it; whoever needs it again switches it on.</summary>
    public void AddCashObject(string key, SceneObject kept)
    {
        kept.Active = false;
        Object.Add(kept);
        keptObjects[key] = kept;
    }

    public SceneObject? GetCashObject(string key) => keptObjects.GetValueOrDefault(key);

    /// <summary>Switches the window between the size that fits this screen and a fixed one, in which pictures can be compared.</summary>
    public void SwitchResolution()
    {
        isReferenceSize = !isReferenceSize;
        Desktop.Resize(isReferenceSize ? reference : null);
    }
}
