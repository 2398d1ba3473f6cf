using System.Globalization;

namespace Tolmira;

/// <summary>
/// Moments that outlive a run, such as when the last life came back. Each is kept with the offset of its local time, so
/// that neither a daylight-saving night nor a journey makes hours pass. A date that is missing, unreadable or ahead of
/// the clock begins anew now: a clock that was set back takes nothing away and stops no timer.
/// </summary>
public static class StoredDate
{
    const string Form = "yyyy-MM-dd'T'HH:mm:sszzz";

    static DateTimeOffset Now => new DateTimeOffset(Clock.Utc).ToLocalTime();

    public static void Set(string key, float secondsAgo = 0) => Write(key, Now.AddSeconds(-secondsAgo));

    /// <summary>Stores the last midnight, at which this day began.</summary>
    public static void SetToday(string key) => Write(key, Now - Now.TimeOfDay);

    /// <summary>Whole seconds that have really passed since the stored date.</summary>
    public static long SecondsSince(string key)
    {
        if (Read(key) is { } date && date <= Now)
            return (long)(Now - date).TotalSeconds;
        Set(key);
        return 0;
    }

    /// <summary>How many midnights have passed since the stored date, by the local calendar.</summary>
    public static int DaysSince(string key)
    {
        if (Read(key) is { } date && date.Date <= Now.Date)
            return (Now.Date - date.Date).Days;
        SetToday(key);
        return 0;
    }

    static void Write(string key, DateTimeOffset date) => Store.Set(key, date.ToString(Form, CultureInfo.InvariantCulture));

    static DateTimeOffset? Read(string key) =>
        DateTimeOffset.TryParseExact(Store.Text(key), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
