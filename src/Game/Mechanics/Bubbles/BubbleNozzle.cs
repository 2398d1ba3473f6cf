namespace Tolmira;

/// <summary>A nozzle that fills up with hits, and then wraps pieces in bubbles.</summary>
static class BubbleNozzle
{
    public static readonly ElementKind Kind = new(ElementType.BubbleNozzle)
    {
        Rules = ItemRules.Steady | ItemRules.SideElimByMatch | ItemRules.SideElimByPoint | ItemRules.Trigger,
        Hits = 3,
        Throws = 3,

        Template = "Level/Elements/SpineBubbleNozzle",
        Figure = static () => new()
        {
            Looks = [.. Look.States("BubbleNozzle_{0}", "board/bubble-blower-{0}", 0, 2)],
            Later = Enumerable.Range(0, 3).Select(static full => $"board/bubble-blower-{full}"),
            Moves =
            [[
                Motions.Still("still_0"), Motions.Sways("still_2", 2), Motions.Trembles("still_3"),
                .. Motions.Fills("strike", "board/bubble-blower-{0}", 2),
                Motions.Throws("launch", new(0, 1)).Show("body", 0.32f, "board/bubble-blower-0"),
            ]],
        },
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            ["Level/OutElements/SpineOutBubbleNozzle"] = static () => new()
            {
                ShownAt = 0.61f, Looks = [new("default", "board/bubble-pipe")], Moves = [Motions.Rests, [Motions.Throws("launch", new(0, 1))]],
            },
        },
        Skin = static (it, _) => $"BubbleNozzle_{3 - Math.Clamp(it.triggerCD, 1, 3)}",
        Still = static (it, _) => Stance.Filling(it.triggerCD),

        Hit = static (it, _) => new($"strike_{3 - Math.Clamp(it.triggerCD, 1, 3)}", 0.4f),
        Fires = new("launch", 0.6f),

        Icon = "board/bubble-blower-0",
    };
}
