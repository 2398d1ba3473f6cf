using System.Text;
using System.Text.Json;
using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>Tables and levels: what the game reads as text.</summary>
static class TextBaker
{
    public static void Bake(string source, BakedContent content, Output output)
    {
        var tables = SourceFaults.Gather(Sources.Find(Path.Combine(source, "Data"), "*.json"), file =>
        {
            var text = File.ReadAllText(file);
            SourceText.Json<JsonElement>(file, text, JsonSerializerOptions.Default);
            return (Sources.PathOf(source, file), text);
        });
        foreach (var (path, text) in tables.Concat(LevelBaker.Bake(Path.Combine(source, "levels"))))
        {
            content.Texts.Add(path);
            output.Add(BakedContent.TextFile(output.Folder, path), Encoding.UTF8.GetBytes(text));
        }
    }
}
