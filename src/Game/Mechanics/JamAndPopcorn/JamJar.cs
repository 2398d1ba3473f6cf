using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A jar that fills up with hits, and then throws jam onto the floor.</summary>
static class JamJar
{
    public static readonly ElementKind Kind = new(ElementType.JamJar)
    {
        Rules = ItemRules.Steady | ItemRules.SideElimByMatch | ItemRules.SideElimByPoint | ItemRules.Trigger,
        Hits = 3,
        Throws = 1,
        Thrown = "jam/jam_flying",

        Template = "Level/Elements/JamJar",
        Figure = static () => new()
        {
            Looks = [.. Look.States("JamJar_{0}", "board/jam-jar-{0}", 0, 3)],
            Later = Enumerable.Range(0, 4).Select(static full => $"board/jam-jar-{full}"),
            Moves =
            [[
                Motions.Still("still_0"), Motions.Sways("still_2", 2), Motions.Trembles("still_3"),
                .. Motions.Fills("strike", "board/jam-jar-{0}", 3), Motions.Throws("launch", new(0, 1)).Show("body", 0.32f, "board/jam-jar-0"),
            ]],
        },
        Skin = static (it, _) => $"JamJar_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        Still = static (it, _) => Stance.Filling(it.triggerCD),

        Hit = static (it, _) => new($"strike_{3 - Math.Clamp(it.triggerCD, 0, 3)}", 0.4f)
        {
            Effect = new("jam/jam_jar_strike"),
            Sound = static sound => sound.JamJarGrowUp(),
        },
        Fires = new("launch", 0.6f) { Effect = new("jam/jam_launch", 1.5f) },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["jam/jam_jar_strike"] = static () => Bits("jam-1", 6),
            ["jam/jam_launch"] = static () => Effect(Ring(1.6f), Burst("effects/jam-1", 10, 0.3f, 5, 10, 0.8f)),
            ["jam/jam_spread"] = static () => Bits("jam-1", 5),
        },

        Icon = "board/jam-jar-3",
    };
}
