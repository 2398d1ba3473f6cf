namespace Tolmira;

/// <summary>Effects that are more than flying bits: figures of light.</summary>
public static partial class BoardEffects
{
    const float BlastSpeed = GameConfig.STRIPED_EXPLODE_SPEED;
    const float Reach = 11;

    static readonly FigureKind beam = new()
    {
        ShownAt = 1,
        Looks =
        [
            new(
                "light", ("ray", "effects/beam"), ("core", "effects/beam"),
                ("left", "board/special-horizontal/fit"), ("right", "board/special-horizontal/fit")),
        ],
        Bones = [new("ray"), new("left", Angle: 180), new("right")],
        Slots =
        [
            new("ray", "ray", "ray"), new("core", "ray", "core") { Blend = Blend.Add }, new("left", "left", "left"), new("right", "right", "right"),
        ],
        Moves =
        [[
            new Motion("shoot", 0.9f)
                .Scale(
                    "ray", new(new(0, 0.5f, 0, BlastSpeed * 2), new(Reach / BlastSpeed, Reach * 2, BlastSpeed, 0)),
                    Motions.Smooth((0, 0.2f), (0.1f, 1), (0.35f, 0.8f), (0.6f, 0)))
                .Move("left", Curve.Line((0, 0), (Reach / BlastSpeed, -Reach)), null).Move("right", Curve.Line((0, 0), (Reach / BlastSpeed, Reach)), null)
                .Scale("left", Motions.Smooth((0, 0.8f), (0.1f, 1.1f)), Motions.Smooth((0, 0.8f), (0.1f, 0.9f)))
                .Scale("right", Motions.Smooth((0, 0.8f), (0.1f, 1.1f)), Motions.Smooth((0, 0.8f), (0.1f, 0.9f)))
                .Fade("left", Curve.Line((0, 1), (0.45f, 1), (Reach / BlastSpeed, 0))).Fade("right", Curve.Line((0, 1), (0.45f, 1), (Reach / BlastSpeed, 0)))
                .Fade("ray", Curve.Line((0, 1), (0.4f, 0.8f), (0.6f, 0))).Fade("core", Curve.Line((0, 0.4f), (0.3f, 0.2f), (0.5f, 0))),
        ]],
    };

    /// <summary>The ray of the rainbow booster: it shoots out to its length in the time that the booster gives it, and goes out.</summary>
    static readonly FigureKind ray = new()
    {
        ShownAt = 1,
        Looks = [new("ray", ("ray", "effects/beam"), ("core", "effects/beam"))],
        Bones = [new("ray")],
        Slots = [new("ray", "ray", "ray"), new("core", "ray", "core") { Blend = Blend.Add }],
        Moves = [SpineColorLaser.Classes.Select(static beam => Shoots(beam.motion, beam.length, RainbowLaser.ReachTime(new(beam.below - 1, 0))))],
    };

    static Motion Shoots(string name, float length, float seconds) => new Motion(name, seconds + 0.4f)
        .Move("ray", Curve.Line((0, 0), (seconds, length / 2)), null)
        .Scale("ray", Curve.Line((0, 0), (seconds, length * 2)), Motions.Smooth((0, 0.3f), (seconds, 0.9f), (seconds + 0.15f, 0.7f), (seconds + 0.4f, 0)))
        .Fade("core", Curve.Line((0, 0.5f), (seconds + 0.3f, 0)));

    /// <summary>The rainbow bomb while it works.</summary>
    static readonly FigureKind rainbowBomb = new()
    {
        ShownAt = 1,
        Looks = [new(
            "rainbow", ("halo", "board/special-colour/halo"), ("body", "board/special-colour/ring"), ("wheel", "board/special-colour/swirl"),
            ("front", "board/special-colour/glass"))],
        Moves =
        [[
            new Motion("spin", 0.8f).Turn("wheel", Curve.Line((0, 0), (0.8f, -360)))
                .Scale(
                    "body", Motions.Smooth((0, 1.12f), (0.2f, 1.2f), (0.4f, 1.12f), (0.6f, 1.2f), (0.8f, 1.12f)),
                    Motions.Smooth((0, 1.12f), (0.2f, 1.2f), (0.4f, 1.12f), (0.6f, 1.2f), (0.8f, 1.12f))),
            new Motion("grow", 1.1f).Turn("wheel", new Curve(new(0, 0, 0, 0), new(1.1f, -1440, -2400, -2400)))
                .Scale(
                    "body", Motions.Smooth((0, 0.9f), (0.3f, 1.5f), (0.5f, 1.35f), (0.98f, 2.6f), (1.08f, 0)),
                    Motions.Smooth((0, 0.9f), (0.3f, 1.5f), (0.5f, 1.35f), (0.98f, 2.6f), (1.08f, 0))),
            Motions.Bursts("burst", from: 1.16f),
        ]],
    };

    /// <summary>The light on a piece that the rainbow bomb has chosen.</summary>
    static readonly FigureKind target = new()
    {
        ShownAt = 1,
        Looks = [new("light", ("glow", "effects/ring"))],
        Slots = [new("glow", "body", "glow") { Blend = Blend.Add }],
        Moves =
        [[
            new Motion("still", 0.5f)
                .Scale("body", Motions.Smooth((0, 1.1f), (0.25f, 1.25f), (0.5f, 1.1f)), Motions.Smooth((0, 1.1f), (0.25f, 1.25f), (0.5f, 1.1f)))
                .Fade("glow", Motions.Smooth((0, 0.9f), (0.25f, 0.5f), (0.5f, 0.9f))),
        ]],
    };

    /// <summary>The wheel of the cross bomb, in whose wind the pieces are shuffled, and its light below.</summary>
    static readonly FigureKind whirl = new()
    {
        ShownAt = 1,
        Looks = [new("whirl", ("wheel", "board/special-cross/wheel"), ("front", "board/special-cross/hub"), ("glow", "effects/glow"))],
        Slots = [new("glow", "halo", "glow") { Blend = Blend.Add }],
        Moves =
        [[
            new Motion("top", 2.5f).Turn(
                "wheel", new Curve(new(0, 0, 0, -200), new(0.6f, -300, -900, -900), new(1.9f, -1500, -900, -900), new(2.5f, -1800, 0, 0)))
                .Scale(
                    "body", Motions.Smooth((0, 0), (0.3f, 4.4f), (0.45f, 4), (2, 4.2f), (2.3f, 0)),
                    Motions.Smooth((0, 0), (0.3f, 4.4f), (0.45f, 4), (2, 4.2f), (2.3f, 0))).Fade("glow", Curve.Line((0, 0))),
            new Motion("bottom", 2.4f).Show("wheel", 0, null).Show("front", 0, null).Fade("glow", Motions.Smooth((0, 0), (0.3f, 0.8f), (1.7f, 0.8f), (2.2f, 0)))
                .Scale("halo", Motions.Smooth((0, 4), (0.4f, 13), (1.6f, 14), (2.2f, 6)), Motions.Smooth((0, 4), (0.4f, 13), (1.6f, 14), (2.2f, 6))),
        ]],
    };
}
