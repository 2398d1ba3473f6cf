namespace Tolmira.Stage;

/// <summary>
/// Answers "which components of this type are on active objects", the oldest first. A type is counted from the first
/// question on; from then on its list follows every change, so that it may be asked in every frame.
/// </summary>
sealed class Census(RunningStage stage)
{
    interface ICount { void Add(Component it); void Remove(Component it); }

    sealed class Count<T> : ICount where T : class
    {
        internal readonly Roster<T> Members = new();
        public void Add(Component it) => Members.Add(it.Serial, (T)(object)it);
        public void Remove(Component it) => Members.Remove(it.Serial);
    }

    readonly Dictionary<Type, ICount> counts = [];              // by the type asked for
    readonly Dictionary<Type, ICount[]> concerned = [];         // by the type of a component

    internal Roster<T> Of<T>() where T : class
    {
        if (counts.TryGetValue(typeof(T), out var known)) return ((Count<T>)known).Members;
        var count = new Count<T>();
        counts[typeof(T)] = count;
        concerned.Clear();
        foreach (var root in stage.KeptRoots) CountBelow(root, count);
        foreach (var root in stage.SceneRoots) CountBelow(root, count);
        return count.Members;
    }

    internal void Add(Component it)
    {
        foreach (var count in Concerned(it)) count.Add(it);
    }

    internal void Remove(Component it)
    {
        foreach (var count in Concerned(it)) count.Remove(it);
    }

    static void CountBelow<T>(SceneObject it, Count<T> count) where T : class
    {
        if (it.ActiveInScene)
            foreach (var component in it.Components)
                if (component is T) count.Add(component);
        for (var i = 0; i < it.ChildCount; i++) CountBelow(it.Child(i), count);
    }

    ICount[] Concerned(Component it)
    {
        var type = it.GetType();
        if (!concerned.TryGetValue(type, out var found))
            concerned[type] = found = [.. counts.Where(c => c.Key.IsAssignableFrom(type)).Select(c => c.Value)];
        return found;
    }
}
