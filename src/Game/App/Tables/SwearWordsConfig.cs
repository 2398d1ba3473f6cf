using System.Text.RegularExpressions;

namespace Tolmira;

/// <summary>For developers: words that nobody should find in a name, in the languages of the game.</summary>
public sealed class SwearWordsConfig
{
    const string English = "EN", NameFilter_Replace = "***";

    static readonly string[] activeLang = ["DE", English, "ES", "IT", "JP", "KR", "PT", "RU"];
    static readonly StageLocal<SwearWordsConfig> current = new(static () => new());

    readonly HashSet<string> SwearENSet = [], SwearSet = [];

    SwearWordsConfig()
    {
        foreach (var (_, row) in GameConfig.ReadRows("SwearWords", "SwearWordsConfig:Init: Config"))
            foreach (var language in activeLang)
                if (row.GetString(language, "") is { Length: > 0 } word)
                    (language == English ? SwearENSet : SwearSet).Add(word.ToLowerInvariant());
    }

    public static SwearWordsConfig Current => current.Value;

    /// <summary>Answers the word itself, or stars if it holds a swear word.</summary>
    public string? SwearWordsFilter(string? word) => Filter(word, static (text, entry) => text.Contains(entry));

    /// <summary>
    /// Answers the word itself, or stars if it holds a swear word. An English one counts only as a word of its own, not within a longer one.
    /// </summary>
    public string? SwearWordsFilter_beta(string? word) =>
        Filter(word, static (text, entry) => Regex.IsMatch(text, $"(^|[^a-z]){Regex.Escape(entry)}([^a-z]|$)"));

    string? Filter(string? word, Func<string, string, bool> holdsEnglish)
    {
        var text = word?.ToLowerInvariant() ?? "";
        return SwearENSet.Any(entry => holdsEnglish(text, entry)) || SwearSet.Any(text.Contains) ? NameFilter_Replace : word;
    }
}
