using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>
/// An umbrella, which wants the colours of its panels, brought by matches beside it. With the last one it opens and clears the board.
/// </summary>
static class Umbrella
{
    /// <summary>The colours that each sort of umbrella wants besides the four that all want.</summary>
    static readonly ElementColor[][] extras =
    [
        [ElementColor.Purple], [ElementColor.Brown], [ElementColor.Brown, ElementColor.Purple], [ElementColor.Brown, ElementColor.Pink],
        [ElementColor.Purple, ElementColor.Brown, ElementColor.Pink],
    ];

    public static readonly ElementKind Kind = new(ElementType.Umbrella)
    {
        Rules = ItemRules.SideElimByMatch | ItemRules.ElimByFireWork | ItemRules.MultiSideElim,
        Hits = 7,
        Size = new(2, 2),
        TakesTools = static _ => true,
        GivesWay = static (it, _) =>
        {
            it.hp = 1;
            it.umbrellaColorsGot.AddRange(it.umbrellaColorsToGet);
            it.umbrellaColorsToGet.Clear();
            return null;
        },
        TakesSideHit = static (it, side) => side is not null && it.umbrellaColorsToGet.Contains(side.color),
        Command = static blow => new ElimUmbrellaCmd(blow.Element, ElimUmbrellaCmd.SendColour(blow), blow.Target),
        Counts = Counted.LastHit,
        FliesLater = true,

        View = static () => new ElementUmbrella(),
        Template = "Level/Elements/SpineUmbrella",
        Figure = Build,
        Skin = static (it, _) => $"umbrella_{it.subType}",

        Hit = static (it, _) => new("strike", Seconds: it.isDead ? ElimUmbrellaCmd.Bursts + 0.33f : 1.14f)
        {
            Then = it.isDead ? ("opens", ElimUmbrellaCmd.Opens) : null,
            Sound = static sound => sound.PlayUmbrellaSound(SoundManager.UmbrellaSoundType.Match, 0),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Umbrella/Umbrella_eliminate"] = static () => Large(Flash(4, 0.5f), Burst("effects/cloth-1", 9, 0.34f, 5), Sparkles(12, 1)),
        },

        Collected = new(Curve: "UmbrellaFlyCurve", Motion: "fly", Loops: true),
        Copy = static it =>
        {
            var copy = ElementModel.Create(ElementType.Umbrella, it.subType);
            copy.umbrellaColorsGot.AddRange(it.umbrellaColorsGot);
            copy.umbrellaColorsNum = it.umbrellaColorsGot.Count;
            return copy;
        },
        Target = (TargetTypeElement.Umbrella, "umbrella"),
        Icon = "icons/umbrella",
    };

    /// <summary>The colours that a sort of umbrella wants, in the order of its panels.</summary>
    public static ElementColor[] ColoursOf(int subType) =>
        [ElementColor.Red, ElementColor.Blue, ElementColor.Yellow, ElementColor.Green, .. extras.ElementAtOrDefault(subType) ?? []];

    /// <summary>The slot of a panel, by how many there are round the umbrella and by its colour.</summary>
    public static string Panel(int count, ElementColor colour) => $"yusan{count}_{(int)colour}";

    /// <summary>
    /// Makes the umbrella's figure, with a panel for each colour. The name of a panel's slot is plain while the panel is struck, and ends in
    /// "s" once it has been collected.
    /// </summary>
    static FigureKind Build()
    {
        var sorts = Enumerable.Range(0, extras.Length).Select(ColoursOf).ToArray();
        var panels = sorts
            .SelectMany(static wanted => wanted.Select((colour, place) => (
                Name: Panel(wanted.Length, colour), Turn: $"panel {place} of {wanted.Length}", Angle: -360f * place / wanted.Length,
                Picture: $"board/umbrella-{wanted.Length}-{Look.ColourWords[(int)colour - 1]}")))
            .Distinct().ToArray();
        return new()
        {
            Cells = new(2, 2),
            Looks =
            [
                .. sorts.Select(static (wanted, sort) => new Look($"umbrella_{sort}", [("body", "board/umbrella-shadow"), .. Wanting(wanted)])),
                new("umbrella", [.. Wanting(sorts[0])]),      // a target throws no shadow
            ],
            Shared = [.. panels.SelectMany(static panel => ((string[])["", "s"]).Select(end => (panel.Name + end, panel.Name, panel.Picture)))],
            Bones = [.. panels.DistinctBy(static panel => panel.Turn).Select(static panel => new Bone(panel.Turn, "body", Angle: panel.Angle)), new("hub", "body")],
            Slots =
            [
                .. panels.Select(panel => new Slot("wants " + panel.Name, panel.Turn, "wants " + panel.Name)),
                .. panels.Select(panel => new Slot(panel.Name + "s", panel.Turn)),
                .. panels.Select(panel => new Slot(panel.Name, panel.Turn)),
                new("hub", "hub", "hub"),
            ],
            Moves =
            [
                Motions.Rests,
                [
                    Motions.Shakes("affected", 0.867f), Motions.Nods("click"), Motions.Shakes("strike", 1.14f),
                    Motions.Swells("opens", ElimUmbrellaCmd.Bursts - ElimUmbrellaCmd.Opens), Motions.Bursts("eliminate", from: Motions.Swollen),
                    Motions.Settles("settles", ElimUmbrellaCmd.FliesAfter),
                    Motions.Sways("fly", 20, 0, 1),
                ],
            ],
        };

        static IEnumerable<(string Slot, string Picture)> Wanting(ElementColor[] wanted) =>
        [
            ("hub", "board/umbrella-hub"),
            .. wanted.Select(colour => (
                "wants " + Panel(wanted.Length, colour), $"board/umbrella-{wanted.Length}-wanted-{Look.ColourWords[(int)colour - 1]}")),
        ];
    }
}
