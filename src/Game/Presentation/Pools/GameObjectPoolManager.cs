namespace Tolmira;

/// <summary>
/// Lends all that is shown again and again, and takes it back. There is one pool for each path; loading a scene sizes the pools anew, a little in
/// each frame, while the loading screen shows how far that is.
/// </summary>
public class GameObjectPoolManager : Component
{
    /// <summary>One pool that a scene wants.</summary>
    public class PoolObjConfig(string path, int countConfig = 5)
    {
        public readonly string path = path;
        public readonly int countConfig = countConfig;
        public int countReal;

        /// <summary>The kind whose number on the board decides how many objects a level needs; null for what every level needs.</summary>
        public ItemKind? kind;
    }

    /// <summary>
    /// How many objects are made in one frame: few enough to keep the loading screen moving, and enough for small pools to share a frame, because the
    /// player waits for all of them.
    /// </summary>
    internal const int ObjectsPerFrame = 120;

    static readonly StageLocal<GameObjectPoolManager?> instance = new();
    static readonly PoolPlace[] places = [PoolPlace.Map, PoolPlace.Level, PoolPlace.Global];

    readonly Dictionary<PoolPlace, SceneObject> holders = [];
    readonly Dictionary<string, GameObjectPool> pools = new(StringComparer.OrdinalIgnoreCase);
    int sceneChangeCount;

    protected readonly Dictionary<PoolPlace, List<PoolObjConfig>> poolConfig = places.ToDictionary(place => place, _ => new List<PoolObjConfig>());
    protected PoolPlace _curPlace;

    public static GameObjectPoolManager? Instance =>
        instance.Value.Exists ? instance.Value : instance.Value = Scenes.Find<GameObjectPoolManager>();

    /// <summary>How much of the pools is ready: exactly 1 when all are.</summary>
    public float preloadProgress { get; private set; }

    public IReadOnlyCollection<GameObjectPool> Pools => pools.Values;

    protected override void WhenCreated()
    {
        if (instance.Value.Exists && instance.Value != this)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
        Scenes.Loaded += CountScene;
        foreach (var place in places)
            Object.Add(holders[place] = new SceneObject($"{place} pool{place}"));
        PreLoad(PoolPlace.Global);
    }

    protected override void WhenDestroyed() => Scenes.Loaded -= CountScene;

    void CountScene() => sceneChangeCount++;

    /// <summary>Whether the pools are sized anew although the last scene was of the same kind.</summary>
    public virtual bool ForceRefreshReloadCurScene() => false;

    /// <summary>Decides how many objects each entry of the place gets.</summary>
    public virtual void DynamicConfigPool() { }

    /// <summary>Begins to fill the pools for a scene, and forgets what was still to be given back after a delay.</summary>
    public void OnSceneLoad(PoolPlace place, List<PoolObjConfig>? neadAdded)
    {
        AddPoolConfig(place, neadAdded);
        preloadProgress = 0;
        StopRoutines();
        if (!ForceRefreshReloadCurScene() && place == _curPlace)
        {
            preloadProgress = 1;
            return;
        }
        _curPlace = place;
        DynamicConfigPool();
        RemovePools(pool => (pool.place & place) == 0);
        StartRoutine(PreLoadSync(place));
    }

    public void ClearExceptGlobal()
    {
        RemovePools(pool => pool.place != PoolPlace.Global);
        _curPlace = PoolPlace.None;
        preloadProgress = 1;
    }

    /// <summary>Lends an object of that path, active and still below its pool; null when the path has no pool.</summary>
    public PooledObj? Get(string path) => pools.GetValueOrDefault(path)?.Get();

    /// <summary>Gives an object back after some seconds. What no pool made is destroyed.</summary>
    /// <param name="checkChildren">Whether pooled objects within it go back to their own pools.</param>
    public void Release(SceneObject? obj, float delay, bool checkChildren)
    {
        if (obj is null)
        {
            TolmiraDebug.LogErrorFormat("GameObjectPoolManager: the object to release is missing: {0}", delay);
            return;
        }
        var pooled = obj.Get<PooledObj>();
        if (pooled is not null && !checkChildren)
            Release(pooled, delay);
        else if (!checkChildren || obj.GetBelow<PooledObj>(inactive: true) is null)
            obj.Destroy(delay);
        else if (delay <= 0)
            ReleaseTree(obj);
        else
        {
            // One step for all: a parent that went first would take its children along.
            var use = pooled?.Use ?? 0;
            Later(delay, () => obj.Exists, () =>
            {
                if (pooled is null || pooled.IsStill(use))
                    ReleaseTree(obj);
            }, "delay release obj,but obj is null!");
        }
    }

    public void Release(PooledObj? obj, float delay)
    {
        if (!obj.Exists)
            return;
        if (delay <= 0)
        {
            Release(obj);
            return;
        }
        var use = obj.Use;
        Later(delay, () => obj.Exists, () =>
        {
            if (obj.IsStill(use))
                Release(obj);
        }, obj.pool is null ? "[GameObjectPoolManager],delay destroy obj, but obj is null " : "delay release obj,but obj is null!");
    }

    public void Release(PooledObj obj)
    {
        if (obj.pool is null)
        {
            obj.Object.Detach(keepWorld: true);
            obj.Object.Destroy();
        }
        else if (!obj.pool.Exists)
        {
            TolmiraDebug.LogError("obj pool is null:" + obj.Object.Name);
            obj.Object.Destroy();
        }
        else
            obj.pool.Release(obj);
    }

    /// <summary>Fills all pools of a scene at once, before the call returns.</summary>
    public void PreLoad(PoolPlace place)
    {
        foreach (var entry in GetConfig(place))
        {
            if (place == PoolPlace.Global)
                entry.countReal = entry.countConfig;
            Fill(place, entry);
        }
    }

    /// <summary>Makes, resizes or removes the pool of one entry.</summary>
    public void PoolOneObjType(PoolPlace place, PoolObjConfig entry)
    {
        if (pools.TryGetValue(entry.path, out var pool))
        {
            pool.CutOff(entry.countReal);
            if (entry.countReal <= 0)
            {
                pools.Remove(entry.path);
                return;
            }
            holders[place].Add(pool.Object, keepWorld: true);
            pool.PreLoad(entry.countReal - pool.countInactive);
            return;
        }
        if (entry.countReal <= 0 || AssetUtility.LoadAsset(entry.path, false) is not { } template)
            return;
        var home = new SceneObject(entry.path);
        holders[place].Add(home);
        // Few templates say how long they are wanted: the others live as long as the scene that asked for them.
        pool = home.Add(new GameObjectPool { path = entry.path, place = template.Get<PooledObj>()?.place ?? place });
        pools.Add(entry.path, pool);
        pool.PreLoad(entry.countReal);
    }

    public void AddPoolConfig(PoolPlace place, List<PoolObjConfig>? neadAdded) => GetConfig(place).AddRange(neadAdded ?? []);
    public virtual List<PoolObjConfig> GetConfig(PoolPlace place) => poolConfig[place];

    IEnumerator<Wait> PreLoadSync(PoolPlace place)
    {
        var entries = GetConfig(place);
        if (entries.Count == 0)
            preloadProgress = 1;
        var work = 0;
        for (var i = 0; i < entries.Count; i++)
        {
            Fill(place, entries[i]);
            preloadProgress = (i + 1f) / entries.Count;
            work += entries[i].countReal;
            if (work < ObjectsPerFrame)
                continue;
            work = 0;
            yield return Wait.Frame;
        }
    }

    /// <summary>Fills the pool of one entry. A fault is only logged, or it would keep the player on the loading screen.</summary>
    void Fill(PoolPlace place, PoolObjConfig entry)
    {
        try
        {
            PoolOneObjType(place, entry);
        }
        catch (Exception fault)
        {
            TolmiraDebug.LogError($"GameObjectPoolManager: {entry.path}: {fault}");
        }
    }

    /// <summary>
    /// Gives back all pooled objects of a tree, the deepest first, so that each reaches its own pool. What belongs to a larger template stays with
    /// it.
    /// </summary>
    void ReleaseTree(SceneObject obj)
    {
        var pooled = obj.GetAllBelow<PooledObj>(inactive: true);
        for (var i = pooled.Count - 1; i >= 0; i--)
            if (pooled[i].Object == obj || !pooled[i].IsPart)
                Release(pooled[i]);
        if (obj.Get<PooledObj>() is null)
            obj.Destroy();
    }

    void RemovePools(Predicate<GameObjectPool> leaves)
    {
        foreach (var (path, pool) in pools.ToArray())
            if (leaves(pool))
            {
                pool.Object.Destroy();
                pools.Remove(path);
            }
    }

    /// <summary>Acts on an object after some seconds. If it is gone by then the log says so, unless a new scene has taken it.</summary>
    void Later(float delay, Func<bool> exists, Action act, string missing)
    {
        var scenes = sceneChangeCount;
        CallAfter(delay, () =>
        {
            if (exists())
                act();
            else if (scenes == sceneChangeCount)
                TolmiraDebug.LogErrorFormat("{0}{1}", missing, delay);
        });
    }
}
