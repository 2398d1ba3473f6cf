using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.ExceptionServices;

namespace Tolmira.Stage;

/// <summary>
/// The root of everything that runs: it steps all objects, one after the other, in one fixed order. With or without a window
/// the same code runs; <see cref="Run"/> opens one, <see cref="Step"/> takes frames by hand.
/// </summary>
public sealed partial class RunningStage : IDisposable
{
    const float LongestFrame = 0.1f;            // a window that hung for a second must not make the game jump

    [ThreadStatic] static RunningStage? current;
    static int locals;

    internal readonly StageOptions Options;
    internal readonly ClockState Clock;
    internal readonly ChanceState Chance;
    internal readonly LogState Log;
    internal readonly DesktopState Desktop;
    internal readonly StoreState Store;

    internal readonly List<SceneObject> SceneRoots = [], KeptRoots = [];
    internal readonly Nursery Nursery;
    internal readonly Census Census;
    internal readonly FrameCalls Calls;
    internal readonly Routines Routines;
    internal readonly SceneState Scenes;
    internal readonly List<Tween> Tweens = [];

    /// <summary>What is to be destroyed, and when. Serves <see cref="SceneObject.Destroy"/>.</summary>
    internal readonly List<(SceneObject It, double Due)> Doomed = [];
    /// <summary>Components that are just being told of a change of activity. Serves <see cref="SceneObject"/>.</summary>
    internal readonly List<Component> Changing = [];

    readonly ConcurrentQueue<Action> posted = new();
    readonly Roster<IPosed> posed;
    readonly Roster<IFollowing> following;
    readonly Roster<IDrifting> drifting;
    object?[] values = new object?[64];
    long serial;
    Exception? firstFault;
    bool inFrame, disposed;

    public RunningStage(StageOptions options)
    {
        current = this;
        if (options.KeepLog) Desktops.ShareConsole();
        Options = options;
        Clock = new(options.Date);
        Chance = new(options.Seed);
        Log = new(options.KeepLog);
        Desktop = new(this);
        Store = new(this);
        Nursery = new(this, options.Templates);
        Census = new(this);
        Calls = new(this);
        Routines = new(this);
        Scenes = new(this);
        Input = new(Clock);
        Pointers = new(this);
        posed = Census.Of<IPosed>();
        following = Census.Of<IFollowing>();
        drifting = Census.Of<IDrifting>();
        if (options.FirstScene is { } first) Scenes.Load(first, hold: false);
    }

    /// <summary>The stage of this thread.</summary>
    public static RunningStage Current => current ?? throw new InvalidOperationException("No stage runs on this thread. Make a RunningStage first.");
    /// <summary>The stage of this thread, or null where there is none.</summary>
    public static RunningStage? Running => current;

    /// <summary>Runs so many frames of <paramref name="seconds"/> each, without waiting for real time.</summary>
    public void Step(float seconds, int times = 1)
    {
        current = this;
        for (var i = 0; i < times; i++)
        {
            Frame(seconds, seconds);
            if (!Options.Strict || firstFault is not { } fault) continue;
            firstFault = null;
            ExceptionDispatchInfo.Throw(fault);
        }
    }

    /// <summary>Lets a call run at the start of the next frame. Any thread may ask for it.</summary>
    public void Post(Action call) => posted.Enqueue(call);

    /// <summary>Says good-bye through <see cref="Tolmira.Stage.Desktop.Quitting"/>, then destroys every object.</summary>
    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        current = this;
        Desktop.SayGoodbye();
        foreach (var root in SceneRoots.ToArray()) root.Perish();
        foreach (var root in KeptRoots.ToArray()) root.Perish();
        Store.Save(last: true);
        Desktop.ReleaseFolder();
        current = null;
    }

    void Frame(float game, float real)
    {
        ObjectDisposedException.ThrowIf(disposed, this);
        if (inFrame) throw new InvalidOperationException("A frame cannot be stepped from inside a frame.");
        inFrame = true;
        try
        {
            Clock.Advance(game, real);
            RunPosted();
            Scenes.Advance();
            Input.Read();
            Pointers.Serve();

            Calls.Start();
            Calls.EveryFrame();
            Tween.AdvanceAll(this);
            Routines.Advance();

            Pose();
            Calls.AfterFrame();
            for (int i = 0, count = drifting.Settle(); i < count; i++) drifting[i]?.Drift(Clock.Delta);

            DestroyDoomed();
            Store.Save();
        }
        finally { inFrame = false; }
    }

    void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var call); left--)
            try { call(); } catch (Exception fault) { Report(fault); }
    }

    void Pose()
    {
        for (int i = 0, count = posed.Settle(); i < count; i++) posed[i]?.Pose();
        for (int i = 0, count = following.Settle(); i < count; i++) following[i]?.Follow();
    }

    void DestroyDoomed()
    {
        if (Doomed.Count == 0) return;
        var waiting = 0;
        for (var i = 0; i < Doomed.Count; i++)                  // grows while callbacks ask for more
        {
            var (it, due) = Doomed[i];
            if (it.Gone) continue;
            if (Clock.Reached(due)) it.Perish(); else Doomed[waiting++] = (it, due);
        }
        Doomed.RemoveRange(waiting, Doomed.Count - waiting);
    }

    /// <summary>Logs what a callback has thrown, while everything else goes on. For those who run callbacks of their own, too.</summary>
    public void Report(Exception fault, Component? from = null)
    {
        firstFault ??= fault;
        Log.Fault(fault, from);
    }

    /// <summary>Calls every listener, also after one that throws.</summary>
    internal void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); } catch (Exception fault) { Report(fault); }
    }

    internal long NextSerial() => ++serial;

    internal static int NewLocal() => Interlocked.Increment(ref locals) - 1;

    internal ref object? Local(int slot)
    {
        if (slot >= values.Length) Array.Resize(ref values, Math.Max(slot + 1, values.Length * 2));
        return ref values[slot];
    }
}

/// <summary>What a stage is made of. <c>with</c> changes single values, as tests do.</summary>
public sealed record StageOptions
{
    public IReadOnlyDictionary<string, Func<SceneObject[]>> Scenes { get; init; } = new Dictionary<string, Func<SceneObject[]>>();
    /// <summary>
    /// Templates by path, in one table per subsystem or mechanic. A table is only read when those before it don't have what is asked for.
    /// </summary>
    public IEnumerable<IReadOnlyDictionary<string, Func<SceneObject>>> Templates { get; init; } = [];
    /// <summary>Sorting layers, back to front.</summary>
    public IReadOnlyList<string> Layers { get; init; } = ["Default"];
    public string Title { get; init; } = "";
    /// <summary>The picture that desktops show for the window; null leaves the choice to them.</summary>
    public string? Icon { get; init; }
    public string ContentFolder { get; init; } = "content";
    /// <summary>The name of the scene that comes in with the first frame; null stands for an empty one.</summary>
    public string? FirstScene { get; init; }
    /// <summary>
    /// The folder for the player's files. Null: the player's own in <see cref="RunningStage.Run"/>, otherwise a fresh temporary one.
    /// </summary>
    public string? DataFolder { get; init; }
    /// <summary>Makes the checksum of the store's values, so that the store notices when others have changed them. Null: none.</summary>
    public Func<string, string>? Checksum { get; init; }
    /// <summary>The name of the scene that a second start shows while the first game still runs; null only says so on the console.</summary>
    public string? SecondScene { get; init; }
    /// <summary>The size of the game's picture, the same in every window.</summary>
    public Vector2 Picture { get; init; } = new(1920, 1080);
    public int? Seed { get; init; }
    /// <summary>Where the calendar starts. Null: the machine's date.</summary>
    public DateTime? Date { get; init; }
    /// <summary>Whether the sheet of that name is only read when one of its pictures is needed. Null: all sheets are read ahead.</summary>
    public Func<string, bool>? ReadsLater { get; init; }
    /// <summary>How many seconds it takes at least to load a scene that is held back until its release.</summary>
    public float LoadSeconds { get; init; }
    /// <summary>Keeps the whole log on the console, even when <see cref="Log.On"/> is switched off.</summary>
    public bool KeepLog { get; init; }
    /// <summary>Whether a step ends by throwing what a callback threw, as tests want it.</summary>
    public bool Strict { get; init; }
}
