#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit.Utils;

public static class TransformUtil
{
    public static void AddChild(SceneObject parent, SceneObject child, bool worldPositionStays) { }
    public static void SetPositionXY(SceneObject t, float newX, float newY, bool local) { }
    public static void SetPositionZ(SceneObject t, float newValue, bool local) { }
    public static SceneObject? FindSubChild(SceneObject? parent, string childName) => default!;
    public static void RemoveAllChildren(SceneObject? parent) { }
}
