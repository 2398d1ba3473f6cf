using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>What breaks shows what it was made of.</summary>
public static partial class BoardEffects
{
    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Breaks =>
    [
        Entry("Effects/Particle/Door/door_break_1", () => Large(Planks(), Flash(4, 0.6f), Sparkles(18, 1, 0.4f, 1))),
        Entry("Effects/Particle/Door/door_eliminate", () => Large(Planks(), Puff("effects/dust", 8, 0.8f, 1.8f, 0.9f))),
        Entry("Effects/Particle/brick_eliminate/PillowTags_eliminate", () => Effect(Ring(1.3f), Burst("effects/cloth-1", 5))),
        .. EachColour("Effects/Particle/dye_rug/dye_rug_{0}", colour => Effect(Ring(1.7f), Puff($"effects/splash-{colour}", 2, 0.9f, 0.3f, 0.7f), Burst($"effects/drop-light-{colour}", 6))),
    ];
}
