using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>
/// What bursts, shines and flies over the board, by the path under which the game asks for it. An entry lasts as long as its caller shows it.
/// </summary>
public static partial class BoardEffects
{
    /// <summary>The light that each jelly lets through.</summary>
    static readonly Dictionary<string, Color> glows = new()
    {
        ["red"] = new(1, 0.57f, 0.34f), ["blue"] = new(0.4f, 0.9f, 1), ["green"] = new(0.78f, 0.96f, 0.33f), ["yellow"] = new(1, 0.96f, 0.4f),
        ["purple"] = new(0.93f, 0.55f, 1), ["brown"] = new(0.97f, 0.64f, 0.35f), ["pink"] = new(1, 0.8f, 0.78f),
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>(
    [
        .. Matches, .. Blasts, .. Flights, .. Fliers, .. Signs, .. Boosters, .. ComboWords.Templates,
        .. ItemKinds.All.SelectMany(static kind => kind.Effects).Select(static effect => Entry("Effects/Particle/" + effect.Key, effect.Value)),
    ]);

    static KeyValuePair<string, Func<SceneObject>> Entry(string path, Func<SceneObject> make) => new(path, make);

    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Matches =>
    [
        .. EachColour("Effects/Particle/brick_eliminate/brick{0}_eliminate", Juice),
        Entry("Effects/Particle/brick_change/brick_move", () => Effect(Puff("effects/mist", 3, 0.7f, 0.6f, 0.35f, 0.35f))),
        Entry("Effects/Particle/bomb/bomb", () => Effect(Flash(2, 0.35f), Ring(1.9f), Sparkles(7, 0.5f, 0.36f))),
        .. EachColour(
            "Effects/Particle/dye_rug/dye_rug_{0}",
            colour => Effect(Ring(1.7f), Puff($"effects/splash-{colour}", 2, 0.9f, 0.3f, 0.7f), Burst($"effects/drop-light-{colour}", 6))),
        Entry("Effects/Particle/FireworkPillows/FireworkPillows_eliminate", () => Effect([Flash(2.2f), Ring(2), .. Confetti(3, 4.5f)])),
    ];

    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Blasts =>
    [
        Entry("Effects/Particle/explode_striped_jov/zha_heng", () => Beam(0)),
        Entry("Effects/Particle/explode_striped_jov/zha_shu", () => Beam(90)),
        Entry("Effects/Particle/FireworkPillows/FireworkPillows_heng", () => Beam(0, Confetti(4, 7))),
        Entry("Effects/Particle/FireworkPillows/FireworkPillows_shu", () => Beam(90, Confetti(4, 7))),
        Entry("Effects/Particle/explode_striped/brick2_horizontal", () => Beam(0)), Entry("Effects/Particle/explode_striped/brick2_vertical", () => Beam(90)),
        Entry("Effects/Particle/explode_striped/brick1_northEast", () => Beam(45)), Entry("Effects/Particle/explode_striped/brick1_northWest", () => Beam(135)),
        .. EachColour(
            "Effects/Particle/explode_square/brick{0}_square",
            colour => Effect(Ring(2.4f, 0.4f, colour: glows[colour]), Burst($"effects/drop-{colour}", 10, speed: 5))),
        Entry("Effects/Spine/Bomb/ZhaShizi", () => Bang(3)),
        Entry("Effects/Spine/Bomb/bomb_cross_3x3", () => Bang(3)),
        Entry("Effects/Spine/Bomb/bomb_cross_5x5", () => Bang(5)),
        Entry("Effects/Spine/Bomb/bomb_cross_7x7", () => Bang(7)),
        Entry("Effects/Particle/move_combination/move_combination", () => Effect(After(0.5f, Flash(2.6f, 0.45f), Ring(2.4f, 0.45f), Sparkles(10, 0.7f, 0.4f)))),
        Entry("Effects/Particle/move_combination/move_combination_1", () => Effect(Flash(2.4f, 0.5f), Ring(2.2f, 0.5f), Sparkles(10, 0.7f))),
        // The rainbow bomb draws its breath, then a wave runs out while the engine clears the rings; new pieces fall into the last glitter.
        Entry("Effects/Particle/Color_ColorBomb_jov/ColorBomb_ColorBomb_1_a", () => Effect(
            Sparkles(30, 1.6f, 0.4f, 0.9f),
            After(ElimColorColorCmd.GatherTime,
            [
                Fire(5), Ring(5, 0.3f), Ring(20, GameConfig.COLOR_COLOR_EXPLODE_TIME, "effects/ring-thin"),
                .. Look.ColourWords.Select(colour => Burst($"effects/drop-{colour}", 5, 0.45f, 13, 5, 1)),
            ]),
            After(ElimColorColorCmd.GatherTime + 0.15f, Snow()))),
        Entry("Effects/Particle/Color_ColorBomb_jov/ColorBomb_ColorBomb_1_b", () => Effect(Drawn(2.6f), After(0.3f, Drawn(3.2f)), After(0.55f, Drawn(3.8f)))),
        Entry("Effects/Spine/SpecialEffect/ColorBomb_ColorBomb", () => Effect(Plays(rainbowBomb, "grow"))),
        Entry(
            "Effects/Particle/Color_ColorBomb_jov/ColorBomb_ColorBomb_2",
            () => Effect([Flash(6, 0.5f), Ring(14, 0.8f, "effects/ring-thin"), Sparkles(50, 5, 0.5f, 0.8f), .. Confetti(4, 9)])),
        Entry(
            "Effects/Particle/Color_ColorBomb_jov/ColorBomb_yuansu_2",
            () => Effect(Plays(target, "still", loops: true), Forever(Sparkles(5, 0.4f, 0.3f, 1)))),
        Entry(
            "Effects/Spine/SpecialEffect/CombineSpecial",
            () => Effect(Drawn(2.4f), After(0.2f, Drawn(2)), After(0.55f, Flash(2.6f, 0.45f), Ring(2.4f, 0.45f), Sparkles(10, 0.7f)))),
        Entry("Effects/Spine/SpecialEffect/Rainbowfx_Loop", () => Effect(Plays(rainbowBomb, "spin", loops: true), Forever(Sparkles(12, 0.7f, 0.36f, 1)))),
        Entry("Effects/Spine/SpecialEffect/Rainbowfx_End", () => Effect(Plays(rainbowBomb, "burst"), Flash(2), Ring(1.9f))),
        Entry("Effects/Spine/SpecialEffect/Rainbow_Trail", Laser),
        Entry("Effects/Spine/SpecialEffect/Rainbow_Beam", Ray),
        Entry("Effects/Spine/SpecialEffect/Rainbow_Explode", () => Effect(Flash(1.6f), Ring(1.5f), Sparkles(4, 0.4f))),
        Entry("Level/Grid/shuffle_top", () => Effect(Wind("top"), Sparkles(60, 4, 0.7f, 1.9f))),
        Entry("Effects/Particle/shuffle_bottom/shuffle_bottom", () => Effect(Ring(10, 0.6f), Behind(Wind("bottom")))),
    ];

    /// <summary>
    /// The effect of a jelly that bursts: drops in its two colours, and only a breath of light, because half a board may burst at once.
    /// </summary>
    static SceneObject Juice(string colour) =>
        Effect(
            Flash(1.5f, 0.25f, glows[colour] with { A = 0.5f }), Ring(1.3f, 0.3f, "effects/ring-thin", glows[colour] with { A = 0.7f }),
            Burst($"effects/drop-{colour}", 6), Burst($"effects/drop-light-{colour}", 4, 0.17f, 2.6f, 7, 0.5f));

    /// <summary>The wind of a shuffle, over closed curtains and below the pieces that it carries.</summary>
    static SceneObject Wind(string motion)
    {
        var wind = Plays(whirl, motion);
        wind.SetSortingLayer("Grid");
        return wind;
    }

    static SceneObject Behind(SceneObject light)
    {
        light.LocalPosition = new(0, 0, 0.5f);
        return light;
    }

    /// <summary>Confetti that floats down over an empty board, until new pieces fall in.</summary>
    static SceneObject Snow() => Effect([.. Enumerable.Range(1, 4).Select(kind => new SceneObject("Snow") { new Particles
    {
        Sprite = Assets.Sprite($"effects/confetti-{kind}"),
        PerSecond = 40,
        Duration = 0.7f,
        Radius = 5,
        Size = new(0.36f, 0.6f),
        Speed = new(0.2f, 1),
        Life = new(0.8f, 1.3f),
        Pull = new(0, -3),
        Spin = new(-260, 260),
        AlphaOverLife = Motions.Smooth((0, 0), (0.15f, 1), (0.75f, 1), (1, 0)),
    } })]);

    /// <summary>The blast that clears a square so many cells wide: fire that stays within it, rings around that, and confetti that falls down.</summary>
    static SceneObject Bang(float cells) => Effect([Fire(cells * 0.85f), Ring(cells * 1.2f, 0.4f), After(0.06f, Ring(cells * 0.85f, 0.4f)),
        .. Confetti((int)cells, cells * 2), Sparkles((int)cells * 3, cells / 2.6f, 0.5f)]);

    /// <summary>A ring of light that shrinks towards the middle.</summary>
    static SceneObject Drawn(float size) => new("Drawn") { new Particles
    {
        Sprite = Assets.Sprite("effects/ring"),
        Material = Light,
        Burst = 1,
        Size = new(size, size),
        Life = new(0.6f, 0.6f),
        SizeOverLife = Motions.Smooth((0, 1), (1, 0.1f)),
        AlphaOverLife = Motions.Smooth((0, 0), (0.5f, 1), (1, 1)),
    } };

    static SceneObject Forever(SceneObject particles)
    {
        particles.Get<Particles>()!.Loops = true;
        return particles;
    }

    /// <summary>The effect of a rocket that flies out to either side, as fast as the blast clears the line.</summary>
    static SceneObject Beam(float degrees, params SceneObject[] more)
    {
        var light = beam.Make("Beam");
        light.Add(new PlaysAtOnce { motion = "shoot", loops = false });
        var effect = Effect([light, Flash(2, 0.3f), Ring(1.8f), .. more]);
        foreach (var side in (string[])["left", "right"])
            effect.Add(new SceneObject("Spray")
            {
                new BoneFollower { Figure = light.Get<Figure>(), Bone = side },
                new Particles
                {
                    Sprite = Assets.Sprite("effects/sparkle-small"),
                    Material = Light,
                    InWorld = true,
                    Duration = 0.6f,
                    PerSecond = 70,
                    Radius = 0.3f,
                    Size = new(0.2f, 0.5f),
                    Speed = new(0, 1),
                    Life = new(0.25f, 0.6f),
                    SizeOverLife = Motions.Smooth((0, 0), (0.3f, 1), (1, 0)),
                },
            });
        light.LocalAngles = new(0, 0, degrees);
        return effect;
    }

    /// <summary>The beam of the rainbow booster, with light that streams along the whole of it.</summary>
    static SceneObject Ray()
    {
        var streams = new SceneObject("Streams")
        {
            new Particles
            {
                Sprite = Assets.Sprite("effects/sparkle-small"),
                Material = Light,
                Burst = 14,
                Area = new(1, 0.12f),
                Size = new(0.12f, 0.3f),
                Life = new(0.25f, 0.55f),
                AlphaOverLife = Motions.Smooth((0, 0), (0.4f, 1), (1, 0)),
            },
        };
        var light = ray.Make("Ray");
        return new("Beam") { light, streams, new SpineColorLaser { laser = light.Get<Figure>()!, masks = [streams] } };
    }

    /// <summary>The beam from a rainbow bomb to a piece: it holds one comet for each colour, and shows that of the piece.</summary>
    static SceneObject Laser()
    {
        var comets = Look.ColourWords.Select(colour => new SceneObject(colour)
        {
            new SceneObject("Light") { Trail("effects/glow", 0.7f, 60, 0.25f, light: true) }, Trail($"effects/drop-light-{colour}", 0.34f, 70, 0.35f),
        }).ToArray();
        var all = Effect(comets);
        return new("Laser") { all, new RainbowLaser { trails = comets } };
    }
}
