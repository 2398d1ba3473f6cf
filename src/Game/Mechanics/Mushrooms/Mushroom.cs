using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A mushroom, which matches with others of its kind; a little one stands in the way until it has grown.</summary>
static class Mushroom
{
    /// <summary>A mushroom that still needs so many swaps, or more, is drawn smallest.</summary>
    const int Youngest = 3;

    /// <summary>The size of a growing mushroom, and how far it is lifted so that it stays on the ground.</summary>
    static readonly Curve grows = Motions.Smooth((0, 0.73f), (0.2f, 1.15f), (0.3f, 0.96f), (0.4f, 1)),
        lifts = Motions.Smooth((0, -0.12f), (0.2f, 0.07f), (0.3f, -0.02f), (0.4f, 0));

    public static readonly ElementKind Kind = new(ElementType.Mushroom)
    {
        Rules = ItemRules.Matches | ItemRules.SideElimByMatch,
        AnyColour = true,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("Mushroom_normal", "board/mushroom"), .. Enumerable.Range(1, Youngest).Select(Little)],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected,
                [Motions.Bursts("eliminate"), new Motion("grow", 0.4f).Scale("body", grows, grows).Move("body", null, lifts)],
            ],
        },
        Skin = static (it, _) => it.isLittleMushroom ? $"Mushroom_little_{Math.Min(it.subType, Youngest)}" : "Mushroom_normal",

        Hit = static (_, _) => new("eliminate", GameConfig.ELIMINATE_TIME)
        {
            Effect = new("Mushroom/Mushroom_eliminate"), Sound = static sound => sound.PopMushroom(),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Mushroom/Mushroom_eliminate"] = static () => Effect(Puff("effects/dust", 4, 0.45f, 1.2f), Burst("effects/cream-1", 6)),
        },
        Icon = "board/mushroom",
    };

    /// <summary>The look of a mushroom that still needs so many swaps: the fewer, the larger it is, on the same ground.</summary>
    static Look Little(int swaps)
    {
        var size = 1 + 0.1f * (Youngest - swaps);
        return new($"Mushroom_little_{swaps}", "board/mushroom-little") { Size = size, At = new(0, 0.4f * (size - 1)) };
    }
}
