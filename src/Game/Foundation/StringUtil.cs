using System.Globalization;

namespace TolmiraKit.Utils;

/// <summary>Numbers and times as the player reads them.</summary>
public static class StringUtil
{
    public static int TryParseString(string? value, int def) =>
        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : def;

    public static string FormatXNum(int num) => $"X{num}";

    /// <summary>Writes a number as 1,234; one with more digits than the limit becomes the largest that has room, and a plus: 999+.</summary>
    public static string FormatNum(int num, int figureLimit)
    {
        var plain = num.ToString(CultureInfo.InvariantCulture);
        return num < 0 || figureLimit <= 0 ? plain
            : plain.Length > figureLimit ? new string('9', figureLimit) + "+"
            : num.ToString("N0", CultureInfo.InvariantCulture);
    }

    /// <summary>Cuts a text to the limit, its three dots included.</summary>
    public static string FormatString(string value, int figureLimit) =>
        value.Length <= figureLimit ? value : value[..Math.Max(figureLimit - 3, 0)] + "...";

    /// <summary>Writes a share from 0 to 1 as whole per cent, rounded down: 0.999 is still 99%.</summary>
    public static string ProgressString(float progress) => $"{(int)(progress * 100)}%";

    /// <summary>Writes a number of seconds as minutes and seconds, with hours before them when there are any.</summary>
    public static string FormatTime(int time)
    {
        var (minutes, seconds) = Math.DivRem(time, 60);
        (var hours, minutes) = Math.DivRem(minutes, 60);
        return hours > 0 ? $"{hours:00}:{minutes:00}:{seconds:00}" : $"{minutes:00}:{seconds:00}";
    }

    /// <summary>Reads JSON that comes from outside the game; null when it can't be read.</summary>
    public static TolmiraJSONObject? DeserializeFromStringToQVJson(string? value)
    {
        try
        {
            return TolmiraJSON.Deserialize(value, omitError: true);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            return null;
        }
    }

    public static string? GetRandomValue(string[]? values) => values is { Length: > 0 } ? values[Chance.Int(0, values.Length)] : null;
}
