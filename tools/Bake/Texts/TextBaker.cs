/*
 * Checks JSON tables and passes their text on unchanged; a second step hands any such path and
 * text pairs to the output as UTF-8.
 */
using System.Text;
using System.Text.Json;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>Bakes what the game reads as text: tables and levels.</summary>
static class TextBaker
{
    /// <summary>
    /// Gather works through all files before this returns, so one broken table means no tables.
    /// </summary>
    public static IEnumerable<(string Path, string Text)> Tables(string source) =>
        SourceFaults.Gather(Sources.Find(Path.Combine(source, "Data"), "*.json"), file =>
        {
            var text = File.ReadAllText(file);
            // Parsed only to turn a syntax error into a fault with its line; the result is
            // dropped.
            SourceText.Json<JsonElement>(file, text, JsonSerializerOptions.Default);
            SourceText.ReadAsGame(file, text);
            return (Sources.PathOf(source, file), text);
        });

    public static void Bake(IEnumerable<(string Path, string Text)> texts, BakedContent content, Output output)
    {
        foreach (var (path, text) in texts)
        {
            content.Texts.Add(path);
            output.Add(BakedContent.TextFile(output.Folder, path), Encoding.UTF8.GetBytes(text));
        }
    }
}
