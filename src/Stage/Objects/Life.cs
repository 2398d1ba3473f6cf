using System.Diagnostics.CodeAnalysis;

namespace Tolmira.Stage;

/// <summary>What can be destroyed: scene objects and their components.</summary>
public abstract class Mortal { internal bool Gone; }

/// <summary>
/// Tells whether an object that was kept still exists, since kept references cannot be cleared from outside. Ask <c>x.Exists</c>, never <c>x !=
/// null</c>; where <c>?.</c>, <c>??</c> or a return want a null, write <c>x.Living</c>.
/// </summary>
public static class Life
{
    extension([NotNullWhen(true)] Mortal? it) { public bool Exists => it is { Gone: false }; }
    extension<T>(T? it) where T : Mortal { public T? Living => it is { Gone: false } ? it : null; }
}
