using System.Globalization;

namespace Tolmira;

/// <summary>What players do, for developers only: it goes into a file beside the player's own and leaves the machine never.</summary>
static class Analytics
{
    const string File = "analytics.log";

    public static void LogEvent(string name, params ReadOnlySpan<Parameter> parameters)
    {
        if (!Game.IsDeveloper)
            return;
        var line = name;
        foreach (var parameter in parameters)
            if (parameter.Value is { } value)
                line += string.Create(CultureInfo.InvariantCulture, $" {parameter.key}={value}");
        Write(line);
    }

    public static void SetUserProperty(string name, string value)
    {
        if (Game.IsDeveloper)
            Write($"user {name}={value}");
    }

    static void Write(string line)
    {
        try
        {
            System.IO.File.AppendAllText(Path.Combine(Desktop.DataFolder, File), string.Create(CultureInfo.InvariantCulture, $"{Clock.Local:s} {line}\n"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TolmiraDebug.LogWarning(fault.Message);
        }
    }
}
