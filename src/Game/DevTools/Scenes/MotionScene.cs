using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page on which each timed action is done by a duck of its own.</summary>
static class MotionScene
{
    const int Columns = 8;
    const float Width = 178, Height = 155;
    const float Unit = 20;

    sealed record Sample(string Name, Func<SceneObject, TolmiraAction> Make, Func<SceneObject>? Actor = null);

    static readonly Vector3 right = new(2.6f, 0, 0);

    static readonly Sample[] samples =
    [
        new("MoveBy", static _ => new TolmiraMoveBy(1, right)),
        new("MoveTo", static _ => new TolmiraMoveTo(1, right, false)),
        new("JumpBy", static _ => new TolmiraJumpBy(1, right, 1.6f, 2)),
        new("JumpTo", static _ => new TolmiraJumpTo(1, right, 1.6f, 3)),
        new("BezierBy", static _ => new TolmiraBezierBy(1, Bow)),
        new("BezierTo", static _ => new TolmiraBezierTo(1, Bow)),
        new("Place", static _ => Later(new TolmiraPlace(right, false))),
        new("UIAnchorPosition…", static _ => new TolmiraUIAnchorPositionChangeTo(1, new(2.6f, 0)), Plate),

        new("RotateBy", static _ => new TolmiraRotateBy(1, 0, 0, 360)),
        new("RotateTo", static _ => new TolmiraRotateTo(1, 0, 0, 270)),
        new("RotateToTest", static _ => new TolmiraRotateToTest(1, new(0, 0, 270))),
        new("RotateRoundTo", static _ => new TolmiraRotateRoundTo(1, 1.8f, default, 90, 360)),
        new("RotateMoveRoundTo", static _ => new TolmiraRotateMoveRoundTo(1, 0.6f, 2.2f, default, 90, 540)),
        new("ScaleTo", static _ => new TolmiraScaleTo(1, 1.6f)),
        new("ScaleBy", static _ => new TolmiraScaleBy(1, 0.5f, 1.5f, 1)),
        new("UISizeChangeTo", static _ => new TolmiraUISizeChangeTo(1, new(6, 1.4f)), Plate),

        new("FadeIn", static _ => new TolmiraFadeIn(1)),
        new("FadeOut", static _ => new TolmiraFadeOut(1)),
        new("FadeTo", static _ => new TolmiraFadeTo(1, 0.3f)),
        new("SpineFadeIn", static _ => new TolmiraSpineFadeIn(1)),
        new("SpineFadeOut", static _ => new TolmiraSpineFadeOut(1)),
        new("FontFadeTo", static _ => new TolmiraFontFadeTo(1, 0.1f), static () => Words("Quack", 2)),
        new("TintBy", static _ => new TolmiraTintBy(1, -0.6f, 0, 0)),
        new("TintTo", static _ => new TolmiraTintTo(1, 0.3f, 0.6f, 1)),

        new("Blink", static _ => new TolmiraBlink(1, 4)),
        new("Show", static duck => Later(new TolmiraHide(), new TolmiraShow(), new TolmiraTintTo(0.2f, 1, 1, 1))),
        new("Hide", static _ => Later(new TolmiraHide())),
        new("ToggleVisibility", static _ => Later(new TolmiraToggleVisibility(), new TolmiraDelayTime(0.3f), new TolmiraToggleVisibility())),
        new("ScaleParticleTo", static _ => new TolmiraScaleParticleTo(1, 1, 3), static () => Recipes.Trail("effects/star", 1, 12, 0.6f)),
        new("RemoveSelf", static _ => Later(new TolmiraRemoveSelf())),
        new("Destroy", static _ => Later(new TolmiraDestroy(0.3f))),
        new("ExtraAction", static _ => new TolmiraExtraAction()),

        new("Sequence", static _ => new TolmiraSequence(Hop, Turnabout)),
        new("Spawn", static _ => new TolmiraSpawn(Hop, Turnabout)),
        new("Parallel", static _ => new TolmiraParallel(Hop, Turnabout, new TolmiraScaleTo(1, 1.5f))),
        new("Repeat", static _ => new TolmiraRepeat(Hop, 2)),
        new("RepeatForever", static _ => new TolmiraRepeatForever(Hop, Turnabout)),
        new("ReverseTime", static _ => new TolmiraReverseTime(new TolmiraMoveBy(1, right))),
        new("Speed", static _ => new TolmiraSpeed(new TolmiraMoveBy(1, right), 3)),
        new("TargetedAction", static duck => new TolmiraTargetedAction(Another(duck), Hop)),

        new("DelayTime", static _ => new TolmiraSequence(new TolmiraDelayTime(0.7f), Hop)),
        new("CallFunc", static duck => Later(new TolmiraCallFunc(() => Grow(duck, 1.5f)))),
        new("CallFuncN", static _ => Later(new TolmiraCallFuncN(static duck => Grow(duck, 1.5f)))),
        new("CallFuncND", static _ => Later(new TolmiraCallFuncND(Grow, 0.5f))),
        new("CallFuncO", static duck => Later(new TolmiraCallFuncO(by => Grow(duck, by), 2f))),
    ];

    public static readonly TestScene Motions = new("Motions", static () => Box("Ducks", 0, 0, [.. samples.Select(Place)])
        .With(Words("", 30).At(540, -400).Take(out Text told)).With(new Runs(told)))
    {
        ["Each duck does what it is called"] = static scene => Each(scene, static (duck, action) => duck.RunAction(action)),
        ["… backwards"] = static scene => Each(scene, static (duck, action) =>
        {
            (action as TolmiraSpeed)?.Reverse();
            duck.RunAction(action is TolmiraFiniteTimeAction finite ? new TolmiraReverseTime(finite) : action);
        }),
        ["… three times, with a breath"] = static scene => Each(scene, static (duck, action) =>
        {
            if (action is TolmiraFiniteTimeAction finite) duck.Repeat(3, finite, new TolmiraDelayTime(0.5f));
        }),
        ["… for ever, with a breath"] = static scene => Each(scene, static (duck, action) =>
        {
            if (action is TolmiraFiniteTimeAction finite) duck.RepeatForever(finite, new TolmiraDelayTime(0.5f));
        }),
        ["… and are stopped half-way"] = static scene => Each(scene, (duck, action) =>
        {
            var run = duck.RunAction(action);
            scene.Find<Runs>().CallAfter(0.5f, () => duck.StopAction(run));
        }),
        ["… twice, and the first is stopped"] = static scene => Each(scene, (duck, action) =>
        {
            duck.RunAction(action);
            duck.RunAction(action);
            scene.Find<Runs>().CallAfter(0.5f, () => TolmiraActionManager.Instance.RemoveAction(action, duck));
        }),
        ["… for ever, until they are called"] = static scene => Each(scene, (duck, action) =>
        {
            const int called = 7;
            if (action is not TolmiraFiniteTimeAction finite) return;
            finite.Tag = called;
            duck.RepeatForever(finite);
            scene.Find<Runs>().CallAfter(1.5f, () => duck.StopAction(called));
        }),
        ["All turn clear"] = static scene => scene.Page.Hide(),
        ["All are told, and wait"] = static scene => Each(scene, (duck, action) =>
        {
            if (action is not TolmiraFiniteTimeAction finite) return;
            duck.AddActions(true, finite);
            scene.Find<Runs>().Held.Add(duck);
        }),
        ["They go on"] = static scene => scene.Find<Runs>().GoOn(),
        ["All stand still"] = static scene => scene.Find<Runs>().Hold(),
        ["They go on again"] = static scene => scene.Find<Runs>().GoOn(),
        ["All forget what they were told"] = static _ => TolmiraActionManager.Instance.RemoveAllActions(),
    };

    static TolmiraBezierConfig Bow => new(new(0, 2.6f, 0), new(2.6f, 2.6f, 0), right);
    static TolmiraFiniteTimeAction Hop => new TolmiraJumpBy(0.5f, default, 1.6f, 1);
    static TolmiraFiniteTimeAction Turnabout => new TolmiraRotateBy(0.5f, 0, 0, 180);

    /// <summary>Puts a pause before and after actions: what acts at once would have happened before anybody looks.</summary>
    static TolmiraSequence Later(params TolmiraFiniteTimeAction[] actions) => new([new TolmiraDelayTime(0.5f), .. actions, new TolmiraDelayTime(0.3f)]);

    static void Grow(SceneObject? duck, object? by) => duck.Living?.LocalScale *= (float)by!;

    static SceneObject Duck() => new("Duck") { new WorldImage { Sprite = Assets.Sprite("board/duck") } };

    static SceneObject Plate() => Box("Plate", 2.5f, 2.2f).With(new Image { Sprite = Assets.Sprite("board/duck") });

    static SceneObject Another(SceneObject duck)
    {
        var other = Duck();
        duck.Parent!.Add(other);
        other.LocalPosition = right;
        return other;
    }

    static SceneObject Place(Sample sample, int at)
    {
        var stand = Box("Stand", 0, 0, (sample.Actor ?? Duck)());
        stand.LocalScale = new(Unit, Unit, 1);
        return Box(sample.Name, Width, Height,
            Picture("ui/slot", Width - 8, Height - 34).At(0, 17),
            Words(sample.Name, 22, width: Width - 12, shrinks: true).At(Bottom, 0, 12),
            stand.At(0, 12))
            .At((at % Columns - (Columns - 1) / 2f) * Width, 400 - at / Columns * Height);
    }

    static void Each(TestScene scene, Action<SceneObject, TolmiraAction> run)
    {
        foreach (var sample in samples)
        {
            var stand = scene.Page.Child(sample.Name + "/Stand")!;
            TransformUtil.RemoveAllChildren(stand);
            var actor = (sample.Actor ?? Duck)();
            stand.Add(actor);
            run(actor, sample.Make(actor));
        }
    }

    /// <summary>Holds all actions of the game, and lets them go on when the page is left at the latest.</summary>
    sealed class Runs(Text told) : Component, IEveryFrame
    {
        /// <summary>The ducks that were told to wait.</summary>
        public List<SceneObject> Held { get; } = [];

        int running = -1;

        protected override void WhenDestroyed() => GoOn();

        public void EveryFrame()
        {
            var now = 0;
            foreach (var sample in samples)
                foreach (var duck in Object.Child(sample.Name)!.Child("Stand")!)
                    now += TolmiraActionManager.Instance.NumberOfRunningActionsInTarget(duck);
            if (now != running) told.Value = $"{running = now} actions run";
        }

        public void Hold() => Held.AddRange(TolmiraActionManager.Instance.PauseAllRunningActions());

        public void GoOn()
        {
            if (TolmiraActionManager.Instance is { } manager)
                manager.ResumeTargets(Held);
            Held.Clear();
        }
    }
}
