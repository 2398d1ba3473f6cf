using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A cup of tea, which falls with the pieces and breaks when a match is made beside it.</summary>
static class CupCake
{
    public static readonly ElementKind Kind = new(ElementType.CupCake)
    {
        Rules = ItemRules.Loose,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("Cake_1", "board/tea")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected,
                [Motions.Nods("Cake_click"), Motions.Bursts("Cake_eliminate", 0.4f), Motions.Lifts("Cake_show")],
            ],
        },
        Skin = static (_, _) => "Cake_1",
        Click = static (_, _) => "Cake_click",

        Hit = static (_, _) => new("Cake_eliminate", Seconds: 0.4f) { Effect = new("cake/cake_break", 1.4f), Sound = static sound => sound.ElimTeaCup() },
        Effects = new Dictionary<string, Func<SceneObject>> { ["cake/cake_break"] = static () => Bits("cream-1", 6, "crumb-1", 5) },

        Collected = new(Shows: 0.2f, Curve: "CollectionFlyCurve", Sparks: true, Motion: "Cake_show"),
        Copy = static _ => ElementModel.CreateCupCake(),
        Target = (TargetTypeElement.CupCake, "Cake_1"),
        Icon = "board/tea",
        IconName = "Cake",
        Ready = [("Effects/Particle/cake/cake_break", 8)],
    };
}
