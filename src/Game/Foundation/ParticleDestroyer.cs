namespace TolmiraKit;

/// <summary>Destroys its object when all its particles are gone.</summary>
public class ParticleDestroyer : Component
{
    public float checkInterval = 1;

    protected override void WhenStarted() => CallEvery(checkInterval, Check);

    public void Check()
    {
        if (!Object.GetAllBelow<Particles>().TrueForAll(particles => particles.Finished))
            return;
        StopRoutines();
        Object.Destroy();
    }
}
