#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class RunningStage : IDisposable
{
    public RunningStage(StageOptions options) { }
    public static RunningStage Current { get; }
    public void Run() { }
    public void Step(float seconds, int times = 1) { }
    public void Post(Action call) { }
    public void Press(Vector2 at, int finger = 0) { } public void Drag(Vector2 to, int finger = 0) { } public void Release(int finger = 0) { } public void Type(Key key) { }
    public IReadOnlyList<Drawable> Drawn() => throw new NotImplementedException(); public void SavePicture(string path) { }
    public void Dispose() { }
}

public sealed record StageOptions
{
    public IReadOnlyDictionary<string, Func<SceneObject[]>> Scenes { get; init; } = new Dictionary<string, Func<SceneObject[]>>();
    public IReadOnlyList<IReadOnlyDictionary<string, Func<SceneObject>>> Templates { get; init; } = [];
    public IReadOnlyList<string> Layers { get; init; } = ["Default"];
    public string Title { get; init; } = ""; public string ContentFolder { get; init; } = "content"; public string? FirstScene { get; init; }
    public string? DataFolder { get; init; }
    public Vector2 Picture { get; init; } = new(1920, 1080); public int? Seed { get; init; }
    public DateTime? Date { get; init; } public float LoadSeconds { get; init; }
    public bool KeepLog { get; init; } public bool Strict { get; init; }
}
