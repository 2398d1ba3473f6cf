using System.Diagnostics.CodeAnalysis;

namespace Tolmira.Stage;

/// <summary>What can be destroyed: scene objects and their components.</summary>
public abstract class Mortal { internal bool Gone; }

/// <summary>
/// Kept references cannot be cleared from outside, so ask <c>x.Exists</c>, never <c>x != null</c>, of anything you have kept.
/// Where <c>?.</c>, <c>??</c> or a return want a null, write <c>x.Living</c>.
/// </summary>
public static class Life
{
    extension([NotNullWhen(true)] Mortal? it) { public bool Exists => it is { Gone: false }; }
    extension<T>(T? it) where T : Mortal { public T? Living => it is { Gone: false } ? it : null; }
}
