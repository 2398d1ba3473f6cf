using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A glass bell, which keeps the piece below out of all matches. Matches beside it and blasts break it, layer by layer.</summary>
static class GlassBell
{
    public static readonly ObstacleKind Kind = new(ObstacleType.Container)
    {
        Rules = ItemRules.ElimByBomb | ItemRules.SideElimByMatch | ItemRules.CoverColor,
        Hits = 3,

        Template = "Level/Obstacles/Container",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("Container_{0}", "board/dome-{0}", 1, 3)],
            Later = ["board/dome-1", "board/dome-2"],
            Moves = [Motions.Rests, [Motions.Breaks("crack_3", "board/dome-2"), Motions.Breaks("crack_2", "board/dome-1"), Motions.Shatters("crack_1", 0.25f)]],
        },
        Skin = static (it, _) => $"Container_{it.hp}",

        Hit = static (it, _) => new($"crack_{it.hp + 1}", it.isDead ? 0.25f : 0.3f)
        {
            Wears = $"Container_{it.hp + 1}",
            Effect = new(it.isDead ? "GlassBell/glass_bell_break" : "GlassBell/glass_bell_crack"),
            Sound = sound => sound.HitGlassBell(it.hp),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["GlassBell/glass_bell_crack"] = static () => Effect(Ring(1.1f, 0.25f, "effects/ring-thin"), Burst("effects/ice-2", 5, 0.2f)),
            ["GlassBell/glass_bell_break"] = static () => Effect(
                Shards("board/dome-1", 0.2f), Ring(1.6f, 0.3f, "effects/ring-thin"), Burst("effects/ice-2", 8, 0.22f)),
        },

        Icon = "board/dome-1",
        IsGlass = true,
        Ready = [("Level/Obstacles/Container", 12), ("Effects/Particle/GlassBell/glass_bell_break", 6)],
    };
}
