using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A jar that splashes honey along its row or its column when it breaks.</summary>
static class HoneyJar
{
    public static readonly ElementKind Kind = new(ElementType.HoneyJar)
    {
        Rules = ItemRules.Loose,
        Throws = 9,
        Gone = static (engine, it) => engine.Begin(new SplashHoneyCmd(it)),

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("HoneyJar1", "board/honey-jar-1"), new("HoneyJar2", "board/honey-jar-2")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.Bursts("HoneyJar_break", 0.2f)]],
        },
        Skin = static (it, _) => $"HoneyJar{it.subType}",

        Hit = static (_, _) => new("HoneyJar_break", 0.2f) { Effect = new("honeyJar/honey_jar_break"), Sound = static sound => sound.BreakHoneyJar() },
        Effects = new Dictionary<string, Func<SceneObject>> { ["honeyJar/honey_jar_break"] = static () => Bits("honey-1", 8, "china-1", 3) },

        Icon = "board/honey-jar-1",
    };
}
