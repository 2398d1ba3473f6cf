using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A statue, which blasts break part by part; matches do nothing to it.</summary>
static class Statue
{
    public static readonly ElementKind Kind = new(ElementType.Statue)
    {
        Rules = ItemRules.ElimByBomb,
        Hits = 3,
        Counts = Counted.LastHit,

        View = static () => new ElementStatue(),
        Template = "Level/Elements/SpineStatue",
        Figure = static () => new()
        {
            Looks = [new("default", "board/statue-3")],
            Later = Enumerable.Range(1, 3).Select(static left => $"board/statue-{left}"),
            Moves =
            [
                [Motions.Shown("still", "board/statue-1")], Motions.Collected,
                Enumerable.Range(1, 3).Select(static left => Motions.Shown($"still_{left}", $"board/statue-{left}")),
                [Strike(3, 2), Strike(3, 1), Strike(2, 1), Motions.FallsApart("strike_1_0").Show("body", 0, "board/statue-1")],
            ],
        },

        Hit = static (it, _) => new(Seconds: it.isDead ? 0.5f : 0.1f) { Effect = new(it.hp is 1 or 2 ? "statue/statue_1" : "statue/statue_2", 2.1f) },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["statue/statue_1"] = static () => Effect(Puff("effects/dust", 4, 0.5f), Burst("effects/china-1", 6)),
            ["statue/statue_2"] = static () => Effect(Flash(2.2f), Puff("effects/dust", 6, 0.6f), Burst("effects/china-1", 10, 0.3f, 4.4f), Sparkles(8)),
        },

        Collected = new(Shows: 0.2f, Curve: "StatueFlyCurve", Sparks: true, Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.Create(ElementType.Statue),
        Target = (TargetTypeElement.Statue, null),
        Icon = "board/statue-1",
        Ready = [("Effects/Particle/statue/statue_1", 4)],
    };

    static Motion Strike(int before, int left) => Motions.Breaks($"strike_{before}_{left}", $"board/statue-{left}").Show("body", 0, $"board/statue-{before}");
}
