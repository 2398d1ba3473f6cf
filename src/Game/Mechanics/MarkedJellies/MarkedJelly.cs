using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A jelly with a tag, which counts twice: for the tag and for its colour.</summary>
static class MarkedJelly
{
    public static readonly ElementKind Kind = new(ElementType.MarkedJelly)
    {
        Rules = ItemRules.Matches | ItemRules.MoveToLawnmower,
        AnyColour = true,
        GivesWay = Jelly.SetsOff,
        Gone = Jelly.Collect,

        View = static () => new ElementMarkedJelly(),
        Template = "Level/Elements/SpineMarkedJelly",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("sign_brick{0}_1", "board/marked-{0}"), new("MarkedElement", "icons/rosettes")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken, Motions.Collected,
                [Motions.Bursts("eliminate"), Motions.Turns("PopcornBucketReplace"), Motions.TurnsAway("change_balloon")],
            ],
        },
        Skin = static (it, _) => $"sign_brick{(int)it.color}_1",
        Hit = static (it, _) => new("eliminate", GameConfig.ELIMINATE_TIME) { Effect = new(Jelly.SplashOf(it)) },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["brick_eliminate/PillowTags_eliminate"] = static () => Effect(Ring(1.3f), Burst("effects/cloth-1", 5)),
        },

        Collected = new(Motion: "flying", Loops: true),
        Copy = static it => ElementModel.Create(ElementType.MarkedJelly, color: it.color),
        Target = (TargetTypeElement.MarkedJelly, null),
        Icon = "icons/rosettes",
        IconName = "brick_marked",
    };
}
