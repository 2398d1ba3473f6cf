using System.Text.Json;
using TolmiraKit.Utils;

namespace Tolmira.Bake;

/// <summary>Reads sources so that a fault names its line.</summary>
static class SourceText
{
    public static T Json<T>(string file, string text, JsonSerializerOptions options)
    {
        try { return JsonSerializer.Deserialize<T>(text, options) ?? throw new SourceFault(file, 1, "the file holds nothing."); }
        catch (JsonException fault) { throw new SourceFault(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message); }
    }

    /// <summary>Reads a text as the game will, which takes fewer numbers than others do: no "9e2".</summary>
    public static void ReadAsGame(string file, string text)
    {
        try { TolmiraJSON.Deserialize(text, omitError: false); }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            throw new SourceFault(file, int.Parse(fault.Message.Split('(', ':')[2]), fault.Message);       // "Invalid JSON: … (line:column) …"
        }
    }

    public static int LineOf(string text, string part) => text.AsSpan(0, Math.Max(0, text.IndexOf(part, StringComparison.Ordinal))).Count('\n') + 1;
}
