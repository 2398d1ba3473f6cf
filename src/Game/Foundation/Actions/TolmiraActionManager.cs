using Tolmira;

namespace TolmiraKit.Actions;

/// <summary>
/// Steps all running actions once per frame, object by object. Actions call back into the game while they are stepped, and there
/// anything may be run, stopped or destroyed; the frame still steps each remaining state exactly once.
/// </summary>
public class TolmiraActionManager : Singleton<TolmiraActionManager>, IEveryFrame
{
    /// <summary>The runs of one object, in the order in which they were started.</summary>
    public class HashElement(SceneObject target, bool paused)
    {
        public readonly SceneObject Target = target;
        public readonly List<TolmiraActionState?> ActionStates = [];
        public bool Paused = paused;

        internal int ActionIndex;                               // of the state that is being stepped
        internal TolmiraActionState? CurrentActionState;        // the state that is being stepped; null between steps
        internal bool CurrentActionSalvaged;                    // whether the current state was removed during its own step
    }

    readonly Dictionary<SceneObject, HashElement> targets = new(128);
    readonly List<SceneObject> tmpKeysArray = new(128);
    HashElement? currentTarget;             // its runs are being stepped, so it must not be deleted yet

    protected override int CallOrder => CallOrders.Actions;

    /// <summary>Runs actions that belong to no object of the game. Null only while the game closes.</summary>
    public static TolmiraActionState? RunActions(params TolmiraFiniteTimeAction[] actions) => Instance?.Object.RunActions(actions);
    public static void StopAction(TolmiraActionState? state) => Instance?.RemoveAction(state);

    /// <summary>Starts a run. <paramref name="paused"/> counts only for a target without other runs: one that has any keeps its own pause.</summary>
    public TolmiraActionState? AddAction(TolmiraAction action, SceneObject target, bool paused)
    {
        var state = action.StartAction(target);
        if (!targets.TryGetValue(target, out var entry))
            targets[target] = entry = new(target, paused);
        entry.ActionStates.Add(state);
        return state;
    }

    public void RemoveAction(TolmiraActionState? state)
    {
        if (state is not null && state.OriginalTarget.Exists && targets.TryGetValue(state.OriginalTarget, out var entry))
            RemoveActionAtIndex(entry.ActionStates.IndexOf(state), entry);
    }

    public void RemoveAction(int tag, SceneObject target)
    {
        if (targets.TryGetValue(target, out var entry))
            RemoveActionAtIndex(IndexOf(tag, entry), entry);
    }

    /// <summary>Stops the target's first run of this very action, whatever its tag.</summary>
    public void RemoveAction(TolmiraAction? action, SceneObject? target)
    {
        if (action is not null && target.Exists && targets.TryGetValue(target, out var entry))
            RemoveActionAtIndex(entry.ActionStates.FindIndex(state => state?.Action == action), entry);
    }

    public void RemoveAllActionsFromTarget(SceneObject? target)
    {
        if (!target.Exists || !targets.TryGetValue(target, out var entry))
            return;
        entry.CurrentActionSalvaged |= entry.CurrentActionState is not null;
        entry.ActionStates.Clear();
        DeleteIfEmpty(entry);
    }

    public void RemoveAllActions()
    {
        foreach (var target in targets.Keys.ToArray())
            RemoveAllActionsFromTarget(target);
    }

    /// <summary>The run with this tag that was started first; null when there is none.</summary>
    public TolmiraActionState? GetActionState(int tag, SceneObject target) =>
        targets.TryGetValue(target, out var entry) && IndexOf(tag, entry) is >= 0 and var index ? entry.ActionStates[index] : null;

    /// <summary>The action with this tag whose run was started first; null when none has it.</summary>
    public TolmiraAction? GetAction(int tag, SceneObject target) => GetActionState(tag, target)?.Action;

    public int NumberOfRunningActionsInTarget(SceneObject target) => targets.GetValueOrDefault(target)?.ActionStates.Count ?? 0;

    public void PauseTarget(SceneObject target) => SetPaused(target, true);
    public void ResumeTarget(SceneObject target) => SetPaused(target, false);

    /// <summary>Pauses the runs of every object that isn't paused yet, and returns these objects for <see cref="ResumeTargets"/>.</summary>
    public List<SceneObject> PauseAllRunningActions()
    {
        var running = new List<SceneObject>();
        foreach (var entry in targets.Values)
        {
            if (entry.Paused)
                continue;
            entry.Paused = true;
            running.Add(entry.Target);
        }
        return running;
    }

    public void ResumeTargets(List<SceneObject> paused) => paused.ForEach(ResumeTarget);

    public void EveryFrame()
    {
        if (targets.Count == 0)
            return;
        tmpKeysArray.AddRange(targets.Keys);
        foreach (var target in tmpKeysArray)
        {
            if (!targets.TryGetValue(target, out var entry))
                continue;
            currentTarget = entry;
            if (!entry.Paused && target.Exists)
                StepActions(entry, Clock.Delta);
            currentTarget = null;
            if (target.Exists)
                DeleteIfEmpty(entry);
            else
                targets.Remove(target);
        }
        tmpKeysArray.Clear();
    }

    void StepActions(HashElement entry, float dt)
    {
        // The count is read anew every time: an action that begins on an object while its others are stepped takes its first step at once.
        for (entry.ActionIndex = 0; entry.ActionIndex < entry.ActionStates.Count; entry.ActionIndex++)
        {
            if (entry.ActionStates[entry.ActionIndex] is not { } state)
                continue;
            entry.CurrentActionState = state;
            entry.CurrentActionSalvaged = false;
            var ended = Step(state, dt);
            entry.CurrentActionState = null;
            if (ended && !entry.CurrentActionSalvaged)
                RemoveActionAtIndex(entry.ActionIndex, entry);
        }
    }

    /// <summary>Steps a run, and answers whether it is over. A fault ends the run that it happened in, and nothing else.</summary>
    bool Step(TolmiraActionState state, float dt)
    {
        try
        {
            state.Step(dt);
            if (currentTarget!.CurrentActionSalvaged || !state.IsDone)
                return false;
            state.Stop();
        }
        catch (Exception fault)
        {
            RunningStage.Current.Report(fault);
        }
        return true;
    }

    void RemoveActionAtIndex(int index, HashElement entry)
    {
        if (index < 0)
            return;
        entry.CurrentActionSalvaged |= entry.ActionStates[index] == entry.CurrentActionState;
        entry.ActionStates.RemoveAt(index);
        if (entry.ActionIndex >= index)
            entry.ActionIndex--;            // the next state has moved up, and must not be skipped
        DeleteIfEmpty(entry);
    }

    void DeleteIfEmpty(HashElement entry)
    {
        if (entry != currentTarget && entry.ActionStates.Count == 0)
            targets.Remove(entry.Target);
    }

    void SetPaused(SceneObject target, bool paused)
    {
        if (targets.TryGetValue(target, out var entry))
            entry.Paused = paused;
    }

    static int IndexOf(int tag, HashElement entry)
    {
        for (var i = 0; i < entry.ActionStates.Count; i++)
            if (entry.ActionStates[i]?.Action.Tag == tag)
                return i;
        return -1;
    }
}
