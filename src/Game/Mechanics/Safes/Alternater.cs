using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A safe, which is open and shut in turn; matches and blasts take only an open one.</summary>
static class Alternater
{
    const int Shut = 0;

    public static readonly ElementKind Kind = new(ElementType.Alternater)
    {
        Rules = ItemRules.Loose,
        MoreRules = static it => it is { subType: Shut, isDead: false } ? ItemRules.Invincible : ItemRules.None,
        TakesTools = static _ => true,
        GivesWay = static (it, _) =>
        {
            it.isInvincible = false;
            return null;
        },
        AnyColour = true,
        Command = static blow => new ElimAlternatorCmd(blow.Element),
        Counts = Counted.LastHit,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("safe_layer1", "board/safe-shut"), new("safe_layer2", "board/safe-open")],
            Later = ["board/safe-open", "board/safe-shut"],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected,
                [
                    Motions.Sways("safe_still", 1, 0), Motions.Nods("safe_click"), Motions.Bursts("safe_eliminate", 0.4f), Motions.Lifts("safe_show"),
                    Motions.Shakes("safe_nothing"),
                    Motions.Turns("safe_open").Show("body", 0.14f, "board/safe-open"), Motions.Turns("safe_close").Show("body", 0.14f, "board/safe-shut"),
                ],
            ],
        },
        Skin = static (it, _) => it.subType == Shut ? "safe_layer1" : "safe_layer2",
        Still = static (_, _) => new("safe_still", Loops: true),
        Click = static (_, _) => "safe_click",

        Hit = static (_, _) => new("safe_eliminate", 0.4f) { Effect = new("Safe/safe_eliminate"), Sound = static sound => sound.OpenSafe() },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Safe/safe_eliminate"] = static () => Effect(Flash(1.6f), Ring(1.5f), Burst("effects/metal-1", 7)),
        },

        Collected = new(Shows: 0.2f, Curve: "CollectionFlyCurve", Sparks: true, Motion: "safe_show"),
        Copy = static _ => ElementModel.CreateAlternater(1),
        Target = (TargetTypeElement.Alternater, "safe_layer1"),
        Icon = "board/safe-shut",
    };
}
