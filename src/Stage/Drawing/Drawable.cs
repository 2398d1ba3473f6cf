#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public enum Blend { Normal, Add }

public sealed class Material(string name) { public string Name { get; } = name; public Blend Blend { get; init; } }

public abstract class Drawable : Component { public bool Visible { get; set; } = true; public Material? Material { get; set; } }

public abstract class Renderer : Drawable
{
    public string? Layer { get; set; } public int Order { get; set; } public Color Tint { get; set; } = new(1, 1, 1); public Rect Bounds { get; }
}

public sealed class Mask : Component { public SceneObject? Frame { get; set; } public Rect? Area { get; set; } }
