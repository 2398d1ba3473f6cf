#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public readonly record struct CurveKey(float Time, float Value, float? In = null, float? Out = null);

public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys { get; } = keys; public float End { get; } public float At(float time) => throw new NotImplementedException(); public static Curve Line(params (float Time, float Value)[] points) => throw new NotImplementedException();
}
