using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Ropes, which tie a piece down and take one or two hits.</summary>
static class Pretzel
{
    public static readonly ObstacleKind Kind = new(ObstacleType.Pretzel)
    {
        Rules = ItemRules.ElimByBomb | ItemRules.ElimByMatchElimDown,
        Hits = 2,

        Template = "Level/Obstacles/Pretzel",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("Pretzel_{0}", "board/rope-{0}", 1, 2)],
            Later = ["board/rope-1"],
            Moves =
            [[
                Motions.Still("Pretzel1_still"), Motions.Nods("Pretzel1_click"), Motions.Nods("Pretzel2_click"), Motions.Bursts("Pretzel1_break"),
                Motions.Breaks("Pretzel2_break", "board/rope-1"),
            ]],
        },
        Skin = static (it, _) => $"Pretzel_{it.hp}",
        Still = static (_, _) => new("Pretzel1_still"),
        Click = static (it, _) => $"Pretzel{it.hp}_click",

        Hit = static (it, _) => new($"Pretzel{it.hp + 1}_break", it.isDead ? 0.33f : 0.3f)
        {
            Wears = $"Pretzel_{it.hp + 1}",
            Effect = new("Pretzel/pretzel_break"),
            Sound = static sound => sound.BreakPretzel(),
        },
        Effects = new Dictionary<string, Func<SceneObject>> { ["Pretzel/pretzel_break"] = static () => Bits("crumb-1", 5, "crumb-2", 6) },

        Flies = true,
        Icon = "board/rope-2",
        Ready = [("Level/Obstacles/Pretzel", 12), ("Effects/Particle/Pretzel/pretzel_break", 12)],
    };
}
