namespace TolmiraKit.Actions;

/// <summary>Two actions at the same time. The shorter one is followed by a delay, so that both span the whole.</summary>
public class TolmiraSpawn : TolmiraFiniteTimeAction
{
    public TolmiraFiniteTimeAction ActionOne { get; }
    public TolmiraFiniteTimeAction ActionTwo { get; }

    public TolmiraSpawn(TolmiraFiniteTimeAction first, TolmiraFiniteTimeAction second) : base(Math.Max(first.Duration, second.Duration))
    {
        ActionOne = TolmiraParallel.Prolong(first, Duration);
        ActionTwo = TolmiraParallel.Prolong(second, Duration);
    }

    public TolmiraSpawn(params TolmiraFiniteTimeAction[] actions) : this(AllButLast(actions), actions.Length > 1 ? actions[^1] : new TolmiraExtraAction()) { }

    public override TolmiraSpawnState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraSpawn(ActionOne.Reverse(), ActionTwo.Reverse());

    static TolmiraFiniteTimeAction AllButLast(TolmiraFiniteTimeAction[] actions)
    {
        var joined = actions[0];
        for (var i = 1; i < actions.Length - 1; i++)
            joined = new TolmiraSpawn(joined, actions[i]);
        return joined;
    }
}

public class TolmiraSpawnState(TolmiraSpawn action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeActionState actionStateOne = action.ActionOne.StartAction(target);
    readonly TolmiraFiniteTimeActionState actionStateTwo = action.ActionTwo.StartAction(target);

    public override void Update(float time)
    {
        actionStateOne.Update(time);
        actionStateTwo.Update(time);
    }

    public override void Stop()
    {
        actionStateOne.Stop();
        actionStateTwo.Stop();
        base.Stop();
    }
}

/// <summary>Any number of actions at the same time.</summary>
public class TolmiraParallel : TolmiraFiniteTimeAction
{
    public TolmiraFiniteTimeAction[] Actions { get; }

    /// <summary>Keeps the given array, and replaces the shorter actions in it by prolonged ones.</summary>
    public TolmiraParallel(params TolmiraFiniteTimeAction[] actions) : base(actions.Max(action => action.Duration))
    {
        Actions = actions;
        for (var i = 0; i < actions.Length; i++)
            actions[i] = Prolong(actions[i], Duration);
    }

    public override TolmiraParallelState StartAction(SceneObject target) => new(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraParallel([.. Actions.Select(action => action.Reverse())]);

    internal static TolmiraFiniteTimeAction Prolong(TolmiraFiniteTimeAction action, float duration) =>
        action.Duration < duration ? new TolmiraSequence(action, new TolmiraDelayTime(duration - action.Duration)) : action;
}

public class TolmiraParallelState(TolmiraParallel action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly TolmiraFiniteTimeActionState[] actionStates = Array.ConvertAll(action.Actions, part => part.StartAction(target));

    public override void Update(float time)
    {
        foreach (var state in actionStates)
            state.Update(time);
    }

    public override void Stop()
    {
        foreach (var state in actionStates)
            state.Stop();
        base.Stop();
    }
}
