namespace Tolmira;

/// <summary>A bucket that fills up with hits, and then turns pieces purple with its popcorn.</summary>
static class PopcornBucket
{
    public static readonly ElementKind Kind = new(ElementType.PopcornBucket)
    {
        Rules = ItemRules.Steady | ItemRules.Fixed | ItemRules.Trigger,
        Hits = 3,
        Throws = 3,
        Thrown = "popcorn_flying/popcorn_flying",

        Template = "Level/Elements/PopcornBucket",
        Figure = static () => new()
        {
            Looks = [.. Look.States("PopcornBucket_{0}", "board/popcorn-{0}", 0, 3)],
            Later = Enumerable.Range(0, 4).Select(static full => $"board/popcorn-{full}"),
            Moves =
            [
                Motions.Rests,
                [
                    Motions.Trembles("still_3"), Motions.Nods("click"), .. Motions.Fills("strike", "board/popcorn-{0}", 3),
                    Motions.Throws("launch", new(0, 1)).Show("body", 0.3f, "board/popcorn-0"),
                ],
            ],
        },
        Skin = static (it, _) => $"PopcornBucket_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        Still = static (it, _) => it.triggerCD <= 0 ? new("still_3", Loops: true) : Stance.Plain,
        Click = static (_, _) => "click",

        Hit = static (it, _) => new($"strike_{3 - Math.Clamp(it.triggerCD, 0, 3)}", 0.4f) { Sound = static sound => sound.PopcornBucketGrowUp() },
        Fires = new("launch", 0.6f) { Sound = static sound => sound.PopcornBucketEruption() },

        Icon = "board/popcorn-3",
    };
}
