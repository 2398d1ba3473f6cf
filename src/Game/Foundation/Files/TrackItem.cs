namespace TolmiraKit;

/// <summary>One event for the statistics.</summary>
public class TrackItem
{
    public int time;
    public string? action;
    public string[] v = [];
    public int level;
    public int confVersion;
    public string? appVersion;

    /// <summary>Two events with the same key are one.</summary>
    public string GetUniqueKey() => string.Join('_', [$"{time}", action, $"{level}", $"{confVersion}", appVersion, .. v]);
}
