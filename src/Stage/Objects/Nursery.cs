using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>
/// Where trees are built. What is made there sleeps until the outermost tree is complete; then the tree wakes,
/// and with it whatever else was made and hangs nowhere.
/// </summary>
sealed class Nursery
{
    readonly RunningStage stage;
    readonly Dictionary<string, Func<SceneObject>> templates = new(StringComparer.OrdinalIgnoreCase);
    readonly IEnumerator<IReadOnlyDictionary<string, Func<SceneObject>>> tables;
    readonly Dictionary<string, SceneObject?> originals = new(StringComparer.OrdinalIgnoreCase);
    readonly List<SceneObject> sleepers = [];
    int depth;

    internal Nursery(RunningStage stage, IEnumerable<IReadOnlyDictionary<string, Func<SceneObject>>> tables)
    {
        this.stage = stage;
        this.tables = tables.GetEnumerator();
    }

    /// <summary>Finds a template by its path. Tables are read one after the other, and none that nobody needs yet: some take long to make.</summary>
    Func<SceneObject>? Find(string path)
    {
        Func<SceneObject>? found;
        while (!templates.TryGetValue(path, out found) && tables.MoveNext())
            foreach (var (name, template) in tables.Current)
                if (!templates.TryAdd(name, template)) throw new ArgumentException($"Two templates are called \"{name}\".");
        return found;
    }

    internal bool TakesIn(SceneObject it)
    {
        if (depth == 0) return false;
        sleepers.Add(it);
        return true;
    }

    internal SceneObject Build(Func<SceneObject> tree)
    {
        var made = Assemble(tree);
        Wake([made]);
        return made;
    }

    internal void BuildScene(Func<SceneObject[]> scene) => Wake(Assemble(scene));

    /// <summary>A new, woken tree; null when there is no such template, or when it fails.</summary>
    internal SceneObject? Make(string path)
    {
        if (Find(path) is not { } template) return null;
        try { return Build(template); }
        catch (Exception fault) { stage.Report(fault); return null; }
    }

    /// <summary>A template's one object that never wakes, to read from.</summary>
    internal SceneObject? Original(string path)
    {
        if (originals.TryGetValue(path, out var known) || Find(path) is not { } template) return known;
        SceneObject? made = null;
        try
        {
            made = Assemble(template);
            sleepers.RemoveAll(it => it.Root == made);
            Wake([]);
        }
        catch (Exception fault) { stage.Report(fault); }
        return originals[path] = made;
    }

    T Assemble<T>(Func<T> tree)
    {
        var before = sleepers.Count;
        depth++;
        try { return tree(); }
        catch
        {
            sleepers.RemoveRange(before, sleepers.Count - before);
            throw;
        }
        finally { depth--; }
    }

    void Wake(SceneObject[] trees)
    {
        if (depth > 0) return;
        var waking = new List<SceneObject>(trees.Length);
        foreach (var tree in trees) TakeOut(tree, waking);
        foreach (var sleeper in sleepers) TakeOut(sleeper, waking);
        sleepers.Clear();
        SceneObject.WakeAll(stage, CollectionsMarshal.AsSpan(waking));
    }

    static void TakeOut(SceneObject it, List<SceneObject> waking)
    {
        if (!it.IsLooseSleeper) return;
        it.Number();
        it.EnterRoots();
        waking.Add(it);
    }
}
