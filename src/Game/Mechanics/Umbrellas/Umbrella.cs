using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Wants the colours of its panels, brought by matches beside it. With the last one it opens and clears the board.</summary>
static class Umbrella
{
    static readonly string[] colours = ["", "red", "blue", "green", "yellow", "purple", "brown", "pink"];

    /// <summary>In the order of the panels round it: what every one wants, then what is left for some.</summary>
    static readonly (int Panels, int[][] Colours)[] sizes =
    [
        (5, [[1], [2], [4], [3], [5, 6]]), (6, [[1], [2], [4], [3], [6], [5, 7]]), (7, [[1], [2], [4], [3], [5], [6], [7]]),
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

    /// <summary>Besides the four that every umbrella wants.</summary>
    public static IReadOnlyList<ElementColor> ExtraColours(int subType) => subType switch
    {
        0 => [ElementColor.Purple],
        1 => [ElementColor.Brown],
        2 => [ElementColor.Brown, ElementColor.Purple],
        3 => [ElementColor.Brown, ElementColor.Pink],
        4 => [ElementColor.Purple, ElementColor.Brown, ElementColor.Pink],
        _ => [],
    };

    /// <summary>
    /// A panel for each colour that it wants. A slot is named after the number of panels and the colour: plain while the panel is struck, with an "s"
    /// when it has been collected.
    /// </summary>
    static FigureKind Build()
    {
        var panels = sizes
            .SelectMany(size => size.Colours.SelectMany((wanted, place) => wanted.Select(colour => (
                Name: $"yusan{size.Panels}_{colour}", size.Panels, Place: place, Colour: colour))))
            .ToArray();
        return new()
        {
            Cells = new(2, 2),
            Looks =
            [
                Wanting(0, 5, 1, 2, 3, 4, 5), Wanting(1, 5, 1, 2, 3, 4, 6), Wanting(2, 6, 1, 2, 3, 4, 5, 6), Wanting(3, 6, 1, 2, 3, 4, 6, 7),
                Wanting(4, 7, 1, 2, 3, 4, 5, 6, 7),
                new("umbrella", [.. Wanting(0, 5, 1, 2, 3, 4, 5).Pictures.Where(static piece => piece.Slot != "body")]),      // a target throws no shadow
            ],
            Shared = [.. panels.SelectMany(panel => ((string[])["", "s"]).Select(end => (
                panel.Name + end, panel.Name, $"board/umbrella-{panel.Panels}-{colours[panel.Colour]}")))],
            Bones =
            [
                .. sizes.SelectMany(size => Enumerable.Range(0, size.Panels).Select(place => new Bone(
                    Turn(size.Panels, place), "body", Angle: -360f * place / size.Panels))),
                new("hub", "body"),
            ],
            Slots =
            [
                .. panels.Select(panel => new Slot("wants " + panel.Name, Turn(panel.Panels, panel.Place), "wants " + panel.Name)),
                .. panels.Select(panel => new Slot(panel.Name + "s", Turn(panel.Panels, panel.Place))),
                .. panels.Select(panel => new Slot(panel.Name, Turn(panel.Panels, panel.Place))),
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

        static string Turn(int count, int place) => $"panel {place} of {count}";

        Look Wanting(int kind, int count, params int[] wanted) => new($"umbrella_{kind}",
        [
            ("body", "board/umbrella-shadow"), ("hub", "board/umbrella-hub"),
            .. panels.Where(panel => panel.Panels == count && wanted.Contains(panel.Colour))
            .Select(panel => ("wants " + panel.Name, $"board/umbrella-{count}-wanted-{colours[panel.Colour]}")),
        ]);
    }
}
