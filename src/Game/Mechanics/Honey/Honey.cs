using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Honey, which sticks to the floor where a jar has splashed it, and stays when pieces are eliminated above it.</summary>
static class Honey
{
    public static readonly AdditionKind Kind = new(AdditionType.Honey)
    {
        Template = "Level/Additions/SpineAddition",
        Figure = static () => new() { Looks = [.. Look.States("Honey{0}", "board/honey-floor-{0}", 1, 2)], Moves = [[Motions.Spreads("honey1_appear")]] },
        Skin = static (_, cell) => cell is { HasDyeRug: true } ? "Honey1" : "Honey2",

        Arrives = new("honey1_appear", Seconds: 0.2f) { Effect = new("honey/honey_spread", Delay: 0.2f) },       // with the splash that brings it
        Hit = static (_, _) => new() { Effect = new("honey/honey_break"), Sound = static sound => sound.CrushHoney() },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["honey/honey_break"] = static () => Bits("honey-1", 7),
            ["honey/honey_spread"] = static () => Bits("honey-1", 4),
        },

        Icon = "board/honey-floor-2",
    };
}
