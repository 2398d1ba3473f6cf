using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>Small changes to the place of an object, seen from its parent (<c>local</c>) or in the world, and to its children.</summary>
public static class TransformUtil
{
    public static void AddChild(SceneObject parent, SceneObject child, bool worldPositionStays = false) => parent.Add(child, worldPositionStays);

    public static void SwapPosition(SceneObject t1, SceneObject t2, bool local = true)
    {
        var (first, second) = (Get(t1, local), Get(t2, local));
        Set(t1, second, local);
        Set(t2, first, local);
    }

    public static void SwapPositionXY(SceneObject t1, SceneObject t2, bool local = true)
    {
        var (first, second) = (Get(t1, local), Get(t2, local));
        Set(t1, second with { Z = first.Z }, local);
        Set(t2, first with { Z = second.Z }, local);
    }

    public static void SetPositionX(SceneObject t, float newValue, bool local = true) => Set(t, Get(t, local) with { X = newValue }, local);
    public static void SetPositionY(SceneObject t, float newValue, bool local = true) => Set(t, Get(t, local) with { Y = newValue }, local);
    public static void SetPositionZ(SceneObject t, float newValue, bool local = true) => Set(t, Get(t, local) with { Z = newValue }, local);
    public static void SetPositionXY(SceneObject t, float newX, float newY, bool local = true) => Set(t, Get(t, local) with { X = newX, Y = newY }, local);

    public static void AddPositionX(SceneObject t, float delta, bool local = true) => Add(t, new(delta, 0, 0), local);
    public static void AddPositionY(SceneObject t, float delta, bool local = true) => Add(t, new(0, delta, 0), local);
    public static void AddPositionZ(SceneObject t, float delta, bool local = true) => Add(t, new(0, 0, delta), local);
    public static void AddPositionXY(SceneObject t, float deltaX, float deltaY, bool local = true) => Add(t, new(deltaX, deltaY, 0), local);

    /// <summary>
    /// Finds an object by its name, or by a path such as "UI/Box". One that is switched off is found by its whole path from the root.
    /// </summary>
    public static SceneObject? Find(string name)
    {
        if (Scenes.FindObject(name) is { } active)
            return active;
        var path = name.Split('/', 2);
        var root = Scenes.Roots.FirstOrDefault(root => root.Name == path[0]);
        return path is [_, var rest] ? root?.Child(rest) : root;
    }

    /// <summary>
    /// Finds an object below the parent by its name, also an inactive one: first among the direct children, then below each of them in turn.
    /// </summary>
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

    /// <summary>Destroys all children but the given ones. They leave the parent at once, though they exist until the frame ends.</summary>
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

    static Vector3 Get(SceneObject t, bool local) => local ? t.LocalPosition : t.Position;

    static void Set(SceneObject t, Vector3 position, bool local)
    {
        if (local)
            t.LocalPosition = position;
        else
            t.Position = position;
    }

    static void Add(SceneObject t, Vector3 by, bool local) => Set(t, Get(t, local) + by, local);
}
