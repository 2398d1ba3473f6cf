namespace Tolmira;

/// <summary>The ready objects of one path. It never runs dry: an empty pool makes another object.</summary>
public class GameObjectPool : Component
{
    readonly Stack<PooledObj> m_Stack = new();

    public PoolPlace place;
    public string path = "";

    /// <summary>How many objects the pool has ever made.</summary>
    public int countAll { get; private set; }
    public int countInactive => m_Stack.Count;
    public int countActive => countAll - countInactive;

    public PooledObj? Get()
    {
        while (m_Stack.TryPop(out var waiting))
            if (waiting.Exists)
                return HandOut(waiting);
        return CreateOneInstance() is { } made ? HandOut(made) : null;
    }

    public void Release(PooledObj? element)
    {
        if (element is null)
            TolmiraDebug.LogError("pool you want to release is null");
        else if (element.isInPool)
            TolmiraDebug.LogError(
                "GameObject Pool Error. Trying to destroy object that is already released to pool"
                + "(This means you released the same pooled object more than one time!):" + element.Object.Name);
        else if (!element.Exists)
            TolmiraDebug.LogError("pool gameobject you want to release is null:" + element.Object.Name);
        else
        {
            element.Release();
            Object.Add(element.Object);
            m_Stack.Push(element);
        }
    }

    public void PreLoad(int count)
    {
        for (; count > 0; count--)
            if (CreateOneInstance() is { } made)
                Release(made);
    }

    /// <summary>Makes an object from the pool's template. Null when the template's function fails; the log then says why.</summary>
    public PooledObj? CreateOneInstance()
    {
        if (Assets.Make(AssetUtility.WithoutExtension(path)) is not { } made)
            return null;
        var pooled = made.Get<PooledObj>() ?? made.Add(new PooledObj { place = place });
        pooled.pool = this;
        pooled.UpdateCache();
        Object.Add(made);
        countAll++;
        return pooled;
    }

    /// <summary>Takes back what has been handed out and never left the pool's own object.</summary>
    public void RecycleActiveChild()
    {
        for (var i = Object.ChildCount - 1; i >= 0; i--)
            if (Object.Child(i) is { Active: true } child && child.Get<PooledObj>() is { } pooled)
                Release(pooled);
    }

    /// <summary>Keeps that many ready objects at most; with none the pool itself goes.</summary>
    public void CutOff(int count)
    {
        if (count <= 0)
            Object.Destroy();
        while (m_Stack.Count > Math.Max(count, 0))
            m_Stack.Pop().Living?.Object.Destroy();
    }

    static PooledObj HandOut(PooledObj it)
    {
        it.Get();
        return it;
    }
}
