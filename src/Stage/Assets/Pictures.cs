#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class Texture { public string Name { get; } public int Width { get; } public int Height { get; } }

public sealed class Font { public string Name { get; } }

public sealed class Sprite(Texture texture, Rect pixels, Vector2 pivot, float pixelsPerUnit = 100, float border = 0)
{
    public Texture Texture { get; } = texture; public Rect Pixels { get; } = pixels;
    public Vector2 Pivot { get; } = pivot; public float PixelsPerUnit { get; } = pixelsPerUnit; public float Border { get; } = border;
}

public readonly record struct Color(float R, float G, float B, float A = 1);

public readonly record struct Rect(float X, float Y, float Width, float Height) { public bool Contains(Vector2 point) => throw new NotImplementedException(); }

public readonly record struct Between(float Min, float Max) { public static Between operator *(Between range, float by) => throw new NotImplementedException(); }
