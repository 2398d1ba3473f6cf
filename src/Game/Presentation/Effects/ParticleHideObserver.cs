namespace Tolmira;

/// <summary>Shows the particles of its object anew, hides it when the last of them is gone, and tells who waits for that.</summary>
public sealed class ParticleHideObserver : Component
{
    public float checkInterval = 1;

    Routine? checking;

    public event Action<SceneObject>? endDelegate;

    public void ShowEffect()
    {
        Object.Active = true;
        foreach (var particles in Object.GetAllBelow<Particles>()) particles.Play();
        checking?.Stop();
        checking = CallEvery(checkInterval, Check);
    }

    void Check()
    {
        if (!Object.GetAllBelow<Particles>().TrueForAll(static particles => particles.Finished)) return;
        checking?.Stop();
        Object.Active = false;
        endDelegate?.Invoke(Object);
    }
}

/// <summary>Adds an effect that has a template of its own, because others show it, too.</summary>
public sealed class ParticleLoadSubset : Component
{
    public required string _subPath;

    /// <summary>The object that the added effect is put into; null stands for the component's own object.</summary>
    public SceneObject? _parentTrans;

    protected override void WhenCreated()
    {
        if (AssetUtility.InstantiatePrefab(_subPath) is not { } effect)
        {
            TolmiraDebug.LogError("Subparticle is null.");
            return;
        }
        (_parentTrans ?? Object).Add(effect);
        effect.LocalPosition = default;
    }
}
