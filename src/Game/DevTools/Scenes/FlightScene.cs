using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with the curves along which rewards, panels and collected things fly.</summary>
static class FlightScene
{
    /// <summary>Settings that don't destroy a curve at its end, so that it can be flown again.</summary>
    static readonly CurveTemplateInfo settings = new() { duration = 1, distanceX = 60, distanceY = 70, autoDestroy = false };

    static readonly Curve hops = new(
        new(0, 0, 0, 5), new(0.5f, 1, 0, 0), new(1, 0, -5, 3), new(1.35f, 0.45f, 0, 0), new(1.7f, 0, -3, 1.5f), new(1.95f, 0.15f, 0, 0), new(2.2f, 0));

    static readonly string[] curves = [.. CurvePaths.Templates.Keys.Select(static path => path[CurvePaths.Folder.Length..])];

    public static readonly TestScene Flights = new("Flights", static () => Box("Flights", 0, 0, BesizePathTest.Layout().At(0, 130),
        Box("Hopping", 0, 0, Picture("board/duck", 70).With(new AnimationTest { aniCurve = hops, distance = 160 })).At(680, 60))
        .With([.. curves.Select(static (name, at) => CurveTemplateTest.Layout(name).At((at - (curves.Length - 1) / 2f) * 205, -320))]))
    {
        ["Drag the points, and fly"] = static scene => Curve(scene).FlyAsDrawn(),
        ["In a bow, bent by the first point"] = static scene => Curve(scene).FlyInBow(),
        ["It swings back first, by chance"] = static scene => Curve(scene).Fly(twoController: false),
        ["… and bends on the way"] = static scene => Curve(scene).Fly(twoController: true),
        ["The ends change places"] = static scene => Move(scene, static curve => TransformUtil.SwapPosition(curve.startTF, curve.endTF, local: false)),
        ["The points between do"] = static scene => Move(scene, static curve => TransformUtil.SwapPositionXY(curve.middleTF, curve.middleTF2, local: true)),
        ["The end moves up"] = static scene => Move(scene, static curve => TransformUtil.AddPositionY(curve.endTF, 40)),
        ["… and to the left"] = static scene => Move(scene, static curve => TransformUtil.AddPositionX(curve.endTF, -40)),
        ["It stands above the start"] = static scene => Move(scene, static curve =>
            TransformUtil.SetPositionX(curve.endTF, curve.startTF.Position.X, local: false)),
        ["All named curves"] = static scene => Each(scene, static test => test.Play(settings)),
        ["One hops along its curve"] = static scene => scene.Find<AnimationTest>().Begin(),
        ["… and hides, or comes back"] = static _ => TransformUtil.Find("UI/Page/Place/Flights/Hopping")!.Active ^= true,
        ["All again, and stopped early"] = static scene =>
        {
            Each(scene, static test => test.Play(settings));
            Curve(scene).CallAfter(0.3f, () => Each(scene, static test => test.Stop()));
        },
    };

    static BesizePathTest Curve(TestScene scene) => scene.Find<BesizePathTest>();

    static void Move(TestScene scene, Action<BesizePathTest> move)
    {
        move(Curve(scene));
        Curve(scene).Draw();
    }

    static void Each(TestScene scene, Action<CurveTemplateTest> what) => scene.Page.GetAllBelow<CurveTemplateTest>().ForEach(what);
}
