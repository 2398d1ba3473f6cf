using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Things with a shape of their own that leave the board, and the paths on which they do.</summary>
public static partial class BoardEffects
{
    static readonly FigureKind clover = new()
    {
        ShownAt = 0.6f,
        Looks =
        [
            .. Look.Colours("cloverB_{0}", "board/clover-{0}"),
            .. Loaded("tiao", "horizontal"), .. Loaded("tiao_v", "vertical"), .. Loaded("fang", "square"),
        ],
        Bones = [new("load", "place") { Scale = new(0.7f, 0.7f) }],
        Slots = [new("load", "load", "load")],
        Moves = [[Whirling("cloverB_flying", 0.45f), Whirling("cloverB_flying_jam", 0.6f)]],
    };

    /// <summary>The looks of clovers that carry a special piece along.</summary>
    static IEnumerable<Look> Loaded(string name, string piece) =>
        Look.Colours($"cloverB_{{0}}{name}", "board/clover-{0}").Select(look => new Look(look.Name, look.Pictures[0], ("load", $"board/special-{piece}/fit")));

    static readonly FigureKind coin = new()
    {
        ShownAt = 1,
        Looks = [new("coin", "ui/coin") { Size = 0.36f }],
        Moves =
        [[
            // Jumps out of the blast, turns once and waits for its flight.
            new Motion("Show", 0.8f)
                .Move("place", null, Motions.Smooth((0, 0), (0.25f, 0.75f), (0.5f, 0.1f), (0.62f, 0.2f), (0.8f, 0.1f)))
                .Scale(
                    "body", Motions.Smooth((0, 0.2f), (0.18f, 1), (0.3f, 0.15f), (0.42f, 1), (0.8f, 1)),
                    Motions.Smooth((0, 0.2f), (0.18f, 1.05f), (0.42f, 1), (0.8f, 1))),
            new Motion("Fly", 1.5f)
                .Move("place", null, Motions.Smooth((0, 0.1f), (0.3f, 0)))
                .Scale(
                    "body", Motions.Smooth((0, 1), (0.3f, 1.2f), (0.6f, 0.2f), (0.9f, 1.1f), (1.2f, 0.2f), (1.5f, 0.9f)),
                    Motions.Smooth((0, 1), (0.3f, 1.2f), (1.5f, 0.9f))),
        ]],
    };

    static readonly FigureKind honey = new()
    {
        ShownAt = 0.61f,
        Looks = [new("honey", ("body", "effects/honey-1"), ("front", "effects/honey-1"))],
        Moves =
        [[
            new Motion("honey_jar_horizontal", 1.08f)
                .Move("place", Motions.Smooth((0, 0.2f), (0.3f, 1.4f), (1.08f, 1.7f)), null)
                .Scale(
                    "body", Motions.Smooth((0, 0.5f), (0.25f, 4.2f), (0.7f, 3.4f), (1.08f, 0)),
                    Motions.Smooth((0, 0.5f), (0.25f, 1.6f), (0.7f, 1.9f), (1.08f, 0))),
        ]],
    };

    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Fliers =>
    [
        Entry(
            "Effects/Spine/clover_B",
            () => clover.Make("Clover").Holding(Trail("effects/leaf-1", 0.22f, 24, 0.5f)).Holding(Trail("effects/sparkle", 0.4f, 30, 0.4f, light: true))),
        Entry("Effects/Spine/Gold", () => coin.Make("Coin").Holding(Sparkles(8, 0.5f, 0.34f, 0.8f))),
        Entry("Level/Effect/HoneyExplode", () => honey.Make("Honey")),
        Entry("Effects/Path/Path", () => new SceneObject("Path") { new PathFlight() }.Holding(Trail("effects/sparkle", 0.4f, 40, 0.5f, light: true))),
        Entry("Effects/Path/flying_GameObject_1", () => new("Path") { new PathFlight() }),
        .. FlyMob.Headings.Select(static heading => Entry(
            "Effects/Path/FlyMob_GameObject_" + heading, () => new("Path") { new PathFlight { time = FlyMobActionCmd.Flies }, new RotionController() })),
        Entry("Effects/Path/cloverB_path1_GameObject", () => new("Path") { new PathFlight { time = ElimFishCmd.FarFlight }, new RotionController() }),
        Entry("Effects/Path/cloverB_path2_GameObject", () => new("Path") { new PathFlight { time = ElimFishCmd.NearFlight }, new RotionController() }),
    ];

    static Motion Whirling(string name, float seconds) => new Motion(name, seconds)
        .Turn("body", Curve.Line((0, 0), (seconds, 360)))
        .Scale("place", Motions.Smooth((0, 1), (seconds / 2, 1.12f), (seconds, 1)), Motions.Smooth((0, 1), (seconds / 2, 1.12f), (seconds, 1)));
}
