#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class WorldImage : Renderer
{
    public Sprite? Sprite { get; set; } public Color Color { get; set; } = new(1, 1, 1);
    public Rect Part { get; set; } = new(0, 0, 1, 1);
}

public sealed class WorldText : Renderer { public string Value { get; set; } = ""; public Font? Font { get; set; } public float Size { get; set; } = 1; public Color Color { get; set; } = new(1, 1, 1); public Color? Outline { get; set; } }
