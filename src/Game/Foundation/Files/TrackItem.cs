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

    /// <summary>All that tells the event from others, as one text: two events with the same key are one.</summary>
    public string GetUniqueKey() => string.Join('_', [$"{time}", action, $"{level}", $"{confVersion}", appVersion, .. v]);
}
