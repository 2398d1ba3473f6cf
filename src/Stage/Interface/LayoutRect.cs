#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class LayoutRect : Component
{
    public Vector2 AnchorLow { get; set; } = new(0.5f, 0.5f); public Vector2 AnchorHigh { get; set; } = new(0.5f, 0.5f);
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f); public Vector2 Anchored { get; set; }
    public Vector2 SizeOffset { get; set; } public Vector2 Size { get; } public void Stretch() { }
}

public sealed class Lineup : Component { public Vector2 Step { get; set; } }
