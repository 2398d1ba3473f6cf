namespace Tolmira;

/// <summary>
/// Everything that lies on the board and moves, by its template: what the records of the kinds say, and here what belongs to no kind.
/// </summary>
public static class BoardItems
{
    static readonly Dictionary<string, FigureKind> others = new()
    {
        ["Level/Grid/TapEffect"] = new()
        {
            ShownAt = 1, Looks = [new("select", "board/select")], Moves = [[Motions.Beckons("still")]], With = it => it.Add(new PlaysAtOnce()),
        },
        ["Level/OutElements/ArrowDown"] = new() { ShownAt = 1, Looks = [new("exit", "board/exit")], Moves = [[Motions.Beckons("still")]] },
        ["Level/Collections/Mice"] = new()
        {
            ShownAt = 0.61f, Looks = [new("default", "board/mouse")], Moves = [Motions.Rests, [Motions.Jumps("mice_show"), Motions.Walks("mice_run")]],
        },
        ["Level/Elements/SpineCurtain"] = CurtainView.Figure(),
        ["Level/Additions/SpineAddition"] = new()
        {
            Looks = [.. Look.States("Jam_{0}", "board/jam-floor-{0}", 1, 3), .. Look.Colours("DyeRug_{0}", "board/rug-{0}")],
            Moves = [[new Motion("still", 0), Motions.Spreads("jam_appear"), Motions.Bursts("explode")]],
        },
    };

    public static readonly IReadOnlyDictionary<string, FigureKind> Kinds = ((IEnumerable<KeyValuePair<string, FigureKind>>)
    [
        .. others, .. ItemKinds.All.SelectMany(static kind => kind.Figures).Select(static figure => KeyValuePair.Create(figure.Key, figure.Value())),
    ])
        .GroupBy(static figure => figure.Key, static figure => figure.Value)
        .ToDictionary(static sheet => sheet.Key, static sheet => FigureKind.Joined([.. sheet]));

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = Kinds.ToDictionary(
        kind => kind.Key, kind => Template(kind.Key, kind.Value));

    static Func<SceneObject> Template(string path, FigureKind kind) => () => kind.Make(path[(path.LastIndexOf('/') + 1)..]);
}
