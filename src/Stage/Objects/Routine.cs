namespace Tolmira.Stage;

/// <summary>What a routine waits for. Every wait ends in a later frame.</summary>
public readonly struct Wait
{
    internal readonly float Length;
    internal readonly Func<bool>? Done;

    Wait(float length, Func<bool>? done) => (Length, Done) = (length, done);

    public static Wait Frame => default;
    /// <summary>Waits for game seconds, counted from the running frame, even if the wait before was due a little earlier.</summary>
    public static Wait Seconds(float seconds) => new(seconds, null);
    /// <summary>Waits until the answer is yes; the question is asked once per frame.</summary>
    public static Wait Until(Func<bool> done) => new(0, done);
}

/// <summary>A sequence of steps with waits between them, or a timed call.</summary>
public sealed class Routine
{
    internal readonly Component Owner;
    readonly IEnumerator<Wait>? steps;
    readonly Action? call;              // a timed call: one step
    readonly float interval;
    readonly bool repeats;
    Wait wait;
    double due;
    int waitingSince;
    bool stepping;

    internal Routine(Component owner, IEnumerator<Wait> steps) => (Owner, this.steps) = (owner, steps);

    internal Routine(Component owner, Action call, float interval, bool repeats)
    {
        (Owner, this.call, this.interval, this.repeats) = (owner, call, interval, repeats);
        WaitFor(Wait.Seconds(interval));
    }

    public bool Running { get; private set; } = true;

    /// <summary>Ends the routine; a step that is just running is finished first.</summary>
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        Owner.RoutineCount--;
        if (!stepping) Close();
    }

    RunningStage Stage => Owner.Object.Stage;

    /// <summary>Goes on with the routine if its wait is over. The stage calls it in each frame.</summary>
    public void Advance()
    {
        if (!Running || Stage.Clock.Frame == waitingSince || !Stage.Clock.Reached(due)) return;
        try
        {
            if (wait.Done is { } done && !done()) return;
        }
        catch (Exception fault)
        {
            Fail(fault);
            return;
        }
        Step();
    }

    /// <summary>Runs the routine to its next wait.</summary>
    internal void Step()
    {
        stepping = true;
        try
        {
            if (steps is null)
            {
                if (!repeats) Stop();           // before the call: it may start another only when this one no longer runs
                try { call!(); } catch (Exception fault) { Stage.Report(fault); }
                WaitFor(Wait.Seconds(interval));
            }
            else if (steps.MoveNext()) WaitFor(steps.Current);
            else Stop();
        }
        catch (Exception fault) { Fail(fault); }
        stepping = false;
        if (!Running) Close();
    }

    void WaitFor(Wait next)
    {
        wait = next;
        due = next.Length > 0 ? Stage.Clock.Now + next.Length : double.NegativeInfinity;
        waitingSince = Stage.Clock.Frame;
    }

    void Fail(Exception fault)
    {
        Stop();
        Stage.Report(fault);
    }

    void Close()
    {
        try { steps?.Dispose(); } catch (Exception fault) { Stage.Report(fault); }
    }
}

/// <summary>All routines and timed calls, in the order in which they were started.</summary>
sealed class Routines(RunningStage stage)
{
    readonly List<Routine> all = [];

    internal Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var started = Admit(new(owner, steps));
        if (started.Running) started.Step();
        return started;
    }

    internal Routine Start(Component owner, Action call, float seconds, bool repeats) => Admit(new(owner, call, seconds, repeats));

    internal void StopAll(Component owner)
    {
        for (var i = 0; i < all.Count && owner.RoutineCount > 0; i++)
            if (all[i].Owner == owner) all[i].Stop();
    }

    internal void Advance()
    {
        for (int i = 0, count = all.Count; i < count; i++)
            all[i].Advance();
        var kept = 0;
        for (var i = 0; i < all.Count; i++)
            if (all[i].Running) all[kept++] = all[i];
        all.RemoveRange(kept, all.Count - kept);
    }

    Routine Admit(Routine it)
    {
        it.Owner.RoutineCount++;
        if (it.Owner.Object.ActiveInScene) all.Add(it);
        else
        {
            stage.Log.Write(LogKind.Error, $"{it.Owner.GetType().Name} on \"{it.Owner.Object.Name}\" started a routine while it was inactive.");
            it.Stop();
        }
        return it;
    }
}
