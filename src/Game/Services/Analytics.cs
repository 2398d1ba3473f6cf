using System.Globalization;

namespace Tolmira;

/// <summary>Notes what players do, for developers only: in a file beside the player's own, which never leaves the machine.</summary>
static class Analytics
{
    const string LogFile = "analytics.log";

    static readonly string? appVersion = typeof(Game).Assembly.GetName().Version?.ToString();
    static readonly StageLocal<string> last = new(() => "");

    public static void LogEvent(string name, params ReadOnlySpan<Parameter> parameters)
    {
        List<string> values = [];
        foreach (var parameter in parameters)
            if (parameter.Value is { } value)
                values.Add(string.Create(CultureInfo.InvariantCulture, $"{parameter.key}={value}"));
        Write(name, [.. values]);
    }

    public static void SetUserProperty(string name, string value) => Write("user", $"{name}={value}");

    /// <summary>Writes an event, unless it is the same as the last one within the same second.</summary>
    static void Write(string action, params string[] values)
    {
        if (!Game.IsDeveloper)
            return;
        var key = new TrackItem
        {
            time = (int)TimeUtil.GetUTCTimestamp(second: true), action = action, v = values,
            level = UserConfig.Instance.LevelPlay, confVersion = House.Edition, appVersion = appVersion,
        }.GetUniqueKey();
        if (key == last.Value)
            return;
        last.Value = key;
        try
        {
            File.AppendAllText(Path.Combine(Desktop.DataFolder, LogFile), key + "\n");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TolmiraDebug.LogWarning(fault.Message);
        }
    }
}
