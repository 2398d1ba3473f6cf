using System.Globalization;

namespace TolmiraKit.Utils;

/// <summary>Turns text into a tree of values and back, in the forgiving dialect that all tables, levels and stored records share.</summary>
public static partial class TolmiraJSON
{
    /// <summary>The number format that reads and writes the same on every machine, whatever its regional settings.</summary>
    static readonly NumberFormatInfo numberFormat = NumberFormatInfo.InvariantInfo;

    /// <summary>
    /// Reads a value; null for JSON null. With <paramref name="omitError"/> malformed text gives null, too, but broken numbers and \u escapes always
    /// throw.
    /// </summary>
    public static TolmiraJSONObject? Deserialize(string? text, bool omitError)
    {
        if (string.IsNullOrEmpty(text))
            return omitError ? null : throw new FormatException("Invalid JSON: json string is null or empty.");
        return Parser.Parse(text, omitError);
    }

    /// <summary>Writes a value as compact text; with <paramref name="toUnicodeString"/> everything beyond plain ASCII is escaped.</summary>
    public static string Serialize(object? value, bool toUnicodeString) => Serializer.Serialize(value, toUnicodeString);
}
