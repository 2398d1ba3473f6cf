#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed record Bone(string Name, string? Parent = null, Vector2 At = default, float Angle = 0) { public Vector2 Scale { get; init; } = Vector2.One; }

public sealed record Slot(string Name, string Bone, string? Shows = null) { public Blend Blend { get; init; } }

public sealed class Skin(string name) { public string Name { get; } = name; public Skin Put(string slot, string piece, string sprite, Vector2 at = default, float angle = 0, float scale = 1) => throw new NotImplementedException(); }

public sealed class Motion(string name, float length)
{
    public string Name { get; } = name; public float Length { get; } = length;
    public Motion Move(string bone, Curve? x, Curve? y) => throw new NotImplementedException(); public Motion Turn(string bone, Curve degrees) => throw new NotImplementedException(); public Motion Scale(string bone, Curve? x, Curve? y) => throw new NotImplementedException();
    public Motion Fade(string slot, Curve alpha) => throw new NotImplementedException(); public Motion Show(string slot, float time, string? piece) => throw new NotImplementedException();
}

public sealed class FigureData(IReadOnlyList<Bone> bones, IReadOnlyList<Slot> slots, IReadOnlyList<Skin> skins, IReadOnlyList<Motion> motions)
{
    public IReadOnlyList<Skin> Skins { get; } = skins; public IReadOnlyList<Motion> Motions { get; } = motions;
}
