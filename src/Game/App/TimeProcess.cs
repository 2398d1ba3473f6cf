namespace Tolmira;

/// <summary>Remaining times as the counters show them; fractions of a second are cut off.</summary>
public static class TimeProcess
{
    /// <summary>01:05, and 100:00 above an hour.</summary>
    public static string ConvertSecondToMinute(float seconds) => $"{(int)seconds / 60:00}:{(int)seconds % 60:00}";

    public static string ConvertSecondToHour(float seconds) => $"{(int)seconds / 3600:00}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";

    /// <summary>1d 02:03:04.</summary>
    public static string ConvertSecondToDay(float seconds) => $"{(int)seconds / 86400}d {ConvertSecondToHour((int)seconds % 86400)}";
}
