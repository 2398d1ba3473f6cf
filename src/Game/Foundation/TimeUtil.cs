namespace TolmiraKit.Utils;

/// <summary>Timestamps since the beginning of 1970, and the bounds of a day.</summary>
public static class TimeUtil
{
    public static readonly DateTime UTC_BASE = DateTime.UnixEpoch;

    /// <summary>Now, in whole seconds or milliseconds.</summary>
    public static long GetUTCTimestamp(bool second)
    {
        var now = Clock.Utc - UTC_BASE;
        return (long)Math.Round(second ? now.TotalSeconds : now.TotalMilliseconds);
    }

    public static double GetUTCTimestamp() => GetUTCTimestamp(Clock.Utc);
    public static double GetUTCTimestamp(DateTime dt) => (dt.ToUniversalTime() - UTC_BASE).TotalSeconds;

    /// <summary>The date and time of a timestamp in seconds, exact to the millisecond.</summary>
    public static DateTime FromUTCTimestamp(double timestamp) =>
        UTC_BASE.AddTicks((long)Math.Round(timestamp * 1000, MidpointRounding.AwayFromZero) * TimeSpan.TicksPerMillisecond);

    public static DateTime GetDayStart(DateTime dataTime) => dataTime.Date;
    public static DateTime GetDayEnd(DateTime dataTime) => dataTime.Date.Add(new(23, 59, 59));
    public static bool IsDayEnd(DateTime dataTime) => dataTime is { Hour: 23, Minute: 59, Second: 59 };

    /// <summary>The distance of the local time zone from UTC in whole hours; the rest of a half-hour zone is lost.</summary>
    public static int GetLocalTimeZone() => TimeZoneInfo.Local.GetUtcOffset(Clock.Local).Hours;
    public static int GetLocalTimeZoneSeconds() => (int)TimeZoneInfo.Local.GetUtcOffset(Clock.Local).TotalSeconds;

    /// <summary>The given timestamp, or now if that lies ahead because the clock has been turned back.</summary>
    public static long GetFixUTCTimestamp(long checkTime, bool second = true) => Math.Min(GetUTCTimestamp(second), checkTime);
}
