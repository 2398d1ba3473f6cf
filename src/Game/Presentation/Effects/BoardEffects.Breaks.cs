using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>What breaks shows what it was made of.</summary>
public static partial class BoardEffects
{
    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Breaks =>
    [
        Entry("Effects/Particle/honeyJar/honey_jar_break", () => Bits("honey-1", 8, "china-1", 3)),
        Entry("Effects/Particle/honey/honey_break", () => Bits("honey-1", 7)),
        Entry("Effects/Particle/honey/honey_spread", () => Bits("honey-1", 4)),
        Entry("Effects/Particle/jam/jam_jar_strike", () => Bits("jam-1", 6)),
        Entry("Effects/Particle/jam/jam_launch", () => Effect(Ring(1.6f), Burst("effects/jam-1", 10, 0.3f, 5, 10, 0.8f))),
        Entry("Effects/Particle/jam/jam_spread", () => Bits("jam-1", 5)),
        Entry("Effects/Particle/Button/Button_3_2_0", Threads), Entry("Effects/Particle/Button/Button_1_2_0", Threads),
        Entry("Effects/Particle/Button/Button_3_4_0", Threads), Entry("Effects/Particle/Button/Button_4_32_1_0", Threads),
        Entry("Effects/Particle/Bubble/bubble_break", () => Effect(Ring(1.2f, 0.25f, "effects/ring-thin"), Burst("effects/bubble", 7, 0.18f, 2.6f, 2, 0.5f))),
        Entry("Effects/Particle/Chain/chain_break", () => Effect(Flash(1, 0.2f), Burst("effects/metal-1", 3, 0.2f))),
        Entry("Effects/Particle/Pretzel/pretzel_break", () => Bits("crumb-1", 5, "crumb-2", 6)),
        Entry("Effects/Particle/Floor/Floor_eliminate", () => Effect(Puff("effects/dust", 3, 0.45f), Burst("effects/tile-1", 8, 0.28f))),
        Entry("Effects/Particle/carpet/carpet_eliminate", () => Effect(Puff("effects/dust", 4, 0.5f, 1.2f), Burst("effects/cloth-1", 6, 0.3f))),
        Entry("Effects/Particle/Door/door_break_1", () => Large(Planks(), Flash(4, 0.6f), Sparkles(18, 1, 0.4f, 1))),
        Entry("Effects/Particle/Door/door_eliminate", () => Large(Planks(), Puff("effects/dust", 8, 0.8f, 1.8f, 0.9f))),
        Entry("Effects/Particle/brick_eliminate/PillowTags_eliminate", () => Effect(Ring(1.3f), Burst("effects/cloth-1", 5))),
        .. EachColour("Effects/Particle/dye_rug/dye_rug_{0}", colour => Effect(Ring(1.7f), Puff($"effects/splash-{colour}", 2, 0.9f, 0.3f, 0.7f), Burst($"effects/drop-light-{colour}", 6))),
    ];

    static SceneObject Threads() => Effect(Ring(1.2f, 0.3f, "effects/ring-thin"), Burst("effects/honey-1", 3, 0.14f), Burst("effects/cloth-1", 5, 0.2f));
}
