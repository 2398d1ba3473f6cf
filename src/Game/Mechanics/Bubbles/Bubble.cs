using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>
/// A bubble around a piece, which then doesn't slide diagonally any more; the hit that bursts the bubble reaches the piece as well.
/// </summary>
static class Bubble
{
    public static readonly ObstacleKind Kind = new(ObstacleType.Bubble)
    {
        Rules = ItemRules.ElimByBomb | ItemRules.ElimByMatchElimDown | ItemRules.PassElim | ItemRules.Reverse | ItemRules.Swappable | ItemRules.Movable,

        View = static () => new ObstacleBubble(),
        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("Bubble", "board/bubble")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Carried, [Motions.Nods("bubble_encase"), Motions.Bursts("bubble_break", 0.2f)]],
        },
        Skin = static (_, _) => "Bubble",

        Hit = static (_, _) => new("bubble_break", 0.2f) { Effect = new("Bubble/bubble_break"), Sound = static sound => sound.CollectBubble() },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Bubble/bubble_break"] = static () => Effect(Ring(1.2f, 0.25f, "effects/ring-thin"), Burst("effects/bubble", 7, 0.18f, 2.6f, 2, 0.5f)),
        },

        Icon = "board/bubble",
        IsGlass = true,
    };
}
