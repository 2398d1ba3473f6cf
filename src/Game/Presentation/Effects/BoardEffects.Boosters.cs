using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Boosters at work: each strikes when the level hits the cell.</summary>
public static partial class BoardEffects
{
    const float HammerFalls = UseSpoonCmd.FallTime, DrillFires = UsePropsCmd.DrillStrikes, BombIsThere = ElimColorCmd.PropAppearTime;

    /// <summary>The hammer of the booster: it takes aim beside the cell, draws back and comes down on it.</summary>
    static readonly FigureKind hammer = new()
    {
        ShownAt = 0.6f,
        Looks = [new("hammer", ("hammer", "icons/booster-hammer")) { Size = 0.62f, At = new(0, 0.55f) }],
        Bones = [new("hand", "place", new(1.05f, -0.35f)), new("hammer", "hand")],
        Slots = [new("hammer", "hammer", "hammer")],
        Moves =
        [[
            new Motion("animation", 0.95f)
                .Turn("hand", Motions.Smooth((0, -30), (0.2f, 6), (0.3f, 0), (0.5f, -42), (HammerFalls, 74), (0.75f, 62), (0.95f, 66)))
                .Scale("hammer", Motions.Smooth((0, 0), (0.15f, 1.15f), (0.22f, 1), (0.95f, 1)), Motions.Smooth((0, 0), (0.15f, 1.15f), (0.22f, 1), (0.95f, 1)))
                .Fade("hammer", Curve.Line((0, 1), (0.82f, 1), (0.95f, 0))),
        ]],
    };

    /// <summary>The drill of the booster: it turns faster and faster, until it fires to all four sides.</summary>
    static readonly FigureKind drill = new()
    {
        ShownAt = 0.6f,
        Looks = [new("drill", "icons/booster-drill") { Size = 0.68f }],
        Moves =
        [[
            new Motion("animation", 0.75f)
                .Scale(
                    "body", Motions.Smooth((0, 0), (0.2f, 1.5f), (0.3f, 1.3f), (DrillFires, 1.45f), (0.75f, 0)),
                    Motions.Smooth((0, 0), (0.2f, 1.5f), (0.3f, 1.3f), (DrillFires, 1.45f), (0.75f, 0)))
                .Turn("body", new Curve(new(0, 0, 0, 0), new(DrillFires, -720, -3000, -3000), new(0.75f, -1170, -3000, 0))),
        ]],
    };

    /// <summary>The bomb of the rainbow booster as it drops into the cell, where a working one then takes its place.</summary>
    static readonly FigureKind thrownBomb = new()
    {
        ShownAt = 0.6f,
        Looks = [new("rainbow", ("body", "board/special-colour/ring"), ("wheel", "board/special-colour/swirl"), ("front", "board/special-colour/glass"))],
        Moves =
        [[
            new Motion("animation", 0.85f)
                .Move("place", null, Motions.Smooth((0, 3), (0.38f, 0), (0.5f, 0.25f), (BombIsThere, 0)))
                .Scale(
                    "body", Motions.Smooth((0, 1.8f), (0.34f, 1), (0.4f, 1.15f), (0.5f, 1), (BombIsThere, 1.1f), (0.75f, 1.12f)),
                    Motions.Smooth((0, 1.8f), (0.34f, 1.05f), (0.4f, 0.84f), (0.5f, 1), (BombIsThere, 0.95f), (0.75f, 1.12f)))
                .Turn("wheel", Curve.Line((0, 0), (0.85f, -400)))
                .Fade("body", Curve.Line((0, 1), (0.8f, 1), (0.85f, 0))).Fade("wheel", Curve.Line((0, 1), (0.8f, 1), (0.85f, 0)))
                .Fade("front", Curve.Line((0, 1), (0.8f, 1), (0.85f, 0))),
        ]],
    };

    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Boosters =>
    [
        Entry("Effects/Spine/item0", () => hammer.Make("Hammer")), Entry("Effects/Spine/item1", () => drill.Make("Drill")),
        Entry("Effects/Spine/item2", () => thrownBomb.Make("Rainbow bomb")),
        Entry(
            "Effects/Particle/item0/item0",
            () => Effect(After(HammerFalls, Flash(3.4f, 0.35f), Ring(3.2f), Puff("effects/mist", 6, 1, 2.4f, 0.5f), Burst("effects/star", 5, 0.4f, 6)))),
    ];
}
