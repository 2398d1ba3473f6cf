using System.Text.Json;

namespace Tolmira.Bake;

/// <summary>Reading sources so that a fault names its line.</summary>
static class SourceText
{
    public static T Json<T>(string file, string text, JsonSerializerOptions options)
    {
        try { return JsonSerializer.Deserialize<T>(text, options) ?? throw new SourceFault(file, 1, "the file holds nothing."); }
        catch (JsonException fault) { throw new SourceFault(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message); }
    }

    public static int LineOf(string text, string part) => text.AsSpan(0, Math.Max(0, text.IndexOf(part, StringComparison.Ordinal))).Count('\n') + 1;
}
