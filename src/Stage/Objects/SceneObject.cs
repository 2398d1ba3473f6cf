#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class SceneObject : Mortal, IEnumerable<SceneObject>
{
    public SceneObject(string name = "", Vector3 at = default) { }
    public static SceneObject Build(Func<SceneObject> tree) => throw new NotImplementedException();
    public string Name { get; set; } public bool Active { get; set; } public bool ActiveInScene { get; }
    public SceneObject? Parent { get; } public int Index { get; set; } public int ChildCount { get; }
    public SceneObject Child(int index) => throw new NotImplementedException(); public SceneObject? Child(string path) => throw new NotImplementedException();
    public void Add(SceneObject child, bool keepWorld = false) { } public void Detach(bool keepWorld = false) { }
    public void Keep() { }
    public void Destroy(float after = 0) { }
    public T Add<T>(T component) where T : Component => throw new NotImplementedException(); public T? Get<T>() where T : class => throw new NotImplementedException();
    public T? GetBelow<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    public List<T> GetAllBelow<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    public IEnumerator<SceneObject> GetEnumerator() => throw new NotImplementedException();
    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
