#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Trail : Renderer { public float Seconds { get; set; } public float Width { get; set; } public void Clear() { } }
