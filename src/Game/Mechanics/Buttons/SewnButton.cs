using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A button, held by up to four stitches. When it comes off, all others on the same thread come off with it.</summary>
static class SewnButton
{
    public static readonly ElementKind Kind = new(ElementType.Button)
    {
        Rules = ItemRules.Fixed | ItemRules.BlockConveyor,
        Hits = 4,
        Command = static blow => new ElimButtonElemCmd(blow.Element),
        Counts = Counted.LastHit,

        View = static () => new ElementButton(),
        Template = "Level/Elements/SpineButton",
        Figure = static () => new()
        {
            Looks = [new("default", "board/button-4")],
            Later = Enumerable.Range(0, 5).Select(static threads => $"board/button-{threads}"),
            Moves =
            [
                Motions.Rests, Enumerable.Range(0, 5).Select(static threads => Motions.Shown($"still_{threads}", $"board/button-{threads}")), Motions.Collected,
                from before in Enumerable.Range(1, 4) from left in Enumerable.Range(0, before) select Tears(before, left),
            ],
        },
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            ["Level/Elements/SpineButtonLine"] = static () => new()
            {
                ShownAt = 1,
                Looks = [new("default", "board/thread")],
                Moves = [Motions.Each(Motions.Nods, "move_l", "move_r"), Motions.Each(static name => Motions.Bursts(name), "break_l", "break_r")],
            },
        },
        Still = static (it, _) => new($"still_{it.hp}"),

        Hit = static (it, _) => new($"Button_break_{it.lastHp}_{it.hp}", it.isDead ? 0.45f : 0.3f)
        {
            Effect = new(it.hp switch
            {
                2 => "Button/Button_3_2_0",
                0 => it.lastHp < 3 ? "Button/Button_1_2_0" : "Button/Button_3_4_0",
                _ => "Button/Button_4_32_1_0",
            }),
            Sound = static sound => sound.ElimButton(),
        },
        Effects = ((string[])["3_2_0", "1_2_0", "3_4_0", "4_32_1_0"])
            .ToDictionary(static hit => "Button/Button_" + hit, static _ => (Func<SceneObject>)Threads),

        Collected = new(Shows: 0.2f, Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.CreateButtonElement(0, 0),
        Target = (TargetTypeElement.Button, null),
        Icon = "board/button-4",
    };

    static Motion Tears(int before, int left)
    {
        var name = $"Button_break_{before}_{left}";
        return (left == 0 ? Motions.FallsApart(name, 0.45f) : Motions.Shakes(name))
            .Show("body", 0, $"board/button-{before}").Show("body", 0.05f, $"board/button-{left}");
    }

    static SceneObject Threads() => Effect(Ring(1.2f, 0.3f, "effects/ring-thin"), Burst("effects/honey-1", 3, 0.14f), Burst("effects/cloth-1", 5, 0.2f));
}
