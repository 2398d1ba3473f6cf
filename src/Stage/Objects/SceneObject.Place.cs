#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class SceneObject
{
    public Vector3 LocalPosition { get; set; } public Vector3 Position { get; set; }
    public Quaternion LocalRotation { get; set; } public Quaternion Rotation { get; set; } public Vector3 LocalAngles { get; set; }
    public Vector3 LocalScale { get; set; } public Vector3 ToWorld(Vector3 local) => throw new NotImplementedException(); public Vector3 ToLocal(Vector3 world) => throw new NotImplementedException();
}

public static class Turn { public static Quaternion From(Vector3 degrees) => throw new NotImplementedException(); public static Vector3 Degrees(Quaternion turn) => throw new NotImplementedException(); public static Quaternion Towards(Quaternion from, Quaternion to, float most) => throw new NotImplementedException(); }
