using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A lamp, which a hit lights. When all lamps of the board are lit, they go together.</summary>
static class Lamp
{
    public static readonly ElementKind Kind = new(ElementType.Lamp)
    {
        Rules = ItemRules.Fixed,
        Hits = 2,
        TakesTools = static it => it.hp != 1,
        GivesWay = static (it, _) => it.hp == 1 ? 0 : 1,
        Counts = Counted.LastHit,
        Command = static blow => new ElimLampCmd(blow.Element),

        View = static () => new ElementLamp(),
        Template = "Level/Elements/SpineLamp",
        Figure = static () => new()
        {
            Looks = [new("lamp_1", "board/lamp-off"), new("lamp_2", "board/lamp-on")],
            Later = ["board/lamp-on"],
            Moves = [[Motions.Sways("still", 1, 0)], Motions.Collected, [Motions.Breaks("strike", "board/lamp-on"), Motions.FallsApart("eliminate", 0.6f)]],
        },

        Hit = static (_, _) => new("eliminate", Seconds: 0.6f) { Effect = new("Lamp/Lamp_eliminate", 1.5f) },
        Effects = new Dictionary<string, Func<SceneObject>> { ["Lamp/Lamp_eliminate"] = static () => Effect(Flash(3, 0.6f), Ring(2.2f), Sparkles(10, 0.8f)) },

        Collected = new(Wait: 0.15f, Curve: "LampFlyCurve", Motion: "flying", Loops: true),
        Copy = static _ => ElementModel.Create(ElementType.Lamp, hp: 0),
        Target = (TargetTypeElement.Lamp, "lamp_2"),
        Icon = "board/lamp-on",
        Ready = [("Effects/Particle/Lamp/Lamp_eliminate", 4)],
    };
}
