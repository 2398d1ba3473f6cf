using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A cuckoo clock: a hit opens it, another one breaks it, and left alone it closes again.</summary>
static class CuckooClock
{
    public static readonly ElementKind Kind = new(ElementType.CuckooClock)
    {
        Rules = ItemRules.Fixed,
        Hits = 2,
        Counts = Counted.LastHit,

        View = static () => new ElementCuckooClock(),
        Template = "Level/Elements/SpineCuckooClock",
        Figure = static () => new()
        {
            Looks = [new("close_2", "board/cuckoo-shut"), new("open_1", "board/cuckoo-open")],
            Later = ["board/cuckoo-shut", "board/cuckoo-open"],
            Moves =
            [
                Motions.Rests, Motions.Collected,
                [
                    Motions.Nods("click"), Motions.Breaks("open", "board/cuckoo-open"), Motions.Breaks("close", "board/cuckoo-shut"),
                    Motions.FallsApart("eliminate"),
                ],
            ],
        },
        Skin = static (it, _) => it.hp switch { 2 => "close_2", 1 => "open_1", _ => null },
        Click = static (it, _) => it.hp > 1 ? "click" : null,           // only a closed one nods

        Hit = static (it, _) => new("eliminate") { Effect = it.isDead ? new Splinters("CuckooClock/CuckooClock_eliminate", 1.5f, 0.18f) : null },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["CuckooClock/CuckooClock_eliminate"] = static () => Effect(Planks(), Burst("effects/metal-1", 3), Burst("effects/note", 3, 0.3f, 3, 2, 1)),
        },

        Collected = new(Shows: 0.2f, Curve: "CollectionFlyCurve", Sparks: true, Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.Create(ElementType.CuckooClock),
        Target = (TargetTypeElement.CuckooClock, "open_1"),
        Icon = "board/cuckoo-open",
        Ready = [("Effects/Particle/CuckooClock/CuckooClock_eliminate", 4)],
    };
}
