namespace Tolmira.Stage;

/// <summary>One playing of a motion. Tracks with a higher index apply over lower ones.</summary>
public sealed class Track
{
    readonly Figure figure;
    readonly PlayableMotion motion;
    float time;
    float fadeSeconds;                              // from full strength to none; 0 while it doesn't fade

    internal Track(Figure figure, PlayableMotion motion, bool loops, int index, float? delay = null)
    {
        this.figure = figure;
        this.motion = motion;
        Loops = loops;
        Index = index;
        Delay = delay;
        BornIn = Clock.Frame;
    }

    public int Index { get; }
    public string Name => motion.Motion.Name;
    public float Length => motion.Motion.Length;
    public bool Loops { get; }
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the motion began, or since its round began if it loops.</summary>
    public float Time
    {
        get => time;
        set
        {
            value = Loops && Length > 0 ? value - MathF.Floor(value / Length) * Length : Math.Clamp(value, 0, Length);
            if (value == time) return;
            time = value;
            Ended = false;
            figure.Moved();
        }
    }

    /// <summary>How much of the motion is seen: 1 for all of it, less while it fades out.</summary>
    internal float Strength { get; private set; } = 1;

    internal PlayableMotion Motion => motion;
    internal bool Ended { get; set; }
    internal float? Delay { get; set; }             // seconds until a queued motion cuts in; null for one that waits for its turn
    internal int BornIn { get; private set; }       // the frame that it was started in, in which it doesn't move on yet

    internal void Begin()
    {
        BornIn = -1;
        figure.Moved();
    }

    internal void FadeOut(float seconds) => fadeSeconds = seconds;

    internal void Fade(float seconds)
    {
        if (fadeSeconds == 0) return;
        Strength = Math.Max(0, Strength - seconds / fadeSeconds);
        figure.Moved();
    }
}

/// <summary>What plays on one track index, and what waits for its turn there.</summary>
sealed class TrackLine
{
    const float Tiny = 0.0001f;                     // sums of frame times miss a length by about that

    readonly List<Track> waiting = [];

    public Track? Current { get; private set; }

    public void Play(Track track)
    {
        waiting.Clear();
        Current = track;
    }

    public void Queue(Track track)
    {
        if (track.Delay == null && waiting.Count == 0 && Current is null or { Ended: true }) Current = track;
        else waiting.Add(track);
    }

    public void FadeOut(float seconds)
    {
        waiting.Clear();
        Current?.FadeOut(seconds);
    }

    public void Clear()
    {
        waiting.Clear();
        Current = null;
    }

    /// <summary>Moves on by so many seconds; what was started in <paramref name="frame"/> still stands.</summary>
    public void Advance(float seconds, int frame, Action<Track> completed)
    {
        Current?.Fade(seconds);
        CutIn(ref seconds, frame);
        while (Current is { Ended: false } track && track.BornIn != frame && seconds * track.Speed != 0)
        {
            var wanted = track.Time + seconds * track.Speed;
            if (wanted < track.Length - Tiny || track.Loops && !NextIsReady)
            {
                track.Time = wanted;
                return;
            }
            seconds = Math.Max(0, (wanted - track.Length) / track.Speed);
            if (!track.Loops)
            {
                track.Time = track.Length;
                track.Ended = true;
                completed(track);
                if (Current != track) return;       // the listener has chosen what follows
            }
            if (!NextIsReady) return;
            Start(0);
        }
    }

    bool NextIsReady => waiting.Count > 0 && waiting[0].Delay == null;

    // A queued motion with a delay counts from its call, whatever still plays or waits before it.
    void CutIn(ref float seconds, int frame)
    {
        var due = -1;
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i] is not { Delay: { } left } track || track.BornIn == frame) continue;
            track.Delay = left - seconds;
            if (track.Delay <= Tiny) due = i;
        }
        if (due < 0) return;
        seconds = Math.Max(0, -waiting[due].Delay!.Value);
        Start(due);
    }

    void Start(int index)
    {
        Current = waiting[index];
        Current.Begin();
        waiting.RemoveRange(0, index + 1);
    }
}
