#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public readonly struct Wait { public static Wait Frame { get; } public static Wait Seconds(float seconds) => throw new NotImplementedException(); public static Wait Until(Func<bool> done) => throw new NotImplementedException(); }

public sealed class Routine { public bool Running { get; } public void Stop() { } }
