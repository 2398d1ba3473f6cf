using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>Small changes to the place of an object, seen from its parent (<c>local</c>) or in the world, and to its children.</summary>
public static class TransformUtil
{
    public static void AddChild(SceneObject parent, SceneObject child) => parent.Add(child);

    public static void SwapPosition(SceneObject t1, SceneObject t2) => (t1.LocalPosition, t2.LocalPosition) = (t2.LocalPosition, t1.LocalPosition);

    public static void SwapPositionXY(SceneObject t1, SceneObject t2, bool local)
    {
        var (first, second) = (Get(t1, local), Get(t2, local));
        Set(t1, second with { Z = first.Z }, local);
        Set(t2, first with { Z = second.Z }, local);
    }

    public static void SetPositionX(SceneObject t, float newValue) => t.LocalPosition = t.LocalPosition with { X = newValue };
    public static void SetPositionY(SceneObject t, float newValue) => t.LocalPosition = t.LocalPosition with { Y = newValue };
    public static void SetPositionZ(SceneObject t, float newValue) => t.LocalPosition = t.LocalPosition with { Z = newValue };
    public static void SetPositionXY(SceneObject t, float newX, float newY) => t.LocalPosition = t.LocalPosition with { X = newX, Y = newY };

    public static void AddPositionX(SceneObject t, float delta) => t.LocalPosition += new Vector3(delta, 0, 0);
    public static void AddPositionY(SceneObject t, float delta) => t.LocalPosition += new Vector3(0, delta, 0);
    public static void AddPositionZ(SceneObject t, float delta) => t.LocalPosition += new Vector3(0, 0, delta);
    public static void AddPositionXY(SceneObject t, float deltaX, float deltaY) => t.LocalPosition += new Vector3(deltaX, deltaY, 0);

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
}
