using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A mushroom, which matches with others of its kind; a little one stands in the way until it has grown.</summary>
static class Mushroom
{
    /// <summary>The size of a growing mushroom, and how far it is lifted so that it stays on the ground.</summary>
    static readonly Curve grows = Motions.Smooth((0, 0.6f), (0.2f, 1.15f), (0.3f, 0.96f), (0.4f, 1)),
        lifts = Motions.Smooth((0, -0.18f), (0.2f, 0.07f), (0.3f, -0.02f), (0.4f, 0));

    public static readonly ElementKind Kind = new(ElementType.Mushroom)
    {
        Rules = ItemRules.Matches | ItemRules.SideElimByMatch,
        AnyColour = true,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [new("Mushroom_normal", "board/mushroom"), new("Mushroom_little", "board/mushroom-little")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected,
                [Motions.Bursts("eliminate"), new Motion("grow", 0.4f).Scale("body", grows, grows).Move("body", null, lifts)],
            ],
        },
        Skin = static (it, _) => it.isLittleMushroom ? "Mushroom_little" : "Mushroom_normal",

        Hit = static (_, _) => new("eliminate", Seconds: 0.334f) { Effect = new("Mushroom/Mushroom_eliminate"), Sound = static sound => sound.PopMushroom() },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Mushroom/Mushroom_eliminate"] = static () => Effect(Puff("effects/dust", 4, 0.45f, 1.2f), Burst("effects/cream-1", 6)),
        },
        Icon = "board/mushroom",
    };
}
