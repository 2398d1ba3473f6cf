using System.Globalization;
using EngineLog = Tolmira.Stage.Log;

namespace TolmiraKit;

/// <summary>
/// Writes the game's diagnostics. Whether they are shown is decided by the stage's log. A message may hold braces: only formats are read as such.
/// </summary>
public static class TolmiraDebug
{
    /// <summary>Takes plain information of any kind and writes nothing: only what was coloured or formatted reaches the log.</summary>
    public static void Log(object? message) { }

    public static void Log(Color colour, string message) => Write(LogKind.Info, ColorMessage(colour, (object)message));
    public static void LogFormat(string format, params object?[] args) => Write(LogKind.Info, Format(format, args));
    public static void LogFormat(Color colour, string format, params object?[] args) => LogFormat("{0}", ColorMessage(colour, format, args));

    public static void LogWarning(object? message) => Write(LogKind.Warning, message);
    public static void LogWarning(Color colour, string message) => Write(LogKind.Warning, ColorMessage(colour, (object)message));
    public static void LogWarningFormat(string format, params object?[] args) => Write(LogKind.Warning, Format(format, args));
    public static void LogWarningFormat(Color colour, string format, params object?[] args) => LogWarningFormat("{0}", ColorMessage(colour, format, args));

    public static void LogError(object? message) => Write(LogKind.Error, message);
    public static void LogError(Color colour, string message) => Write(LogKind.Error, ColorMessage(colour, (object)message));
    public static void LogErrorFormat(string format, params object?[] args) => Write(LogKind.Error, Format(format, args));
    public static void LogErrorFormat(Color colour, string format, params object?[] args) => LogErrorFormat("{0}", ColorMessage(colour, format, args));

    /// <summary>The formatted text between colour marks; transparency has no mark.</summary>
    public static string ColorMessage(Color colour, string format, params object?[] args) => ColorMessage(colour, (object)Format(format, args));

    public static string ColorMessage(Color colour, object? message) =>
        Format("<color=#{0:X2}{1:X2}{2:X2}>{3}</color>", Byte(colour.R), Byte(colour.G), Byte(colour.B), message);

    static byte Byte(float share) => unchecked((byte)(int)(share * 255));
    static string Format(string format, params object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);
    static void Write(LogKind kind, object? message) => EngineLog.Write(kind, message?.ToString() ?? "null");
}
