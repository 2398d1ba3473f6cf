namespace Tolmira;

/// <summary>One sentence of a dialogue: who says it, who listens, and what follows.</summary>
public class CloseupItem(string id, TolmiraJSONObject row)
{
    public string id { get; } = id;

    /// <summary>The two people of the sentence, first the speaker, then the listener, and how they look.</summary>
    public readonly List<string> objectId = [row.GetString("obj", ""), row.GetString("obj2", "")],
        anim = [row.GetString("anim", ""), row.GetString("anim2", "")];

    public readonly string nextId = row.GetString("next", ""), text = row.GetString("text", "");

    /// <returns>0 for the speaker, 1 for the listener, -1 for anybody else.</returns>
    public int HasCharactor(string character) => objectId.IndexOf(character);

    public string SkinName(int index) => objectId[index] switch
    {
        "" => "",
        "Ghost" => "P0_None",
        var character => $"{character}_{anim[index]}",
    };

    public override string ToString() => $"{id}: {objectId[0]} ({anim[0]}), {objectId[1]} ({anim[1]}), next {nextId}";
}

/// <summary>The dialogues of the house.</summary>
public class CloseupConfig
{
    static readonly StageLocal<CloseupConfig> current = new(() => new());

    public static CloseupConfig Current => current.Value;

    public readonly Dictionary<string, CloseupItem> items = [];

    public void Init()
    {
        items.Clear();
        foreach (var (id, row) in StoryTable.Read("Closeup", nameof(CloseupConfig)))
            items[id] = new(id, row);
    }

    public CloseupItem? GetItem(string key) => items.GetValueOrDefault(key);
    public IEnumerable<string> GetItemKeys() => items.Keys;
}

/// <summary>The tables of the story share their form: one sheet of rows.</summary>
static class StoryTable
{
    public static IEnumerable<(string Id, TolmiraJSONObject Row)> Read(string table, string reader) => GameConfig.ReadRows(table, $"[{reader}] Init Config");

    public static HashSet<string> Texts(this TolmiraJSONObject row, string key) => [.. row.GetList(key).Select(static one => one.s)];
}
