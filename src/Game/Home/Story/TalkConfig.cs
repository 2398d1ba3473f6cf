namespace Tolmira;

/// <summary>A short line about something in the house.</summary>
public class TalkItem(string id, TolmiraJSONObject row)
{
    public string id { get; } = id;
    public readonly string objectId = row.GetString("obj", ""), image = row.GetString("image", ""), text = row.GetString("text", "");

    /// <summary>The face that Maru makes while she says it.</summary>
    public readonly string mood = row.GetString("mood", People.Happy);

    /// <summary>Seconds before the line is said.</summary>
    public readonly float delay = row.GetFloat("delay", 0) / 1000;

    /// <summary>
    /// What can bring the line about, and where it can be said: a room, a ribbon of the wishing tree, or "done" for the house after all work. Without
    /// a place it can be said anywhere.
    /// </summary>
    public readonly HashSet<string> actions = row.Texts("actions"), points = row.Texts("points");

    public override string ToString() =>
        $"[TalkItem] ToString id = {id}, objectId = {objectId}, actions = {actions.Count}, points = {points.Count}, image = {image}, delay = {delay}";
}

/// <summary>All lines that are said in passing, and how soon somebody who is asked again and again falls silent.</summary>
public class TalkConfig
{
    const int Sure = 100, Fading = 10;

    static readonly StageLocal<TalkConfig> current = new(() => new());

    public static TalkConfig Current => current.Value;

    public readonly Dictionary<string, TalkItem> items = [];

    /// <summary>For each thing, how likely its last line was to be said, in percent.</summary>
    public readonly Dictionary<string, int> TalkProbabilityDic = [];

    /// <summary>For each thing, the place where it last had a line.</summary>
    public readonly Dictionary<string, string> TalkPointDic = [];

    string? lastKey;

    public void Init()
    {
        items.Clear();
        foreach (var (id, row) in StoryTable.Read("TalkConfig", nameof(TalkConfig)))
            items[id] = new(id, row);
    }

    public TalkItem? GetItem(string key) => items.GetValueOrDefault(key);

    public IEnumerable<TalkItem> Lines(string objId, string action) => items.Values.Where(line => line.objectId == objId && line.actions.Contains(action));

    /// <summary>
    /// A line about a thing, or null. Lines for this place come before those for anywhere; whoever is asked again and again at one place falls
    /// silent.
    /// </summary>
    public TalkItem? GetTalkId(string objId, string action, string pointId)
    {
        var lines = Lines(objId, action).ToList();
        var candidates = lines.FindAll(line => line.points.Contains(pointId));
        if (candidates.Count == 0)
            candidates = lines.FindAll(static line => line.points.Count == 0);
        if (candidates.Count == 0)
            return null;
        if (candidates.Count > 1)
            candidates.RemoveAll(line => line.id == lastKey);
        var chosen = candidates[Chance.Int(0, candidates.Count)];

        var isNew = !TalkPointDic.TryGetValue(objId, out var point) || point != pointId;
        var chance = TalkProbabilityDic[objId] = isNew ? Sure : TalkProbabilityDic[objId] / Fading;
        TalkPointDic[objId] = pointId;
        if (Chance.Int(0, 100) >= chance)
            return null;
        lastKey = chosen.id;
        return chosen;
    }
}
