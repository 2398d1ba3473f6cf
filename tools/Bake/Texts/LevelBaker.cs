using System.Globalization;
using System.Text.Json.Nodes;

namespace Tolmira.Bake;

/// <summary>Turns the levels drawn as text in <c>content/levels</c> into the level list and the level files that the game asks for.</summary>
static class LevelBaker
{
    const string Name = "level";

    /// <summary>
    /// Bakes the list and every level: the path, as given to <c>Assets.Text</c>, and the text. A broken map is a <see cref="SourceFault"/>.
    /// </summary>
    public static IEnumerable<(string Path, string Text)> Bake(string folder)
    {
        var levels = SourceFaults.Gather(Sources.Find(folder, Name + "*.txt"), file =>
        {
            if (!int.TryParse(Path.GetFileNameWithoutExtension(file)[Name.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out var id))
                throw new SourceFault(file, 1, "a level's file is called \"level\" and its number.");
            try { return (id, map: LevelMap.Read(id, File.ReadAllText(file))); }
            catch (MapFault fault) { throw new SourceFault(file, fault.line, fault.reason + "."); }
        });
        var entries = new JsonArray([.. levels.OrderBy(level => level.id).Select(level => level.map.entry)]);
        return levels
            .Select(level => ($"Data/{Name}{level.id}", level.map.seeds.ToJsonString()))
            .Prepend(("Data/DataAllLevel-levels", new JsonObject { ["levels"] = entries }.ToJsonString()));
    }
}
