#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Assets
{
    public static SceneObject? Make(string path) => RunningStage.Current.Nursery.Make(path); public static SceneObject? Template(string path) => RunningStage.Current.Nursery.Original(path);
    public static string? Text(string path) => throw new NotImplementedException(); public static Sprite? Sprite(string path) => throw new NotImplementedException(); public static Texture? Texture(string path) => throw new NotImplementedException();
    public static Font? Font(string path) => throw new NotImplementedException(); public static Clip? Clip(string path) => throw new NotImplementedException(); public static void Trim() { }
}
