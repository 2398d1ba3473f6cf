using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A balloon: it matches by its colour, rises a cell after each swap, and is lost at the top.</summary>
static class Climber
{
    public static readonly ElementKind Kind = new(ElementType.Climber)
    {
        Rules = ItemRules.Matches | ItemRules.MoveToLawnmower,
        AnyColour = true,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("Balloon_{0}", "board/balloon-{0}")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken, Motions.Floating("Balloon_")],
        },
        Skin = static (it, _) => $"Balloon_{(int)it.color}",
        Still = static (_, _) => new("Balloon_still", Loops: true),
        Click = static (_, _) => "Balloon_click",

        Hit = static (_, _) => new("Balloon_eliminate", GameConfig.ELIMINATE_TIME) { Effect = new("Balloon/balloon_eliminate") },
        Effects = new Dictionary<string, Func<SceneObject>> { ["Balloon/balloon_eliminate"] = static () => Effect([Ring(1.5f), .. Confetti(2, 3.6f)]) },

        Collected = new(Shows: 0.2f, Curve: "MusicBalloonFlyCurve", Sparks: true, Motion: "Balloon_show", Then: "Balloon_flying"),
        Copy = static it => ElementModel.Create(ElementType.Climber, color: it.color),
        Icon = "icons/balloons",
    };
}
