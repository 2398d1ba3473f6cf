using System.Text.RegularExpressions;

namespace TolmiraKit;

/// <summary>A text that shows for a while, counted from the start of playing.</summary>
public sealed record Subtitle(TimeSpan StartTime, TimeSpan EndTime, string Text);

/// <summary>
/// Reads subtitles: a number, then "00:00:01,500-->00:00:04,000" without blanks, then the text up to an empty line.
/// What has another form is passed over.
/// </summary>
public static partial class SubRipParser
{
    public static Subtitle[] Parse(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        return [.. from Match cue in Cue().Matches(text)
                   select new Subtitle(ParseTimeSpan(cue.Groups["Start"].Value), ParseTimeSpan(cue.Groups["End"].Value), cue.Groups["Text"].Value)];
    }

    public static TimeSpan ParseTimeSpan(string text)
    {
        var time = Time().Match(text);
        if (time.Success)
            return new(0, Number("Hours"), Number("Minutes"), Number("Seconds"), Number("Milliseconds"));
        var fault = new FormatException($"\"{text}\" is no time like 00:00:01,500.");
        TolmiraDebug.LogError($"SubRip Parse Error: \"{text}\" doesn't have valid format.\nDetails:\n{fault.Message}");
        throw fault;

        int Number(string part) => int.Parse(time.Groups[part].ValueSpan);
    }

    [GeneratedRegex(@"[0-9]+\r?\n(?<Start>([0-9]{2}:){2}[0-9]{2},[0-9]{3})-->(?<End>([0-9]{2}:){2}[0-9]{2},[0-9]{3})\r?\n(?<Text>.+?(?=\r?\n\r?\n|$))", RegexOptions.Singleline)]
    private static partial Regex Cue();

    [GeneratedRegex("(?<Hours>[0-9]{2}):(?<Minutes>[0-9]{2}):(?<Seconds>[0-9]{2}),(?<Milliseconds>[0-9]{3})")]
    private static partial Regex Time();
}
