using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A mirror: it becomes a jelly of the colour that is matched beside it.</summary>
static class ColorCopier
{
    public static readonly ElementKind Kind = new(ElementType.ColorCopier)
    {
        Rules = ItemRules.Loose,
        TakesSideHit = static (_, side) => side is { color: not (ElementColor.None or ElementColor.MushroomColor) },
        Answers = static (cell, side) => new ConvertColorCopierCmd(cell, side.color),

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("Mirror", "board/mirror")],
            Moves =
            [
                Motions.Swaps, Motions.Falls, Motions.Affected,
                [Motions.Sways("Mirror_still"), Motions.Bursts("Mirror_eliminate"), Motions.TurnsAway("Mirror_change")],
            ],
        },
        Skin = static (_, _) => "Mirror",
        Still = static (_, _) => gleams,

        Hit = static (_, _) => new("Mirror_eliminate", GameConfig.ELIMINATE_TIME) { Effect = new("Mirror/Mirror_1") },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Mirror/Mirror_1"] = static () => Effect(Flash(1.6f), Burst("effects/ice-1", 6, 0.26f), Sparkles(6)),
            ["Mirror/Mirror_2"] = static () => Effect(Flash(2), Ring(1.8f), Sparkles(10, 0.6f)),
        },

        Icon = "board/mirror",
        Ready = [("Effects/Particle/Mirror/Mirror_1", 4)],
    };

    /// <summary>The motion of mirrors at rest, which all play in step.</summary>
    static readonly Stance gleams = new("Mirror_still", Loops: true, Together: true);
}
