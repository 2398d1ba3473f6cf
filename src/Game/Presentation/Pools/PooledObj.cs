using System.Numerics;

namespace Tolmira;

/// <summary>
/// Marks an object that goes back to a pool instead of being destroyed. It counts its uses: who wants to touch the object
/// later keeps the <see cref="Use"/> it had and asks <see cref="IsStill"/>, or it would meet what somebody else shows by then.
/// </summary>
public class PooledObj : Component
{
    /// <summary>On a template: how long pools made from it live.</summary>
    public PoolPlace place;

    /// <summary>Null for an object that no pool made.</summary>
    public GameObjectPool? pool;

    public Figure[] cachedSpineAnim = [];
    public Particles[] cachedParticles = [];
    public bool isInPool;

    Vector3 scale;
    Between[] sizes = [];
    SceneObject[] parts = [];

    /// <summary>Changes whenever the object is handed out or comes back.</summary>
    public int Use { get; private set; }

    /// <summary>Whether the object was made as a part of a larger template, from which it is never parted.</summary>
    public bool IsPart { get; private set; }

    public bool IsStill(int use) => this.Exists && Use == use;

    public virtual void Get()
    {
        Use++;
        SetAnimationsState(true);
        Object.Active = true;
        PlayParticles();
        isInPool = false;
    }

    /// <summary>
    /// Takes the object back: its actions stop, and it gets its first size again. Place, turn, skin, layer and transparency stay as they are, for the
    /// next user to set.
    /// </summary>
    public virtual void Release()
    {
        Use++;
        foreach (var part in parts)
            part.StopAllActions();
        Object.LocalScale = scale;
        for (var i = 0; i < sizes.Length; i++)
            cachedParticles[i].Size = sizes[i];
        Object.Active = false;
        isInPool = true;
    }

    public void SetAnimationsState(bool enable)
    {
        foreach (var figure in cachedSpineAnim)
            figure.Enabled = enable;
    }

    /// <summary>Starts the particles that don't begin by themselves when they are switched on.</summary>
    public void PlayParticles()
    {
        foreach (var particles in cachedParticles)
            if (!particles.PlaysAtOnce)
                particles.Play();
    }

    public void UpdateCache()
    {
        cachedSpineAnim = [.. Object.GetAllBelow<Figure>(inactive: true)];
        cachedParticles = [.. Object.GetAllBelow<Particles>(inactive: true)];
        scale = Object.LocalScale;
        sizes = [.. cachedParticles.Select(particles => particles.Size)];
        parts = [.. Tree(Object)];
        foreach (var part in Object.GetAllBelow<PooledObj>(inactive: true))
            part.IsPart = part != this;
    }

    static IEnumerable<SceneObject> Tree(SceneObject root) => root.Cast<SceneObject>().SelectMany(Tree).Prepend(root);
}
