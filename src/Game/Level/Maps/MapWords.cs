using System.Globalization;
using System.Text.Json.Nodes;

namespace Tolmira;

/// <summary>
/// The words of one phrase of a level map, such as "Lawnmower Red hp 20 direction Up": a name, and after it values that
/// are either known by themselves (a colour, a size) or stand behind their key.
/// </summary>
public sealed class MapWords(string phrase)
{
    readonly List<string> words = [.. phrase.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];

    public bool IsEmpty => words.Count == 0;

    public string Next(string what)
    {
        if (IsEmpty)
            throw new MapFault($"\"{phrase.Trim()}\" lacks {what}");
        var word = words[0];
        words.RemoveAt(0);
        return word;
    }

    public int NextInt(string what) => ToInt(Next(what));

    public T Next<T>(string what) where T : struct, Enum => ToEnum<T>(Next(what));

    /// <summary>Takes the first word that is a name of the enumeration, wherever it stands.</summary>
    public T? Take<T>() where T : struct, Enum
    {
        for (var i = 0; i < words.Count; i++)
            if (TryEnum<T>(words[i], out var value))
            {
                words.RemoveAt(i);
                return value;
            }
        return null;
    }

    /// <summary>Takes the first word if it is a name of the enumeration.</summary>
    public T? TakeFirst<T>() where T : struct, Enum
    {
        if (IsEmpty || !TryEnum<T>(words[0], out var value))
            return null;
        words.RemoveAt(0);
        return value;
    }

    public bool Take(string word)
    {
        var at = words.FindIndex(other => other.Equals(word, StringComparison.OrdinalIgnoreCase));
        if (at >= 0)
            words.RemoveAt(at);
        return at >= 0;
    }

    /// <summary>Takes a key and the word behind it.</summary>
    public string? TakeValue(string key)
    {
        var at = words.FindIndex(other => other.Equals(key, StringComparison.OrdinalIgnoreCase));
        if (at < 0)
            return null;
        if (at + 1 == words.Count)
            throw new MapFault($"\"{key}\" has no value in \"{phrase.Trim()}\"");
        var value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }

    /// <summary>Writes the numbers that stand behind these keys into the record.</summary>
    public void TakeInts(JsonObject record, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            if (TakeValue(key) is { } value)
                record[key] = ToInt(value);
    }

    /// <summary>Writes a size such as 2x3 (rows, then columns) into the record, if there is one.</summary>
    public void TakeSize(JsonObject record)
    {
        var at = words.FindIndex(word => word.Split('x') is [var rows, var cols] && int.TryParse(rows, out _) && int.TryParse(cols, out _));
        if (at < 0)
            return;
        var spans = words[at].Split('x');
        record["rowSpan"] = ToInt(spans[0]);
        record["colSpan"] = ToInt(spans[1]);
        words.RemoveAt(at);
    }

    /// <summary>Reports a word that is left over, which is always a mistake.</summary>
    public void End()
    {
        if (!IsEmpty)
            throw new MapFault($"\"{string.Join(' ', words)}\" says nothing in \"{phrase.Trim()}\"");
    }

    public static int ToInt(string word) =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new MapFault($"\"{word}\" is no number");

    public static T ToEnum<T>(string word) where T : struct, Enum =>
        TryEnum<T>(word, out var value) ? value : throw new MapFault($"\"{word}\" is none of {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>Reads a name of the enumeration; its number isn't accepted.</summary>
    public static bool TryEnum<T>(string word, out T value) where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out value) && char.IsLetter(word[0]);
}
