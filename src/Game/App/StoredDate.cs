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

    /// <summary>
    /// How many midnights have passed since the stored date, by the local calendar. The latest date that lay ahead of the clock is kept beside the new
    /// one. If days seem to be missing once the clock is right again, at most one counts since that date: nobody knows on which the player was there.
    /// </summary>
    public static int DaysSince(string key)
    {
        var (date, ahead) = (Read(key), Read(key + "Ahead"));
        if (DaysAgo(date) is { } days)
            return days > 1 && ahead > date && DaysAgo(ahead) is { } most ? Math.Min(1, most) : days;
        if (date > ahead.GetValueOrDefault())
            Write(key + "Ahead", date.Value);
        SetToday(key);
        return 0;

        static int? DaysAgo(DateTimeOffset? date) => date?.Date <= Now.Date ? (Now.Date - date.Value.Date).Days : null;
    }

    static void Write(string key, DateTimeOffset date) => Store.Set(key, date.ToString(Form, CultureInfo.InvariantCulture));

    static DateTimeOffset? Read(string key) =>
        DateTimeOffset.TryParseExact(Store.Text(key), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
