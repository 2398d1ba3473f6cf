namespace Tolmira.Stage;

/// <summary>
/// A part of an object that gives it something to do or to show. All callbacks may be left out. <see cref="Object"/> is there from
/// <see cref="WhenCreated"/> on, not in the constructor.
/// </summary>
public abstract class Component : Mortal
{
    bool enabled = true;
    bool on;                            // enabled on an active object, and told so
    bool started;

    public SceneObject Object { get; internal set; } = null!;

    /// <summary>
    /// Whether the component takes part in the frame. A disabled <see cref="Drawable"/> is still seen: its switch is <see cref="Drawable.Visible"/>.
    /// </summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object is null) return;
            if (value) TurnOn(); else TurnOff();
        }
    }

    /// <summary>The component's turn in a frame: lower ones are called earlier, equal ones in the order in which they were created.</summary>
    protected internal virtual int CallOrder => 0;

    /// <summary>Called once, when the object is active for the first time.</summary>
    protected internal virtual void WhenCreated() { }
    protected internal virtual void WhenEnabled() { }
    /// <summary>Called once, before the first update.</summary>
    protected internal virtual void WhenStarted() { }
    protected internal virtual void WhenDisabled() { }
    protected internal virtual void WhenDestroyed() { }

    /// <summary>Starts a routine and runs it to its first wait at once. It ends when this component's object becomes inactive.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Object.Stage.Routines.Start(this, steps);
    /// <summary>Stops all routines of this component, timed calls included.</summary>
    public void StopRoutines() => Object.Stage.Routines.StopAll(this);
    public Routine CallAfter(float seconds, Action call) => Object.Stage.Routines.Start(this, call, seconds, repeats: false);
    /// <summary>Makes a call again and again; the first one comes after one interval.</summary>
    public Routine CallEvery(float seconds, Action call) => Object.Stage.Routines.Start(this, call, seconds, repeats: true);

    internal bool IsOn => on;
    internal long Serial;               // the order of creation
    internal long CallKey { get; private set; }
    internal bool Created { get; private set; }
    internal int RoutineCount;

    /// <summary>Called when the component has been tied to an object, awake or not. Only for the stage's own components.</summary>
    internal virtual void Joined() { }
    /// <summary>Called when the object has become active, whether the component is enabled or not. Only for the stage's own components.</summary>
    internal virtual void WhenShown() { }
    internal virtual void WhenHidden() { }
    /// <summary>Called right before <see cref="WhenEnabled"/>, which belongs to the game. Only for the stage's own components.</summary>
    internal virtual void TurnedOn() { }

    internal void Appear()
    {
        Object.Stage.Census.Add(this);
        WhenShown();
    }

    internal void Vanish()
    {
        Object.Stage.Census.Remove(this);
        if (RoutineCount > 0) StopRoutines();
        WhenHidden();
    }

    internal void Create()
    {
        if (Created || Gone || !Object.ActiveInScene) return;
        Created = true;
        CallKey = ((long)CallOrder << 40) + Serial;
        try { WhenCreated(); } catch (Exception fault) { Object.Stage.Report(fault); }
    }

    internal void TurnOn()
    {
        if (on || !enabled || !Created || Gone || !Object.ActiveInScene) return;
        on = true;
        if (started) Object.Stage.Calls.Join(this); else Object.Stage.Calls.OweStart(this);
        try
        {
            TurnedOn();
            WhenEnabled();
        }
        catch (Exception fault) { Object.Stage.Report(fault); }
    }

    internal void TurnOff()
    {
        if (!on || (enabled && Object.ActiveInScene)) return;
        on = false;
        if (started) Object.Stage.Calls.Leave(this); else Object.Stage.Calls.DropStart(this);
        try { WhenDisabled(); } catch (Exception fault) { Object.Stage.Report(fault); }
    }

    internal void Begin()
    {
        started = true;
        Object.Stage.Calls.Join(this);
        try { WhenStarted(); } catch (Exception fault) { Object.Stage.Report(fault); }
    }

    internal void End()
    {
        if (!Created || Gone) return;
        try { WhenDestroyed(); } catch (Exception fault) { Object.Stage.Report(fault); }
    }
}

/// <summary>A component that is called once per frame. Only for those who need it: the rest costs nothing.</summary>
public interface IEveryFrame { void EveryFrame(); }

/// <summary>A component that is called once per frame, when all updates are done and figures are posed.</summary>
public interface IAfterFrame { void AfterFrame(); }
