using System.Numerics;

namespace Tolmira;

/// <summary>A reward's icon whose copy first jumps out of its box, lets itself be looked at, and then flies.</summary>
public class FlyPropJumpOut : FlyProp, IEveryFrame
{
    enum State { None, JumpOut, StillBeforeFly, Flying }

    public required SceneObject jumpOutTarget;
    public Vector3 jumpOutTargetScale = Vector3.One;
    public float jumpOutTime = 0.6f, stillTimeBeforeFly = 1;
    public Curve _jumpCurve = Curve.Line((0, 0), (1, 1)), _scaleCurve = Curve.Line((0, 0), (1, 1));

    Action? _flyItemGenerateOver, _flyOver;
    Vector3 posBeforeJump;
    State _state;
    float stateTime;

    public override void Fly(Action? flyItemGenerateOver, Action? flyOver)
    {
        (_flyItemGenerateOver, _flyOver) = (flyItemGenerateOver, flyOver);
        Fly();
    }

    /// <summary>Lets a copy of the icon jump out and fly; the callbacks go along with it, and the icon stays.</summary>
    public override void Fly()
    {
        var flier = FlyPropsManager.Current.TakeCopy(this);
        if (flier.Get<FlyPropJumpOut>() is not { } jumper)
            return;
        (jumper._flyItemGenerateOver, jumper._flyOver) = (_flyItemGenerateOver, _flyOver);
        _flyItemGenerateOver = _flyOver = null;
        jumper.posBeforeJump = flier.Parent!.LocalPosition;
        jumper.SetState(State.JumpOut);
    }

    public void EveryFrame()
    {
        if (_state is State.None or State.Flying)
            return;
        stateTime += Clock.Delta;
        if (_state == State.JumpOut)
            Jump(Math.Min(stateTime / jumpOutTime, 1));
        else if (stateTime > stillTimeBeforeFly)
        {
            SetState(State.Flying);
            base.Fly(_flyItemGenerateOver, _flyOver);
        }
    }

    void Jump(float share)
    {
        var holder = Object.Parent!;
        var aim = FlyPropsManager.Current.Object.ToLocal(jumpOutTarget.Position);
        holder.LocalPosition = posBeforeJump + _jumpCurve.At(share) * (aim - posBeforeJump);
        holder.LocalScale = Vector3.One + _scaleCurve.At(share) * (jumpOutTargetScale - Vector3.One);
        if (share >= 1)
            SetState(State.StillBeforeFly);
    }

    void SetState(State state) => (_state, stateTime) = (state, 0);
}
