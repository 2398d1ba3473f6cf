using System.Numerics;

namespace Tolmira;

/// <summary>
/// Shows what happens on the boards of a level: an effect is a template found by its path, borrowed from the pools, put on its place
/// and given back when its time is over. A path without a template shows nothing, and the game goes on.
/// </summary>
public partial class EffectController : Component
{
    /// <summary>The rotation that stands for: leave the effect turned as it is.</summary>
    public const float KeepsTurn = 12345;

    /// <summary>The depth of the effects on a board: in front of all that lies there, except curtains.</summary>
    const float GridEffectsZ = -(float)GridHolderType.GridEffects;

    static readonly StageLocal<EffectController?> current = new();

    /// <summary>The effect controller of the running level; null outside a level.</summary>
    public static EffectController? Current => current.Value.Living;

    /// <summary>
    /// The object that holds what flies over the interface. It has neither scale nor turn, so that places in it are places in the world.
    /// </summary>
    public required SceneObject uiEffectsHolder { get; init; }

    /// <summary>The object that holds the effects on the boards. It shares their frame: the cell (row, column) lies at (column, row).</summary>
    public required SceneObject gridEffectsHolder { get; init; }

    internal bool isRunning => uiEffectsHolder.ChildCount + gridEffectsHolder.ChildCount > 0;

    protected override void WhenCreated()
    {
        current.Value = this;
        gridEffectsHolder.LocalPosition = new(0, 0, GridEffectsZ);
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            current.Value = null;
    }

    /// <summary>Shows particles on a cell, between cells, or at a place within the parent.</summary>
    public SceneObject? Show(string particles, float row, float col, float seconds, float scale = 1, SceneObject? parent = null) =>
        ShowEffectAndDestroy(Particle + particles, new(col, row, 0), 0, seconds, scale, parent);

    /// <summary>Shows an effect; without a duration it stays until <see cref="DestroyEffect"/>. Returns null when there is a delay.</summary>
    public SceneObject? ShowEffectAndDestroy(
        string path, Vector3 position, float delay, float duration, float scale = 1,
        SceneObject? parent = null, string? sortingLayer = null, float rotation = KeepsTurn)
    {
        if (delay <= 0)
            return DoShowEffectAndDestroy(path, position, duration, scale, parent, sortingLayer, rotation);
        CallAfter(delay, () => DoShowEffectAndDestroy(path, position, duration, scale, parent, sortingLayer, rotation));
        return null;
    }

    public SceneObject? DoShowEffectAndDestroy(
        string path, Vector3 position, float duration, float scale, SceneObject? parent, string? sortingLayer, float rotation)
    {
        parent ??= gridEffectsHolder;
        if (scale == 0 || !parent.Exists || AssetUtility.InstantiatePrefab(path) is not { } effect)
            return null;
        effect.LocalPosition = position;
        if (rotation != KeepsTurn)
            effect.LocalAngles = new(0, 0, rotation);
        if (sortingLayer is not null)
            foreach (var particles in effect.GetAllBelow<Particles>())
                particles.Layer = sortingLayer;
        effect.LocalScale *= scale;                 // particles grow with it; the pool undoes it
        parent.Add(effect);
        BeginInPlace(effect);
        if (duration > 0)
            effect.RunActions(new TolmiraDelayTime(duration), new TolmiraDestroy(0));
        return effect;
    }

    /// <summary>Shows an effect in front of bars and buttons, at a place in the world.</summary>
    public SceneObject? ShowOverInterface(string path, Vector3 place, float duration, float scale = 1)
    {
        var effect = DoShowEffectAndDestroy(path, place with { Z = 0 }, duration, scale, uiEffectsHolder, null, KeepsTurn);
        uiEffectsHolder.Get<SortingLayerHelper>()?.Refresh();
        return effect;
    }

    /// <summary>
    /// Makes the particles of all objects below the holder larger by a factor; those of the holder itself stay as they are. A pool that
    /// takes the holder back undoes it.
    /// </summary>
    public static void ScaleParticle(SceneObject holder, float scale)
    {
        foreach (var child in holder)
            foreach (var particles in child.GetAllBelow<Particles>(inactive: true))
                particles.Size = new(particles.Size.Min * scale, particles.Size.Max * scale);
    }

    /// <summary>Gives an effect that was shown without a duration back to its pool.</summary>
    public void DestroyEffect(SceneObject effect) => ObjectPool.PoolDestroy(effect, 0);

    /// <summary>Removes the particles that an effect has thrown off too early, before it was put in its place.</summary>
    static void BeginInPlace(SceneObject effect)
    {
        foreach (var particles in effect.GetAllBelow<Particles>())
            if (particles.InWorld)
                particles.Play();
        TrailRendererBugFix(effect);
    }
}
