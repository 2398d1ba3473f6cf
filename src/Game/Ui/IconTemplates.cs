namespace Tolmira;

/// <summary>The pictures by which panels show targets and rewards, under the names that levels and shops use.</summary>
public static class IconTemplates
{
    static readonly Dictionary<string, string> targets = new()
    {
        ["Antique"] = "board/antique",
        ["Mice"] = "board/mouse",
        ["ToyDuck"] = "board/duck",
        ["ToyUnicorn"] = "board/letter-1x1",
        ["Jam"] = "icons/jam",
        ["Lollipop_f"] = "board/lollipop-grey",
    };

    static readonly Dictionary<string, string> rewards = new()
    {
        ["Coin"] = "ui/coin",
        ["CoinPack"] = "icons/coins-2",
    };

    /// <summary>What the card of each lesson shows.</summary>
    static readonly Dictionary<eTutorial, string> lessons = new()
    {
        [eTutorial.Match_RocketH] = "special-horizontal",
        [eTutorial.Match_RocketV] = "special-vertical",
        [eTutorial.MatchSquare] = "special-square",
        [eTutorial.MatchBomb] = "special-cross",
        [eTutorial.MatchRainbow] = "special-colour",
        [eTutorial.Book] = "waffle-3",
        [eTutorial.BearsAndBoxes] = "crate-2",
        [eTutorial.EnvelopesAndGlass] = "letter-1x1",
        [eTutorial.Cups] = "tea",
        [eTutorial.MiceAndFrames] = "mouse",
        [eTutorial.Rope] = "rope-2",
        [eTutorial.Clock] = "watch-3",
        [eTutorial.Mirror] = "mirror",
        [eTutorial.Ball] = "balloon-red",
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = Collect();

    static Dictionary<string, Func<SceneObject>> Collect()
    {
        var all = new Dictionary<string, Func<SceneObject>>();
        foreach (var (name, picture) in targets)
            Add("Requires/" + name, picture);
        foreach (var kind in ItemKinds.All)
            for (var i = 0; kind.Icon is { } icon && i < (icon.Contains("{0}") ? Look.ColourWords.Length : 1); i++)
                Add("Requires/" + string.Format(kind.IconName ?? kind.Name, i + 1), string.Format(icon, Look.ColourWords[i]));
        foreach (var (name, picture) in rewards)
            Add("Boosters/" + name, picture);
        foreach (var (lesson, picture) in lessons)
            Add($"Tutorial/{lesson}", "board/" + picture);
        foreach (var avatar in Avatars.Names)
            all["IconPrefabs/" + avatar] = () => new(avatar) { new Image { Sprite = Avatars.Of(avatar) } };
        Add("icontask/day", "icons/day");
        foreach (var room in House.Rooms)
            foreach (var thing in room.Objects)
            {
                var own = $"icons/{room.Name}-{thing.Name}";            // an icon of its own, for a piece that can't be made out on a card
                Add($"icontask/{room.Name}/{thing.Name}", Assets.Sprite(own) is not null ? own : thing.Makeover switch
                {
                    Makeover.Uncovers => "icons/" + thing.Name,
                    Makeover.Goes => $"home/{room.Name}/{thing.Name}",
                    _ => $"home/{room.Name}/{thing.Name}-after",
                });
            }
        return all;

        void Add(string path, string picture) => all[path] = () => new(path) { new WorldImage { Sprite = Assets.Sprite(picture) } };
    }
}
