#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Screen { public static int Width { get; } public static int Height { get; } }

public sealed class Camera : Component
{
    public static Camera? Main { get; }
    public float Size { get; set; } = 6.75f; public Color Back { get; set; }
    public Vector3 ToWorld(Vector2 screen, float z = 0) => throw new NotImplementedException(); public Vector2 ToScreen(Vector3 world) => throw new NotImplementedException();
}
