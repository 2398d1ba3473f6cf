#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Clip
{
    internal Clip(BakedClip baked, string file) { }
    public string Name { get; } public float Length { get; }
}

public sealed class SoundSource : Component
{
    public Clip? Clip { get; set; } public bool Loops { get; set; } public float Volume { get; set; } = 1; public bool Playing { get; }
    public void Play() { } public void Stop() { } public void PlayOnce(Clip clip, float volume = 1) { }
}
