using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A watch, which grants the moves that are written on it.</summary>
static class AddStep
{
    public static readonly ElementKind Kind = new(ElementType.AddStep)
    {
        Rules = ItemRules.Loose,
        Command = static blow => new ElimAddStepElemCmd(blow.Element),

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [.. Look.States("AddStep_{0}", "board/watch-{0}", 1, 3), new("AddStep_5", "board/watch-5")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.Bursts("eliminate"), Motions.Lifts("AddStep_show")]],
        },
        Skin = static (it, _) => $"AddStep_{it.subType}",

        Hit = static (_, _) => new("eliminate", GameConfig.ELIMINATE_TIME)
        {
            Effect = new("AddStep/add_step_eliminate"), Sound = static sound => sound.ElimAddStep(),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["AddStep/add_step_eliminate"] = static () => Effect(Ring(1.5f), Sparkles(8), Burst("effects/metal-1", 4)),
        },

        Icon = "board/watch-1",
    };

    /// <summary>Whether there is a watch that grants so many moves.</summary>
    public static bool Grants(int moves) => moves is 1 or 2 or 3 or 5;
}
