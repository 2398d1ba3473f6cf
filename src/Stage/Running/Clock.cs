namespace Tolmira.Stage;

/// <summary>The times of the running frame. They stay as they are until the next one.</summary>
public static class Clock
{
    /// <summary>Game seconds of this frame; <see cref="Now"/> counts them since the start, <see cref="SceneNow"/> since the scene came in.</summary>
    public static float Delta => My.Delta;
    public static float Now => (float)My.Now;
    public static float SceneNow => (float)(My.Now - My.SceneStart);

    /// <summary>Real seconds of this frame, whatever <see cref="Scale"/> says; <see cref="RealNow"/> counts them since the start.</summary>
    public static float RealDelta => My.RealDelta;
    public static float RealNow => (float)My.RealNow;

    /// <summary>How fast the game's time goes, from the next frame on. 0 freezes the game.</summary>
    public static float Scale { get => My.Scale; set => My.Scale = Math.Max(0, value); }
    public static int Frame => My.Frame;
    public static DateTime Local => My.Utc.ToLocalTime();
    public static DateTime Utc => My.Utc;

    static ClockState My => RunningStage.Current.Clock;
}

/// <summary>The clock itself. Sums are kept in double: after a day of play a float would count in hundredths.</summary>
sealed class ClockState(DateTime? date)
{
    /// <summary>How many seconds may still be missing when a wait is over, so that sixty frames of a sixtieth make a second.</summary>
    internal const double Grace = 0.0001;

    internal float Delta, RealDelta, Scale = 1;
    internal double Now, RealNow, SceneStart;
    internal int Frame;

    /// <summary>Whether the calendar is the machine's own, as it is in a window, so that a night in stand-by counts.</summary>
    internal bool FollowsMachine;

    readonly DateTime start = date?.ToUniversalTime() ?? DateTime.UtcNow;
    double startReal;

    internal DateTime Utc { get; private set; } = date?.ToUniversalTime() ?? DateTime.UtcNow;

    /// <summary>Sets the real time that has passed since the process started.</summary>
    internal void CountFrom(double real) => RealNow = startReal = real;

    internal void Advance(float game, float real)
    {
        Frame++;
        Delta = game * Scale;
        RealDelta = real;
        Now += Delta;
        RealNow += real;
        Utc = FollowsMachine ? DateTime.UtcNow : start.AddSeconds(RealNow - startReal);
    }

    internal bool Reached(double time) => Now >= time - Grace;
}
