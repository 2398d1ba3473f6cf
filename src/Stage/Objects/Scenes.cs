namespace Tolmira.Stage;

/// <summary>The running scene, and what can be found in it.</summary>
public static class Scenes
{
    public static string Current => My.Scenes.Current;

    /// <summary>The root objects of the running scene, also inactive ones, but none that is kept across scenes.</summary>
    public static IReadOnlyList<SceneObject> Roots => My.SceneRoots;

    /// <summary>
    /// Loads a scene, which comes in at the start of the next frame; with <paramref name="hold"/> it waits for <see cref="SceneLoad.Release"/>.
    /// </summary>
    public static SceneLoad Load(string name, bool hold = false) => My.Scenes.Load(name, hold);

    /// <summary>Raised when a new scene has come in and its objects have woken.</summary>
    public static event Action? Loaded { add => My.Scenes.Loaded += value; remove => My.Scenes.Loaded -= value; }

    /// <summary>The oldest component of this type on an active object, also a kept one. May be asked for in every frame.</summary>
    public static T? Find<T>() where T : class => My.Census.Of<T>().First();

    public static List<T> FindAll<T>() where T : class
    {
        var roster = My.Census.Of<T>();
        var found = new List<T>();
        for (int i = 0, count = roster.Settle(); i < count; i++)
            if (roster[i] is { } one) found.Add(one);
        return found;
    }

    /// <summary>An active object: "/UI" from the roots, "UI/Box" from any depth.</summary>
    public static SceneObject? FindObject(string path)
    {
        var names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (names.Length == 0) return null;
        var anyDepth = !path.StartsWith('/');
        return Among(My.SceneRoots) ?? Among(My.KeptRoots);

        SceneObject? Among(List<SceneObject> roots)
        {
            foreach (var root in roots)
                if (Search(root, names, anyDepth) is { } found) return found;
            return null;
        }
    }

    static SceneObject? Search(SceneObject it, ReadOnlySpan<string> names, bool anyDepth)
    {
        if (!it.ActiveInScene) return null;
        if (it.Name == names[0])
        {
            if (names.Length == 1) return it;
            foreach (var child in it)
                if (Search(child, names[1..], false) is { } found) return found;
        }
        if (anyDepth)
            foreach (var child in it)
                if (Search(child, names, true) is { } found) return found;
        return null;
    }

    static RunningStage My => RunningStage.Current;
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad
{
    internal const float Ready = 0.9f;          // as far as a held load goes by itself

    internal readonly string Name;
    internal readonly bool Held;
    internal bool Released;
    internal float Seconds;

    internal SceneLoad(string name, bool hold) => (Name, Held, Released) = (name, hold, !hold);

    /// <summary>How far the load is, from 0 to 1. One that is held waits at 0.9 for its release.</summary>
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }
    public void Release() => Released = true;
}

sealed class SceneState(RunningStage stage)
{
    internal string Current { get; private set; } = "";
    internal event Action? Loaded;

    SceneLoad? load;

    internal SceneLoad Load(string name, bool hold)
    {
        var asked = new SceneLoad(name, hold);
        if (stage.Options.Scenes.ContainsKey(name)) load = asked;
        else stage.Log.Write(LogKind.Error, $"There is no scene \"{name}\".");
        return asked;
    }

    /// <summary>Called at the start of a frame: goes on with what is loading, and changes the scene when that is due.</summary>
    internal void Advance()
    {
        if (load is not { } next) return;
        if (next.Held) Assets.ReadAhead();
        if (next.Progress < SceneLoad.Ready) Prepare(next);
        if (!next.Released || next.Progress < SceneLoad.Ready) return;
        load = null;
        Change(next.Name);
        next.Progress = 1;
        next.Done = true;
    }

    void Prepare(SceneLoad next)
    {
        next.Seconds += stage.Clock.RealDelta;
        var least = stage.Options.LoadSeconds;
        next.Progress = !next.Held || next.Seconds >= least ? SceneLoad.Ready : SceneLoad.Ready * next.Seconds / least;
    }

    void Change(string name)
    {
        for (var round = 0; round < 2; round++)                 // the second round destroys what dying objects have made
            foreach (var root in stage.SceneRoots.ToArray()) root.Perish();

        Current = name;
        stage.Clock.SceneStart = stage.Clock.Now;
        try { stage.Nursery.BuildScene(stage.Options.Scenes[name]); }
        catch (Exception fault) { stage.Report(fault); }
        stage.Raise(Loaded);
    }
}
