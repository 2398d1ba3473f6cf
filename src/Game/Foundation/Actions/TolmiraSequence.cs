namespace TolmiraKit.Actions;

/// <summary>One action after the other. Always a pair: of three, the first two are a sequence of their own.</summary>
public class TolmiraSequence : TolmiraFiniteTimeAction
{
    public TolmiraFiniteTimeAction[] Actions { get; }

    public TolmiraSequence(TolmiraFiniteTimeAction first, TolmiraFiniteTimeAction second) : base(first.Duration + second.Duration) => Actions = [first, second];

    public TolmiraSequence(params TolmiraFiniteTimeAction[] actions)
        : this(AllButLast(actions), actions.Length > 1 ? actions[^1] : new TolmiraExtraAction()) { }

    public override TolmiraSequenceState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraSequence(Actions[1].Reverse(), Actions[0].Reverse());

    static TolmiraFiniteTimeAction AllButLast(TolmiraFiniteTimeAction[] actions)
    {
        var joined = actions[0];
        for (var i = 1; i < actions.Length - 1; i++)
            joined = new TolmiraSequence(joined, actions[i]);
        return joined;
    }
}

/// <summary>The run of a sequence: each part begins when its turn comes, from wherever the part before it has left the object.</summary>
public class TolmiraSequenceState(TolmiraSequence action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeAction[] actionSequences = action.Actions;
    readonly TolmiraFiniteTimeActionState?[] actionStates = new TolmiraFiniteTimeActionState?[2];
    readonly float split = action.Actions[0].Duration / action.Duration;       // where the second part begins
    int last = -1;                                                             // the part that was updated last

    bool IsInEndlessPart => last >= 0 && actionSequences[last] is TolmiraRepeatForever;

    public override bool IsDone => !IsInEndlessPart && base.IsDone;

    /// <summary>The run of one of the two parts; null until it has begun, and for any other index.</summary>
    internal TolmiraFiniteTimeActionState? ActionStates(int index) => index is 0 or 1 ? actionStates[index] : null;

    public override void Stop()
    {
        if (last >= 0)
            actionStates[last]!.Stop();
    }

    /// <summary>Steps the sequence, or only its current part while that is an endless one.</summary>
    public override void Step(float dt)
    {
        if (IsInEndlessPart)
            actionStates[last]!.Step(dt);
        else
            base.Step(dt);
    }

    public override void Update(float time)
    {
        var part = time < split ? 0 : 1;
        var partTime = part == 0 ? time / split : split == 1 ? 1 : (time - split) / (1 - split);
        if (part == 1 && last < 1)
            Finish(last == 0 ? actionStates[0]! : Start(0), 1);
        else if (part == 0 && last == 1)
            Finish(actionStates[1]!, 0);

        if (part == last && actionStates[part]!.IsDone)
            return;
        var state = part == last ? actionStates[part]! : Start(part);
        state.Update(partTime);
        last = part;
    }

    TolmiraFiniteTimeActionState Start(int part) => actionStates[part] = actionSequences[part].StartAction(OriginalTarget);

    static void Finish(TolmiraFiniteTimeActionState state, float time)
    {
        state.Update(time);
        state.Stop();
    }
}
