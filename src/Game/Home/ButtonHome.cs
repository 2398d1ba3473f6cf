using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The mark of a button with news: a moment after it was switched on it pops in, and breathes from then on. The button's sign hops
/// for a while.
/// </summary>
public class ButtonHome : Component, IEveryFrame
{
    enum State { WaitingBeforeInAnimation, In, Still }

    const string CAUSION_ANIM_IN = "in", CAUSION_ANIM_STILL = "still", Mark = "mark";
    const uint Hops = 3;
    const float WaitBeforeIn = 0.25f, UnitPixels = 100, Size = 0.9f;

    static readonly FigureData data = new([new(Mark)], [new(Mark, Mark, Mark)], [new Skin("default").Put(Mark, Mark, "ui/caution", scale: Size)],
    [
        new Motion(CAUSION_ANIM_IN, 0.5f)
            .Scale(Mark, Pops(), Pops())
            .Turn(Mark, Motions.Smooth((0, -30), (0.2f, 14), (0.36f, -6), (0.5f, 0))),
        new Motion(CAUSION_ANIM_STILL, 2).Scale(Mark, Motions.Smooth((0, 1), (1, 1.1f), (2, 1)), Motions.Smooth((0, 1), (1, 1.1f), (2, 1))),
    ]);

    static Curve Pops() => Motions.Smooth((0, 0), (0.16f, 1.4f), (0.3f, 0.88f), (0.42f, 1.05f), (0.5f, 1));

    readonly Figure caution = new() { Data = data };
    State state;
    float waitBeforeInTime, inAnimationTime;

    public static SceneObject Layout()
    {
        var mark = new ButtonHome();
        return Box("Caution", 0, 0, new SceneObject("Mark") { mark.caution }).With(mark);
    }

    protected override void WhenEnabled()
    {
        caution.Object.LocalScale = Vector3.Zero;
        (state, waitBeforeInTime) = (State.WaitingBeforeInAnimation, WaitBeforeIn);
        if (Object.Parent?.Get<PictureButton>()?.face.Child(0) is not { } sign)
            return;
        sign.StopAllActions();
        sign.LocalScale = Vector3.One;
        sign.Repeat(Hops, EffectUtil.CreateNoticeAction(sign).InnerAction);
    }

    public void EveryFrame()
    {
        if (state == State.WaitingBeforeInAnimation && (waitBeforeInTime -= Clock.Delta) < 0)
        {
            caution.Object.LocalScale = new(UnitPixels, UnitPixels, 1);
            inAnimationTime = caution.Play(CAUSION_ANIM_IN)!.Length;
            state = State.In;
        }
        else if (state == State.In && (inAnimationTime -= Clock.Delta) < 0)
        {
            caution.Play(CAUSION_ANIM_STILL, loops: true);
            state = State.Still;
        }
    }
}
