using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>An alarm clock, to be matched by its colour before its number has run down: then it rings, and the level is lost.</summary>
static class AlarmClock
{
    /// <summary>How many swaps are left when an alarm clock begins to tremble.</summary>
    const int Hurry = 3;

    public static readonly ElementKind Kind = new(ElementType.Clock)
    {
        Rules = ItemRules.Matches,
        AnyColour = true,

        View = static () => new ElementAlarmClock(),
        Template = "Level/Elements/SpineAlarmClock",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("AlarmClock_{0}", "board/clock-{0}")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected,
                [
                    Motions.Nods("click"), Motions.Nods("change"), Motions.Bursts("eliminate", 0.57f), Motions.Lifts("show"), Motions.Worries("hurry"),
                    Motions.Lifts("Over_show"), Motions.Trembles("Over_still"), Motions.Nods("Over_+5"),
                    new Motion("Over_over", 0.6f)
                        .Turn("body", Motions.Smooth((0, 0), (0.06f, 8), (0.16f, -8), (0.26f, 6), (0.6f, -16)))
                        .Scale("body", null, Motions.Smooth((0, 1), (0.14f, 1.06f), (0.3f, 1), (0.6f, 0.86f))),
                ],
            ],
            With = AlarmClockNumber.AddTo,
        },
        Parts = new Dictionary<string, Func<FigureKind>> { [AlarmClockNumber.Digits] = AlarmClockNumber.DigitFigure },
        Skin = static (it, _) => $"AlarmClock_{(int)it.color}",
        Still = static (it, _) => it.subType is > 0 and <= Hurry ? new("hurry", Loops: true) : Stance.Plain,
        Click = static (_, _) => "click",

        Hit = static (_, _) => new("eliminate", 0.57f) { Effect = new("Clock/clock_eliminate") },
        Effects = new Dictionary<string, Func<SceneObject>> { ["Clock/clock_eliminate"] = static () => Effect(Ring(1.5f), Burst("effects/metal-1", 5)) },

        Collected = new(Shows: 0.2f, Curve: "CollectionFlyCurve", Sparks: true, Motion: "show"),
        Target = (TargetTypeElement.Clock, null),
        Icon = "board/clock-red",
    };

    /// <summary>The highest number that a clock can show: its face has room for two digits.</summary>
    public const int Most = 99;

    /// <summary>Whether a clock can begin with this number; at 0 it would have rung already.</summary>
    public static bool CanShow(int swaps) => swaps is >= 1 and <= Most;
}
