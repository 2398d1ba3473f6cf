namespace Tolmira;

/// <summary>Remaining times as the counters show them; fractions of a second are cut off.</summary>
public static class TimeProcess
{
    /// <summary>Writes seconds as minutes and seconds, like 01:05; an hour and more stays in minutes, like 100:00.</summary>
    public static string ConvertSecondToMinute(float seconds) => $"{(int)seconds / 60:00}:{(int)seconds % 60:00}";

    public static string ConvertSecondToHour(float seconds) => $"{(int)seconds / 3600:00}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";

    /// <summary>Writes seconds as days, hours, minutes and seconds, like 1d 02:03:04.</summary>
    public static string ConvertSecondToDay(float seconds) => $"{(int)seconds / 86400}d {ConvertSecondToHour((int)seconds % 86400)}";
}
