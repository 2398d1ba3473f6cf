namespace TolmiraKit.Actions;

/// <summary>Runs an action a number of times; each time begins from wherever the last one has left the object.</summary>
public class TolmiraRepeat : TolmiraFiniteTimeAction
{
    public bool ActionInstant { get; }
    public uint Times { get; }                                  // one less than asked for when the action is an instant one
    public TolmiraFiniteTimeAction InnerAction { get; }

    public TolmiraRepeat(TolmiraFiniteTimeAction action, uint times) : base(action.Duration * times)
    {
        InnerAction = action;
        ActionInstant = action is TolmiraActionInstant;
        Times = ActionInstant ? times - 1 : times;
    }

    internal uint Runs => ActionInstant ? Times + 1 : Times;

    public override TolmiraRepeatState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraRepeat(InnerAction.Reverse(), Runs);
}

/// <summary>
/// The run of a repeated action. It counts whole rounds instead of measuring them: rounded times would lose the last one or begin one too many.
/// </summary>
public class TolmiraRepeatState(TolmiraRepeat action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeAction innerAction = action.InnerAction;
    readonly uint runs = action.Runs;
    TolmiraFiniteTimeActionState? innerActionState = action.Runs > 0 ? action.InnerAction.StartAction(target) : null;

    /// <summary>Runs that have come to their end.</summary>
    public uint Total { get; private set; }

    public override bool IsDone => Total == runs;

    public override void Update(float time)
    {
        var progress = time * runs;
        var ended = time >= 1 ? runs : Math.Min((uint)progress, runs);
        while (Total < ended)
        {
            innerActionState!.Update(1);
            innerActionState.Stop();
            if (++Total < runs)
                innerActionState = innerAction.StartAction(OriginalTarget);
        }
        if (Total < runs)
            innerActionState!.Update(progress - Total);
    }

    public override void Stop()
    {
        innerActionState?.Stop();
        base.Stop();
    }
}

/// <summary>Repeats an action until it is stopped.</summary>
public class TolmiraRepeatForever : TolmiraFiniteTimeAction
{
    public TolmiraFiniteTimeAction InnerAction { get; }

    public TolmiraRepeatForever(TolmiraFiniteTimeAction action) => InnerAction = action;
    public TolmiraRepeatForever(params TolmiraFiniteTimeAction[] actions) : this(new TolmiraSequence(actions)) { }

    public override TolmiraRepeatForeverState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraRepeatForever(InnerAction.Reverse());
}

public class TolmiraRepeatForeverState(TolmiraRepeatForever action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeAction innerAction = action.InnerAction;
    TolmiraFiniteTimeActionState innerActionState = action.InnerAction.StartAction(target);

    public override bool IsDone => false;

    public override void Step(float dt)
    {
        innerActionState.Step(dt);
        if (!innerActionState.IsDone)
            return;
        // What the frame had left goes into the next round, so that a loop keeps its beat at any frame rate.
        var overshoot = innerActionState.Elapsed - innerActionState.Duration;
        innerActionState = innerAction.StartAction(OriginalTarget);
        innerActionState.Step(0);
        innerActionState.Step(overshoot);
    }
}
