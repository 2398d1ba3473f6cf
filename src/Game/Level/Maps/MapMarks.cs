using System.Text.Json.Nodes;
using TolmiraKit.Utils;

namespace Tolmira;

/// <summary>One thing that a mark puts on a cell: a key of the cell's record in the level file, or a wall on one side.</summary>
public readonly record struct MapLayer(string Key, JsonNode? Value);

/// <summary>
/// What the marks of a level map mean. A cell is drawn as one or more marks written together: "r" is a red jelly, "r~"
/// the same on ice. A map's own legend adds to the marks that every map knows.
/// </summary>
public sealed class MapMarks
{
    /// <summary>What the key of a wall's layer begins with; the wall's side follows.</summary>
    public const string Wall = "wall ";

    /// <summary>The mark for a place without a cell.</summary>
    public const string Hole = ".";

    /// <summary>The mark for a cell where pieces drop in; alone above the board it marks the column's topmost cell.</summary>
    public const string Generator = "v";

    static readonly (string mark, string meaning)[] Known =
    [
        ("_", ""),
        ("*", "Jelly"),
        ("r", "Jelly Red"),
        ("b", "Jelly Blue"),
        ("g", "Jelly Green"),
        ("y", "Jelly Yellow"),
        ("p", "Jelly Purple"),
        ("n", "Jelly Brown"),
        ("k", "Jelly Pink"),
        ("-", "Bomb Horizontal"),
        ("|", "Bomb Vertical"),
        ("#", "Bomb Square"),
        ("+", "Bomb Cross"),
        ("@", "Bomb Color"),
        ("~", "IceLayer"),
        ("~~", "IceLayer hp 2"),
        ("]", "wall Right"),
        ("=", "wall Down"),
        (Generator, "generator 1"),
        ("v2", "generator 2"),
        ("v3", "generator 3"),
        ("v4", "generator 4"),
    ];

    readonly Dictionary<string, MapLayer[]> marks = [];
    readonly HashSet<string> used = [];
    int longest;

    public MapMarks()
    {
        foreach (var (mark, meaning) in Known)
            Define(mark, meaning);
    }

    internal IEnumerable<(string mark, MapLayer[] layers)> All => marks.Select(mark => (mark.Key, mark.Value));

    /// <summary>Gives a mark its meaning: a list of what it puts on a cell, with commas between.</summary>
    public void Define(string mark, string meaning)
    {
        if (used.Contains(mark))
            throw new MapFault($"\"{mark}\" has been used above, where it still meant something else");
        marks[mark] = [.. meaning.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).SelectMany(MapLayers.Read)];
        longest = Math.Max(longest, mark.Length);
    }

    /// <summary>What a drawn cell holds; of marks that begin alike the longest one counts.</summary>
    public IEnumerable<MapLayer> Read(string drawn)
    {
        for (var at = 0; at < drawn.Length;)
        {
            var length = Math.Min(longest, drawn.Length - at);
            while (length > 0 && !marks.ContainsKey(drawn.Substring(at, length)))
                length--;
            if (length == 0)
                throw new MapFault($"\"{drawn[at..]}\" stands neither in the legend nor among the common marks");
            var mark = drawn.Substring(at, length);
            used.Add(mark);
            foreach (var layer in marks[mark])
                yield return layer;
            at += length;
        }
    }

    /// <summary>The piece that a mark stands for, as generation settings name it.</summary>
    public JsonNode ReadElement(string mark) =>
        Read(mark).FirstOrDefault(layer => layer.Key == "element").Value?.DeepClone() ?? throw new MapFault($"\"{mark}\" is no piece");
}
