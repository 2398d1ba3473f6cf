using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>Small changes to the place of an object, seen from its parent (<c>local</c>) or in the world, and to its children.</summary>
public static class TransformUtil
{
    public static void AddChild(SceneObject parent, SceneObject child, bool worldPositionStays) => parent.Add(child, worldPositionStays);

    public static void SwapPosition(SceneObject t1, SceneObject t2, bool local)
    {
        var (first, second) = (Get(t1, local), Get(t2, local));
        Set(t1, second, local);
        Set(t2, first, local);
    }

    public static void SwapPositionXY(SceneObject t1, SceneObject t2, bool local)
    {
        var (first, second) = (Get(t1, local), Get(t2, local));
        Set(t1, second with { Z = first.Z }, local);
        Set(t2, first with { Z = second.Z }, local);
    }

    public static void SetPositionX(SceneObject t, float newValue, bool local) => Set(t, Get(t, local) with { X = newValue }, local);
    public static void SetPositionY(SceneObject t, float newValue, bool local) => Set(t, Get(t, local) with { Y = newValue }, local);
    public static void SetPositionZ(SceneObject t, float newValue, bool local) => Set(t, Get(t, local) with { Z = newValue }, local);
    public static void SetPositionXY(SceneObject t, float newX, float newY, bool local) => Set(t, Get(t, local) with { X = newX, Y = newY }, local);

    public static void AddPositionX(SceneObject t, float delta, bool local) => AddPosition(t, new(delta, 0, 0), local);
    public static void AddPositionY(SceneObject t, float delta, bool local) => AddPosition(t, new(0, delta, 0), local);
    public static void AddPositionZ(SceneObject t, float delta, bool local) => AddPosition(t, new(0, 0, delta), local);
    public static void AddPositionXY(SceneObject t, float deltaX, float deltaY, bool local) => AddPosition(t, new(deltaX, deltaY, 0), local);

    /// <summary>Inactive ones too. All direct children come first, then child by child whatever is below.</summary>
    public static SceneObject? FindSubChild(SceneObject? parent, string childName)
    {
        if (!parent.Exists)
            return null;
        for (var i = 0; i < parent.ChildCount; i++)
            if (parent.Child(i).Name == childName)
                return parent.Child(i);
        for (var i = 0; i < parent.ChildCount; i++)
            if (FindSubChild(parent.Child(i), childName) is { } found)
                return found;
        return null;
    }

    public static void RemoveAllChildren(SceneObject? parent) => RemovePartChildren(parent, []);

    /// <summary>They leave the parent at once, though they are destroyed only when the frame ends.</summary>
    public static void RemovePartChildren(SceneObject? parent, params SceneObject[] exceptChildren)
    {
        if (!parent.Exists)
            return;
        for (var i = parent.ChildCount - 1; i >= 0; i--)
        {
            var child = parent.Child(i);
            if (exceptChildren.Contains(child))
                continue;
            child.Detach();
            child.Destroy();
        }
    }

    /// <summary>By name or by a path of names: an active object anywhere, else one that hangs below a root, active or not.</summary>
    internal static SceneObject? Find(string name)
    {
        if (Scenes.FindObject(name) is { } active)
            return active;
        var slash = name.IndexOf('/');
        var rootName = slash < 0 ? name : name[..slash];
        var root = Scenes.Roots.FirstOrDefault(root => root.Name == rootName);
        return slash < 0 ? root : root?.Child(name[(slash + 1)..]);
    }

    static Vector3 Get(SceneObject t, bool local) => local ? t.LocalPosition : t.Position;
    static void AddPosition(SceneObject t, Vector3 delta, bool local) => Set(t, Get(t, local) + delta, local);

    static void Set(SceneObject t, Vector3 position, bool local)
    {
        if (local)
            t.LocalPosition = position;
        else
            t.Position = position;
    }
}
