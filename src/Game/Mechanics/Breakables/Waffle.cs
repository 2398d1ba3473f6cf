using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A waffle, which lies still and crumbles layer by layer.</summary>
static class Waffle
{
    static readonly string[] crumbling = [.. Enumerable.Range(1, 5).Select(static left => $"board/waffle-{left}")];

    public static readonly ElementKind Kind = new(ElementType.Waffle)
    {
        Rules = ItemRules.Fixed,
        Hits = 6,
        BarsRoads = true,
        Worth = static cell => cell.element!.hp,                // a target counts every layer

        Template = "Level/Elements/SpineWaffle",
        Figure = static () => new()
        {
            Looks = [.. Look.States("Waffle{0}", "board/waffle-{0}", 1, 6)],
            Later = crumbling,
            Moves =
            [
                Motions.Rests, Motions.Affected,
                [
                    .. crumbling.Select(static (next, left) => Motions.Breaks($"Waffle_broken_{left + 2}", next)), Motions.Bursts("Waffle_broken_1"),
                    Motions.Lifts("Waffle_Show"),
                ],
            ],
        },
        Skin = static (it, _) => it.hp > 0 ? $"Waffle{it.hp}" : null,

        Hit = static (it, _) => Breaks(it),
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Waffle/waffle1_break"] = static () => Bits("crumb-1", 7, "crumb-2", 6),
            ["Waffle/waffle4_2_break"] = static () => Bits("crumb-1", 5, "cream-1", 4),
            ["Waffle/waffle5_break"] = static () => Bits("drop-blue", 4, "drop-purple", 4),
            ["Waffle/waffle6_break"] = static () => Bits("drop-red", 6, "leaf-1", 2),
        },

        Collected = new(Shows: 0.2f, Curve: "CollectionFlyCurve", Sparks: true, Motion: "Waffle_Show"),
        Copy = static _ => ElementModel.CreateWaffle(1),
        Target = (TargetTypeElement.Waffle, "Waffle3"),
        Icon = "board/waffle-3",
        Ready = [("Level/Elements/SpineWaffle", 8)],
    };

    public static Hit Breaks(ElementModel it) => new($"Waffle_broken_{it.hp + 1}", Seconds: it.isDead ? 0.33f : 0.7f)
    {
        Wears = $"Waffle{it.hp + 1}",
        Effect = new($"Waffle/waffle{it.hp switch { 2 or 3 or 4 => "4_2", 5 or 6 => it.hp, _ => 1 }}_break"),
        Sound = static sound => sound.ElimBook(),
    };
}
