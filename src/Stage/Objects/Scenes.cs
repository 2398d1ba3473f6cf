#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Scenes
{
    public static string Current { get; } public static IReadOnlyList<SceneObject> Roots { get; }
    public static SceneLoad Load(string name, bool hold = false) => throw new NotImplementedException(); public static event Action? Loaded;
    public static T? Find<T>() where T : class => throw new NotImplementedException(); public static List<T> FindAll<T>() where T : class => throw new NotImplementedException();
    public static SceneObject? FindObject(string path) => throw new NotImplementedException();
}

public sealed class SceneLoad { public float Progress { get; } public bool Done { get; } public void Release() { } }
