using System.Numerics;

namespace Tolmira;

public static class GameUtils
{
    const float BeforeBoard = -10;

    /// <summary>Shows an effect for a while, on the board's layer for signs unless a holder is given. With a duration below 0 it stays.</summary>
    public static void ShowParticle(Vector3 position, string path, float duration, Action? done = null, SceneObject? handler = null, bool isWorld = false)
    {
        var holder = handler ?? LevelController.Current?.currGridView?.GetHolder(GridHolderType.Guides);
        if (holder is null || AssetUtility.InstantiatePrefab(path) is not { } effect)
            return;
        holder.Add(effect);
        if (isWorld)
            effect.Position = position;
        else
            effect.LocalPosition = position with { Z = BeforeBoard };
        if (duration >= 0)
            effect.RunActions(new TolmiraDelayTime(duration), new TolmiraCallFunc(done), new TolmiraDestroy(0));
    }
}
