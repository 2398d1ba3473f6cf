using System.Collections;
using System.Numerics;

namespace Tolmira.Stage;

/// <summary>A thing in a scene: a name, a place and children. What it does lies in its <see cref="Component"/>s.</summary>
public sealed partial class SceneObject : Mortal, IEnumerable<SceneObject>
{
    internal readonly RunningStage Stage = RunningStage.Current;
    internal readonly List<Component> Components = [];

    readonly List<SceneObject> children = [];
    List<SceneObject>? home;            // the list of roots it stands in; null below a parent, and for what sleeps
    bool kept;                          // survives scene changes; of meaning only for a root
    bool active = true;

    /// <summary>Makes an object that lives at once, as last root of the running scene, unless a tree is just being built.</summary>
    public SceneObject(string name = "", Vector3 at = default)
    {
        Name = name;
        position = at;
        if (Stage.Nursery.TakesIn(this)) return;
        EnterRoots();
        ActiveInScene = true;
    }

    /// <summary>Builds a tree of objects, which wakes only when it is complete.</summary>
    public static SceneObject Build(Func<SceneObject> tree) => RunningStage.Current.Nursery.Build(tree);

    public string Name { get; set; }
    public SceneObject? Parent { get; private set; }
    public int ChildCount => children.Count;

    /// <summary>Whether the object is switched on. Acts at once on all that hangs below it.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Gone) return;
            active = value;
            Parent?.Rearranged();
            Refresh();
        }
    }

    /// <summary>Whether the object and all its parents are active.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>The object's place among its siblings, or among the roots.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Gone || Siblings is not { } all) return;
            all.Remove(this);
            all.Insert(Math.Clamp(value, 0, all.Count), this);
            Parent?.Rearranged();
        }
    }

    public SceneObject Child(int index) => children[index];

    /// <summary>The child at a path of exact names such as "a/b", also an inactive one.</summary>
    public SceneObject? Child(string path)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path.AsSpan() : path.AsSpan(0, cut);
        foreach (var child in children)
            if (name.SequenceEqual(child.Name) && (cut < 0 ? child : child.Child(path[(cut + 1)..])) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Makes an object the last child. Its local placement stays as it is, or with <paramref name="keepWorld"/> the one in the world.
    /// </summary>
    public void Add(SceneObject child, bool keepWorld = false)
    {
        if (Gone || child.Gone) return;
        for (var above = this; above != null; above = above.Parent)
            if (above == child) throw new ArgumentException($"\"{child.Name}\" cannot hang below itself.");
        child.Move(this, keepWorld);
    }

    /// <summary>Makes the object a root. It survives scene changes only if its old root did.</summary>
    public void Detach(bool keepWorld = false)
    {
        if (Gone || Parent is null) return;
        kept = Root.kept;
        Move(null, keepWorld);
    }

    /// <summary>Makes the object a root that survives scene changes.</summary>
    public void Keep()
    {
        if (Gone || (Parent is null && kept)) return;
        kept = true;
        Move(null, keepWorld: true);
    }

    /// <summary>Adds a component, which has woken when the call returns if the object is active.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Object != null) throw new InvalidOperationException($"This {typeof(T).Name} already belongs to \"{component.Object.Name}\".");
        component.Object = this;
        component.Gone = Gone;
        if (Gone) return component;
        Components.Add(component);
        component.Serial = Stage.NextSerial();
        component.Joined();
        if (!ActiveInScene) return component;
        component.Appear();
        component.Create();
        component.TurnOn();
        return component;
    }

    /// <summary>The first component of this type, base classes and interfaces included.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>
    /// The first component of this type at or below this object, depth first; inactive objects count only if asked for. In a tree
    /// that hasn't woken yet, all that is switched on counts as active.
    /// </summary>
    public T? GetBelow<T>(bool inactive = false) where T : class => inactive || IsInSight ? FindBelow<T>(inactive) : null;

    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        if (inactive || IsInSight) Collect(found, inactive);
        return found;
    }

    /// <summary>Walks the children. A child may leave while it is visited; no other is skipped for it.</summary>
    public ChildWalk GetEnumerator() => new(children);
    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => Name;

    internal SceneObject Root
    {
        get
        {
            var root = this;
            while (root.Parent is { } above) root = above;
            return root;
        }
    }

    /// <summary>Whether the object was made while a tree was built, and hangs nowhere yet.</summary>
    internal bool IsLooseSleeper => home is null && Parent is null && !Gone;

    internal void EnterRoots()
    {
        home = kept ? Stage.KeptRoots : Stage.SceneRoots;
        home.Add(this);
    }

    List<SceneObject>? Siblings => Parent?.children ?? home;

    void Move(SceneObject? parent, bool keepWorld)
    {
        var (place, turn) = keepWorld ? (Position, Rotation) : default;
        var scale = keepWorld ? WorldScale : default;
        var wasAwake = home != null || Parent != null && Root.home != null;

        Siblings?.Remove(this);
        Parent?.Rearranged();
        home = null;
        Parent = parent;
        if (parent != null) parent.children.Add(this);
        else if (wasAwake) EnterRoots();

        Moved();
        parent?.Rearranged();
        if (keepWorld) PlaceInWorld(place, turn, scale);
        Refresh();
    }

    bool IsInSight => ActiveInScene || active && Root.home is null;

    T? FindBelow<T>(bool inactive) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((inactive || child.active) && child.FindBelow<T>(inactive) is { } found) return found;
        return null;
    }

    void Collect<T>(List<T> found, bool inactive) where T : class
    {
        foreach (var component in Components)
            if (component is T one) found.Add(one);
        foreach (var child in children)
            if (inactive || child.active) child.Collect(found, inactive);
    }

    public struct ChildWalk : IEnumerator<SceneObject>
    {
        readonly List<SceneObject> children;
        int next;

        internal ChildWalk(List<SceneObject> children) => this.children = children;

        public SceneObject Current { get; private set; } = null!;

        public bool MoveNext()
        {
            if (Current != null && next < children.Count && children[next] == Current) next++;
            if (next >= children.Count) return false;
            Current = children[next];
            return true;
        }

        public void Reset() => (next, Current) = (0, null!);
        readonly object IEnumerator.Current => Current;
        public readonly void Dispose() { }
    }
}
