namespace Tolmira;

/// <summary>When a scene ends, what it has borrowed and still shows goes back to the pools instead of dying with it.</summary>
public sealed class GivesBack : Component
{
    protected override void WhenDestroyed()
    {
        for (var i = Object.ChildCount - 1; i >= 0; i--)
            ObjectPool.PoolDestroy(Object.Child(i), 0);
    }
}
