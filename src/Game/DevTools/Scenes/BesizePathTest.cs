using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A curved flight whose ends and control points can be dragged.</summary>
public sealed class BesizePathTest : Component
{
    const float Seconds = 0.8f;
    const int Dots = 30;

    /// <summary>Where control points may lie: behind the start, to swing back, and beside the way.</summary>
    static readonly BesizeControlConfig behind = new(10, 40, -0.3f, -0.5f), beside = new(10, 40, 0.3f, 0.5f);

    readonly SceneObject[] way = [.. Enumerable.Range(0, Dots).Select(static _ => Picture("ui/badge-green", 8))];

    public SceneObject startTF = null!, endTF = null!, middleTF = null!, middleTF2 = null!, targetTF = null!;

    public static SceneObject Layout()
    {
        var test = new BesizePathTest();
        return Box("Curve", 0, 0, test.way).With(
            test.Handle("ui/badge-green", -300, -120).Take(out test.startTF), test.Handle("ui/badge-red", 500, 120).Take(out test.endTF),
            test.Handle("ui/badge-blue", -200, 160).Take(out test.middleTF), test.Handle("ui/badge-blue", 200, 200).Take(out test.middleTF2),
            Picture("board/duck", 90).At(-300, -120).Take(out test.targetTF)).With(test);
    }

    protected override void WhenStarted() => Draw();

    /// <summary>Flies with control points drawn by chance, as rewards and collected things do.</summary>
    public void Fly(bool twoController)
    {
        Vector3 start = startTF.Position, end = endTF.Position;
        var flight = twoController
            ? EffectUtil.CreateBesizeAction(Object, start, end, Seconds, behind, beside)
            : EffectUtil.CreateBesizeAction(Object, start, end, Seconds, behind);
        middleTF.LocalPosition = flight.BezierConfig.ControlPoint1;
        middleTF2.LocalPosition = flight.BezierConfig.ControlPoint2;
        Start(flight);
    }

    public void FlyAsDrawn() => Start(new TolmiraBezierTo(Seconds, new(middleTF.LocalPosition, middleTF2.LocalPosition, endTF.LocalPosition)));

    /// <summary>Flies in a plain bow, bent by one point.</summary>
    public void FlyInBow()
    {
        Vector3 from = startTF.LocalPosition, bend = middleTF.LocalPosition, to = endTF.LocalPosition;
        targetTF.StopAllActions();
        Tween.Run(targetTF, Seconds, share => targetTF.LocalPosition = new(
            TolmiraSplineMath.QuadBezier(from.X, bend.X, to.X, share), TolmiraSplineMath.QuadBezier(from.Y, bend.Y, to.Y, share), 0)).With(Ease.Linear);
    }

    public void Draw()
    {
        Vector3 from = startTF.LocalPosition, first = middleTF.LocalPosition, second = middleTF2.LocalPosition, to = endTF.LocalPosition;
        for (var i = 0; i < Dots; i++)
        {
            var share = i / (Dots - 1f);
            way[i].LocalPosition = new(
                TolmiraSplineMath.CubicBezier(from.X, first.X, second.X, to.X, share),
                TolmiraSplineMath.CubicBezier(from.Y, first.Y, second.Y, to.Y, share), 0);
        }
    }

    void Start(TolmiraBezierTo flight)
    {
        Draw();
        targetTF.StopAllActions();
        targetTF.LocalPosition = startTF.LocalPosition;
        targetTF.RunAction(flight);
    }

    SceneObject Handle(string picture, float x, float y)
    {
        var handle = Picture(picture, 44).At(x, y).With(new Grip(Draw));
        handle.Get<Image>()!.Catches = true;
        return handle;
    }

    /// <summary>A handle that goes where the finger goes.</summary>
    sealed class Grip(Action moved) : Component, IPointerTarget
    {
        public PointerNews Wants => PointerNews.DragStart | PointerNews.Drag;

        public void On(PointerNews news, Pointer pointer)
        {
            Object.Position = Camera.Main!.ToWorld(pointer.Position, Object.Position.Z);
            moved();
        }
    }
}
