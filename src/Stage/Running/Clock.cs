#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Clock
{
    public static float Delta { get; } public static float Now { get; } public static float SceneNow { get; }
    public static float RealDelta { get; } public static float RealNow { get; }
    public static float Scale { get; set; } public static int Frame { get; } public static DateTime Local { get; } public static DateTime Utc { get; }
}
