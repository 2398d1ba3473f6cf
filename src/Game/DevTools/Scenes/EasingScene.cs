using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with all easing curves in a race.</summary>
static class EasingScene
{
    const int Columns = 3;
    const float Lane = 480, Way = 400, Row = 74;

    static readonly (string Name, Func<TolmiraFiniteTimeAction, TolmiraActionEase> Ease)[] curves =
    [
        ("Sine in", static move => new TolmiraEaseSineIn(move)),
        ("Sine out", static move => new TolmiraEaseSineOut(move)),
        ("Sine in and out", static move => new TolmiraEaseSineInOut(move)),
        ("Quad in", static move => new TolmiraEaseQuadIn(move)),
        ("Quad out", static move => new TolmiraEaseQuadOut(move)),
        ("Quad in and out", static move => new TolmiraEaseQuadInOut(move)),
        ("Cubic in", static move => new TolmiraEaseCubicIn(move)),
        ("Cubic out", static move => new TolmiraEaseCubicOut(move)),
        ("Cubic in and out", static move => new TolmiraEaseCubicInOut(move)),
        ("Quart in", static move => new TolmiraEaseQuartIn(move)),
        ("Quart out", static move => new TolmiraEaseQuartOut(move)),
        ("Quart in and out", static move => new TolmiraEaseQuartInOut(move)),
        ("Quint in", static move => new TolmiraEaseQuintIn(move)),
        ("Quint out", static move => new TolmiraEaseQuintOut(move)),
        ("Quint in and out", static move => new TolmiraEaseQuintInOut(move)),
        ("Exponential in", static move => new TolmiraEaseExponentialIn(move)),
        ("Exponential out", static move => new TolmiraEaseExponentialOut(move)),
        ("Exponential in and out", static move => new TolmiraEaseExponentialInOut(move)),
        ("Circle in", static move => new TolmiraEaseCircIn(move)),
        ("Circle out", static move => new TolmiraEaseCircOut(move)),
        ("Circle in and out", static move => new TolmiraEaseCircInOut(move)),
        ("Back in", static move => new TolmiraEaseBackIn(move)),
        ("Back out", static move => new TolmiraEaseBackOut(move)),
        ("Back in and out", static move => new TolmiraEaseBackInOut(move)),
        ("Elastic in", static move => new TolmiraEaseElasticIn(move)),
        ("Elastic out", static move => new TolmiraEaseElasticOut(move)),
        ("Elastic in and out", static move => new TolmiraEaseElasticInOut(move)),
        ("Bounce in", static move => new TolmiraEaseBounceIn(move)),
        ("Bounce out", static move => new TolmiraEaseBounceOut(move)),
        ("Bounce in and out", static move => new TolmiraEaseBounceInOut(move)),
        ("Rate 3 in", static move => new TolmiraEaseIn(move, 3)),
        ("Rate 3 out", static move => new TolmiraEaseOut(move, 3)),
        ("Rate 3 in and out", static move => new TolmiraEaseInOut(move, 3)),
        ("Plain rate", static move => new TolmiraEaseRateAction(move, 3)),
        ("Custom: in five steps", static move => new TolmiraEaseCustom(move, static time => MathF.Floor(time * 5) / 5)),
        ("None", static move => new TolmiraActionEase(move)),
    ];

    public static readonly TestScene Easing = new("Easing", static () => Box("Lanes", 0, 0, [.. curves.Select(static (curve, at) => Place(curve.Name, at))]))
    {
        ["All run for a second"] = static scene => Race(scene, 1),
        ["… for four, to look closely"] = static scene => Race(scene, 4),
        ["There and back, for ever"] = static scene => Race(scene, 1.5f, static ease =>
            new TolmiraRepeatForever(ease, new TolmiraDelayTime(0.4f), ease.Reverse(), new TolmiraDelayTime(0.4f))),
    };

    static SceneObject Place(string name, int at) =>
        Box(name, Lane, Row,
            Words(name, 22, width: Way, align: Align.Left).At(0, 24),
            Box("Way", Way, 3).With(new Image { Color = SoftBrown with { A = 0.4f }, Catches = false }).At(0, -14),
            Picture("ui/badge-red", 34).Named("Runner").At(-Way / 2, -14))
        .At((at % Columns - 1) * Lane, 420 - at / Columns * Row);

    static void Race(TestScene scene, float seconds, Func<TolmiraActionEase, TolmiraFiniteTimeAction>? run = null)
    {
        foreach (var (name, ease) in curves)
        {
            var runner = scene.Page.Child(name + "/Runner")!;
            runner.StopAllActions();
            TransformUtil.SetPositionX(runner, -Way / 2);
            var eased = ease(new TolmiraMoveBy(seconds, new(Way, 0, 0)));
            runner.RunAction(run?.Invoke(eased) ?? eased);
        }
    }
}
