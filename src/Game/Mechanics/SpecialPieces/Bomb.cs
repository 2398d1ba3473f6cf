using System.Numerics;

namespace Tolmira;

/// <summary>
/// What matches of more than three leave behind: it blasts a line, the cells around it or a whole colour. The big parcel, which no
/// level has, goes off at its eighth hit.
/// </summary>
static class Bomb
{
    /// <summary>
    /// Where the lamps of the big parcel are: at the corners and the middles of its sides. Each hit puts one out, the last one first.
    /// </summary>
    static readonly Vector2[] lamps = [.. ((Vector2[])
    [
        new(-1, 1), new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0),
    ]).Select(static at => at * 0.695f)];

    static readonly IEnumerable<Motion>[] moves =
    [
        Motions.Glows, Motions.Swaps, Motions.Falls, [Motions.Trembles("explode_square_2"), Motions.Bursts("explode")], Motions.Affected,
    ];

    /// <summary>The size of a burning fuse's spark, which flickers unevenly.</summary>
    static readonly Curve flickers = Motions.Smooth(
        [.. Enumerable.Range(0, 65).Select(static eighth => (eighth / 8f, eighth % 2 == 0 ? 0.8f : 0.25f + eighth * 5 % 7 * 0.06f))]);

    public static readonly ElementKind Kind = new(ElementType.Bomb)
    {
        MoreRules = static it =>
            (IsBig(it) ? ItemRules.None : ItemRules.Swappable | ItemRules.Movable)          // large pieces lie where they are
            | (it.isColorBomb && !LevelSetConfig.Current.IsColorBombTirggerByBomb ? ItemRules.None : ItemRules.ElimByBomb),
        TakesTools = static it => it.isColorBomb,
        GivesWay = static (it, toMower) => it.isColorBomb ? toMower ? 0 : 1 : null,
        Command = static blow => Engine.Instance.CreateBlast(blow.Element),

        Born = static (sound, it) => Announce(sound, (BombType)it.subType),

        View = static () => new ElementBomb(),
        Template = "Level/Elements/SpineNewBomb",
        TemplateOf = static it => IsBig(it) ? "Level/Elements/BigBomb2x2" : "Level/Elements/SpineNewBomb",
        Figure = static () => new()
        {
            Looks =
            [
                new("brick0_heng", ("halo", "board/special-horizontal/halo"), ("body", "board/special-horizontal/fit")),
                new("brick0_shu", ("halo", "board/special-vertical/halo"), ("body", "board/special-vertical/fit")),
                new("bomb_square", ("halo", "board/special-square/halo"), ("body", "board/special-square/fit"), ("wick", "effects/sparkle")),
                new(
                    "brick_color", ("halo", "board/special-colour/halo"), ("body", "board/special-colour/ring"),
                    ("wheel", "board/special-colour/swirl"), ("front", "board/special-colour/glass"), ("fuse", "effects/sparkle")),
                new(
                    "bomb_cross", ("halo", "board/special-cross/halo"), ("body", "board/special-cross/shell"), ("wheel", "board/special-cross/wheel"),
                    ("front", "board/special-cross/hub"), ("fuse", "effects/sparkle")),
            ],
            Bones = [new("wick", "body", new(0.244f, 0.375f)), new("fuse", "body", new(0.367f, 0.357f))],       // where they burn
            Slots = [new("wick", "wick", "wick") { Blend = Blend.Add }, new("fuse", "fuse", "fuse") { Blend = Blend.Add }],
            Moves = [[Motions.Glowing("still").Scale("wick", flickers, flickers).Scale("fuse", flickers, flickers)], .. moves],
            With = ElementBomb.AddSparkles,
        },
        Parts = new Dictionary<string, Func<FigureKind>> { ["Level/Elements/BigBomb2x2"] = Big },
        Skin = static (it, _) => (BombType)it.subType switch
        {
            BombType.Horizontal => "brick0_heng",
            BombType.Vertical => "brick0_shu",
            BombType.Square => "bomb_square",
            BombType.Color => "brick_color",
            BombType.Cross => "bomb_cross",
            BombType.BigBomb2x2 => $"BigBomb2x2_{it.hp}",
            _ => null,
        },
        Still = static (_, _) => Stance.Looping,
    };

    public static bool IsBig(ElementModel bomb) => bomb.subType == (int)BombType.BigBomb2x2;

    static void Announce(SoundManager sound, BombType type)
    {
        switch (type)
        {
            case BombType.Horizontal or BombType.Vertical: sound.CreateStripedBomb(); break;
            case BombType.Square: sound.CreateSquareBomb(); break;
            case BombType.Color: sound.CreateColorBomb(); break;
            case BombType.Cross: sound.CreateCrossBomb(); break;
        }
    }

    static FigureKind Big() => new()
    {
        Cells = new(2, 2),
        Looks = [.. Enumerable.Range(1, 8).Select(static left => new Look($"BigBomb2x2_{left}",
        [
            ("halo", "board/special-big/halo"), ("body", "board/special-big/body"),
            .. Enumerable.Range(1, left).Select(static lamp => ($"lamp{lamp}", "board/special-big-lamp")),
        ]))],
        Moves = moves,
        Bones = [.. lamps.Select(static (at, lamp) => new Bone($"lamp{lamp + 1}", "body", at))],
        Slots = [.. lamps.Select(static (_, lamp) => new Slot($"lamp{lamp + 1}", $"lamp{lamp + 1}", $"lamp{lamp + 1}"))],
    };
}
