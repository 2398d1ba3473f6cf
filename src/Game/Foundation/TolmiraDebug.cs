#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit;

public static class TolmiraDebug
{
    public static void Log(object? message) { }
    public static void LogWarning(object? message) { }
    public static void LogError(object? message) { }
    public static void LogErrorFormat(string format, params object?[] args) { }
}
