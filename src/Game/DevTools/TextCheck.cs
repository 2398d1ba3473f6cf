namespace Tolmira;

/// <summary>Puts a very long name into a text, to see whether it still has room.</summary>
public static class TextCheck
{
    const string nameMax = "WWWWWWWWW";

    /// <summary>The text without spaces at its start, and with the longest name wherever it has a place for one.</summary>
    public static string? FormateString(string? value) =>
        value?.TrimStart().Replace("<P0>", nameMax).Replace("<C4>", nameMax).Replace("<C9>", nameMax);
}
