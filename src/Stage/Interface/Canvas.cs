#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Canvas : Component { public string? Layer { get; set; } public int Order { get; set; } public float Distance { get; set; } = 5; public float Match { get; set; } }

public sealed class FadeGroup : Component { public float Alpha { get; set; } = 1; }
