#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Particles : Renderer
{
    public Sprite? Sprite { get; set; } public bool PlaysAtOnce { get; set; } = true; public bool Loops { get; set; }
    public bool InWorld { get; set; }
    public float Duration { get; set; } = 1; public float PerSecond { get; set; } public int Burst { get; set; } public float Radius { get; set; }
    public Between Life { get; set; } = new(1, 1); public Between Size { get; set; } = new(1, 1); public Between Speed { get; set; }
    public Between Angle { get; set; } = new(0, 360); public Between Spin { get; set; } public Vector2 Pull { get; set; }
    public Color Start { get; set; } = new(1, 1, 1); public Curve? SizeOverLife { get; set; } public Curve? AlphaOverLife { get; set; }
    public bool Finished { get; } public void Play() { } public void Stop() { }
}
