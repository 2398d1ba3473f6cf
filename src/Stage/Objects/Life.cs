#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public abstract class Mortal { internal bool Gone; }

public static class Life
{
    extension([NotNullWhen(true)] Mortal? it) { public bool Exists => it is { Gone: false }; }
    extension<T>(T? it) where T : Mortal { public T? Living => it is { Gone: false } ? it : null; }
}
