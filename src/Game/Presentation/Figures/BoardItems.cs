using System.Numerics;

namespace Tolmira;

/// <summary>
/// Everything that lies on the board and moves: for each template its looks and the motions it can be asked for.
/// A new item is a picture in <c>content/art/board</c> and an entry here.
/// </summary>
public static class BoardItems
{
    static readonly Dictionary<string, FigureKind> pieces = new()
    {
        ["Level/Elements/SpineElements"] = new()           // one sheet for many kinds: their prefixes keep them apart
        {
            Looks =
            [
                new("HoneyJar", "board/honey-jar-2"), new("HoneyJar2", "board/honey-jar-1"), 
                .. Look.States("AddStep_{0}", "board/moves-{0}", 1, 3), new("AddStep_5", "board/moves-5"), .. Look.Colours("Balloon_{0}", "board/balloon-{0}"),
                new("safe_layer1", "board/safe-shut"), new("safe_layer2", "board/safe-open"),
                new("Bubble", "board/bubble"),
            ],
            Later = ["board/safe-open", "board/safe-shut"],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken, Motions.Carried, [Motions.Bursts("eliminate"), Motions.Nods("bubble_encase"), Motions.Lifts("AddStep_show")],
                Motions.Falling("Balloon_"), Motions.Floating("Balloon_"),
                Motions.Falling("safe_"), [Motions.Sways("safe_still", 1, 0), Motions.Nods("safe_click"), Motions.Bursts("safe_eliminate", 0.4f), Motions.Lifts("safe_show"),
                    Motions.Shakes("safe_nothing"),
                    Motions.Turns("safe_open").Show("body", 0.14f, "board/safe-open"), Motions.Turns("safe_close").Show("body", 0.14f, "board/safe-shut")],
            ],
        },
        ["Level/Obstacles/Pretzel"] = new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("Pretzel_{0}", "board/pretzel-{0}", 1, 2)],
            Later = ["board/pretzel-1"],
            Moves = [[Motions.Still("Pretzel1_still"), Motions.Nods("Pretzel1_click"), Motions.Nods("Pretzel2_click"), Motions.Bursts("Pretzel1_break"), Motions.Breaks("Pretzel2_break", "board/pretzel-1")]],
        },
        ["Level/Obstacles/IceBlock"] = new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("IceBlock_{0}", "board/ice-block-{0}", 1, 2)],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Carried],
        },
        ["Level/Obstacles/Container"] = new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("Container_{0}", "board/dome-{0}", 1, 3)],
            Moves = [Motions.Rests],
        },
        ["Level/Grid/TapEffect"] = new() { ShownAt = 1, Looks = [new("select", "board/select")], Moves = [[Motions.Beckons("still")]], With = it => it.Add(new PlaysAtOnce()) },
        ["Level/OutElements/ArrowDown"] = new() { ShownAt = 1, Looks = [new("exit", "board/exit")], Moves = [[Motions.Beckons("still")]] },
        ["Level/Additions/SpineAddition"] = new()
        {
            Looks =
            [
                .. Look.States("FloorLayer_{0}", "board/tiles-{0}", 1, 3), .. Look.States("Jam_{0}", "board/jam-floor-{0}", 1, 3),
                .. Look.Colours("DyeRug_{0}", "board/rug-{0}"), .. Look.States("Honey{0}", "board/honey-floor-{0}", 1, 2),
            ],
            Moves = [[new Motion("still", 0), Motions.Lifts("FloorLayer_fly"), Motions.Spreads("jam_appear"), Motions.Spreads("honey1_appear", after: 0.2f), Motions.Spreads("honey1_appear"), Motions.Bursts("explode")]],
        },
    };

    public static readonly IReadOnlyDictionary<string, FigureKind> Kinds = ((IEnumerable<KeyValuePair<string, FigureKind>>)
    [
        .. pieces, .. BoardGuests.Kinds, .. LargeItems.Kinds, .. ItemKinds.All.SelectMany(static kind => kind.Figures).Select(static figure => KeyValuePair.Create(figure.Key, figure.Value())),
    ]).GroupBy(static figure => figure.Key, static figure => figure.Value).ToDictionary(static sheet => sheet.Key, static sheet => FigureKind.Joined([.. sheet]));

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = Kinds.ToDictionary(kind => kind.Key, kind => Template(kind.Key, kind.Value));

    static Func<SceneObject> Template(string path, FigureKind kind) => () => kind.Make(path[(path.LastIndexOf('/') + 1)..]);
}
