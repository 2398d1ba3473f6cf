#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Track { public int Index { get; } public string Name { get; } public float Length { get; } public bool Loops { get; } public float Time { get; set; } public float Speed { get; set; } }

public sealed class Figure : Renderer
{
    public FigureData? Data { get; set; } public string FirstSkin { get; set; } = "default"; public string Skin { get; set; } = "default"; public bool Mirrored { get; set; }
    public bool Has(string motion) => throw new NotImplementedException(); public float LengthOf(string motion) => throw new NotImplementedException();
    public Track? Play(string motion, bool loops = false, int track = 0) => throw new NotImplementedException(); public Track? Queue(string motion, bool loops = false, float delay = 0, int track = 0) => throw new NotImplementedException();
    public Track? Current(int track = 0) => throw new NotImplementedException(); public void Clear() { } public void Clear(int track) { } public event Action<Track>? Completed;
    public void Rest(bool slotsOnly = false) { } public void Advance(float seconds) { } public void Refresh() { }
    public void Pose(string motion, float time) { }
    public bool HasSlot(string slot) => throw new NotImplementedException(); public void Show(string slot, string? piece) { } public Vector2 BoneScale(string bone) => throw new NotImplementedException();
}

public sealed class BoneFollower : Component { public Figure? Figure { get; set; } public string Bone { get; set; } = ""; }
