namespace TolmiraKit;

/// <summary>A manager that exists once: found in the scene, or made on first use and then kept across scenes.</summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    static readonly StageLocal<T?> instance = new();
    static readonly StageLocal<bool> applicationIsQuitting = new();

    /// <summary>
    /// The one manager of this type. Null once a manager has been destroyed, which normally means that the game closes. Code that runs then
    /// (destruction callbacks, above all) writes <c>Instance?.</c>; anyone else may rely on it.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (applicationIsQuitting.Value)
                return null!;
            if (!instance.Value.Exists)
                instance.Value = Find() ?? Make();
            return instance.Value!;
        }
    }

    /// <summary>Whether there is an instance; asking never makes one.</summary>
    public static bool IsInstantiated => instance.Value.Exists;

    protected override void WhenDestroyed() => applicationIsQuitting.Value = true;

    static T? Find()
    {
        var all = Scenes.FindAll<T>();
        if (all.Count > 1)
            TolmiraDebug.LogError("[Singleton] Something went really wrong - there should never be more than 1 singleton! Reopening the scene might fix it.");
        return all.FirstOrDefault();
    }

    /// <summary>Makes the manager. It is known before it wakes, so that its own first steps may already ask for it.</summary>
    static T Make()
    {
        var manager = new T();
        var home = new SceneObject("(singleton) " + typeof(T).FullName);
        home.Keep();
        instance.Value = manager;
        return home.Add(manager);
    }
}
