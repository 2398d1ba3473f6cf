using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>What flies over the board, the lights on the way, and the signs at counters and buttons.</summary>
public static partial class BoardEffects
{
    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Flights =>
    [
        Entry("Effects/Particle/jam/jam_flying", () => Flying("effects/jam-1")),
        Entry("Effects/Particle/popcorn_flying/popcorn_flying", () => Flying("effects/popcorn")),
        Entry("Effects/Particle/popcornbucket/PopcornBucket_fiying", () => Effect(Trail("effects/popcorn", 0.24f, 30, 0.5f))),
        Entry(
            "Effects/Particle/Umbrella/Umbrella_strike_flying",
            () => Effect(Trail("effects/glow", 0.5f, 50, 0.35f, light: true).Holding(Trail("effects/sparkle", 0.34f, 40, 0.45f, light: true)))),
        Entry("Effects/Particle/Umbrella/Umbrella_strike_arrived", () => Effect(Effect(Ring(1.3f, 0.3f), Flash(1.4f)), Sparkles(5, 0.4f))),
        Entry("Effects/Particle/Gold/Star_flying_y", () => Effect(Trail("effects/sparkle", 0.4f, 50, 0.5f, light: true))),
        Entry("Effects/Particle/Door/key_flying", () => Effect(Trail("effects/sparkle", 0.4f, 50, 0.5f, light: true))),
        Entry("Effects/Particle/Bubble/bubble_flying", () => Effect(Trail("effects/bubble", 0.22f, 20, 0.5f))),
        Entry("Effects/Particle/Bubble/bubble_flying_far", () => Effect(Trail("effects/bubble", 0.22f, 30, 0.6f))),
        Entry(
            "Effects/Particle/Candlelabra/candlelabra_flying",
            () => Effect(Trail("effects/glow", 0.7f, 60, 0.35f, light: true), Trail("effects/sparkle", 0.5f, 60, 0.6f, light: true))),
        Entry("Effects/Particle/Candlelabra/candlelabra_arrived", () => Effect([Flash(2), Ring(1.9f), .. Confetti(2, 4)])),
        .. EachColour("Effects/Particle/fly_mob/FlyMob_bubble_{0}", colour => Effect(Trail($"effects/drop-light-{colour}", 0.18f, 20, 0.5f))),
        Entry("Effects/Particle/cloverB/cloverB_split", () => Effect(Flash(1.5f), Burst("effects/leaf-1", 6))),
        Entry("Effects/Particle/cloverB/cloverB_break", () => Effect(Flash(1.7f), Ring(1.5f), Burst("effects/leaf-1", 8))),
        Entry("Effects/Particle/cloverB/cloverB_lock", () => Effect(Plays(target, "still", loops: true))),
        Entry("Effects/Particle/target/Chandelier_Flying", () => Effect(Trail("effects/sparkle", 0.4f, 40, 0.5f, light: true))),
    ];

    static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Signs =>
    [
        Entry("Effects/Particle/target/target_flying", Lift), Entry("Effects/Particle/target/target_flying2", Lift),
        Entry("Effects/Particle/target/target_flying_xin", Lift),
        Entry("Effects/Particle/music/Music_target_flying", () => Effect(Ring(1.6f), Burst("effects/note", 5, 0.34f, 2.4f, 0, 1.1f))),
        Entry("Effects/Particle/target/arrived_target", Arrival), Entry("Effects/Particle/number/arrived_number", Arrival),
        Entry("Effects/Particle/Gold/Gold_arrived", Arrival),
        Entry("Effects/Particle/progressUI/progress_hua", Arrival),
        Entry("Effects/Particle/progressUI/progress_flying_hua", () => Effect(Trail("effects/star", 0.3f, 30))),
        Entry("Effects/Particle/cloud/cloud", () => Effect(Puff("effects/mist", 7, 0.9f, 1.2f, 0.7f, 0.8f))),
        Entry(
            "Effects/Particle/number/fly_number", () => Effect(Flash(1.4f), Trail("effects/sparkle", 0.4f, 50, 0.5f, light: true))
                .With(new SortingLayerHelper { SortingLayerName = UIManager.PopupLayer, SortingOrder = 1 })),        // it sets out from the offer of more moves
        Entry("Effects/Particle/item_highlight/item_highlight", () => Effect(Plays(target, "still", loops: true))),
        Entry(Moods.Template, Moods.Create),
        Entry("Effects/Particle/win/volley", () => Effect([Flash(1.4f), .. Confetti(11, 6)])),
    ];

    static SceneObject Lift() => Effect(Ring(1.5f, 0.4f), Sparkles(8, 0.5f, 0.34f, 0.5f));

    static SceneObject Arrival() => Effect(Flash(1.6f, 0.3f), Ring(1.4f, 0.35f), Sparkles(7, 0.5f, 0.3f, 0.3f));

    static SceneObject Flying(string picture)
    {
        const float size = 0.5f;
        var it = new SceneObject("It") { new WorldImage { Sprite = Assets.Sprite(picture) } };
        it.LocalScale = new(size, size, 1);
        return Effect(Trail(picture, size * 0.5f, 30, 0.45f), it);
    }

    static SceneObject Holding(this SceneObject holder, SceneObject below)
    {
        holder.Add(below);
        return holder;
    }
}
