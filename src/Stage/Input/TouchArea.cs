#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class TouchArea : Component { public Vector2 Size { get; set; } public Vector2 Offset { get; set; } public static TouchArea? At(Vector2 world) => throw new NotImplementedException(); }
