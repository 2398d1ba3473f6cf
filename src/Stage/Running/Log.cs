#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public enum LogKind { Info, Warning, Error, Exception }

public static class Log { public static bool On { get; set; } public static void Write(LogKind kind, string text) { } public static event Action<LogKind, string, string>? Written; }
