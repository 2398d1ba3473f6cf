namespace Tolmira.Stage;

/// <summary>A piece of sound.</summary>
public sealed class Clip
{
    internal Clip(BakedClip baked, string file) => (Name, Length, Loudness, File) = (baked.Path, baked.Seconds, baked.Loudness, file);

    public string Name { get; }
    public float Length { get; }
    /// <summary>Decibels above or below an ordinary clip, as its recipe wants it.</summary>
    public float Loudness { get; }
    internal string File { get; }
}

/// <summary>
/// Plays while its object is active. Without a sound device all is silent, but everything takes its time all the same.
/// </summary>
public sealed class SoundSource : Component
{
    readonly List<Voice> over = [];             // what PlayOnce started
    Voice? main;
    Clip? clip;

    /// <summary>The clip that <see cref="Play"/> plays; setting another one silences it.</summary>
    public Clip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            clip = value;
            main?.Silence();
        }
    }

    public bool Loops { get; set; }
    /// <summary>How loud everything is that this source plays; may exceed 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Whether <see cref="Clip"/> plays.</summary>
    public bool Playing => main is { Leaves: false, Over: false };

    /// <summary>Plays the clip from its beginning, or from so many seconds later. One that loops still goes back to its beginning.</summary>
    public void Play(float from = 0)
    {
        main?.Silence();
        main = clip == null ? null : Start(new(this, clip, 1, mayLoop: true, from, pitch: 1));
    }

    public void Stop()
    {
        main?.Silence();
        foreach (var voice in over) voice.Silence();
        over.Clear();
    }

    /// <summary>
    /// Plays a clip over everything else that this source plays. With a pitch of 2 it is an octave higher, and over in half the time. Only
    /// clips of up to 8 seconds can be given a pitch.
    /// </summary>
    public void PlayOnce(Clip clip, float volume = 1, float pitch = 1)
    {
        over.RemoveAll(static voice => voice.Over);
        if (Start(new(this, clip, volume, mayLoop: false, from: 0, pitch)) is { } started) over.Add(started);
    }

    internal override void WhenHidden() => Stop();

    Voice? Start(Voice voice)
    {
        if (Object is not { ActiveInScene: true }) return null;
        Object.Stage.Speaker?.Start(voice);
        Object.Stage.Listener?.Invoke(voice);
        return voice;
    }
}

/// <summary>One sounding of a clip.</summary>
sealed class Voice(SoundSource source, Clip clip, float share, bool mayLoop, float from, float pitch)
{
    const double LeavingSeconds = 8 / 60.0;     // cut off at once, a tone would click

    // Whatever speed the game runs at, sound takes its own time.
    double end = Now + (clip.Length - from) / pitch;
    float lastVolume;

    public Clip Clip => clip;
    public float From => from;
    public float Pitch => pitch;
    public float Volume => Leaves ? lastVolume * (float)Math.Clamp((end - Now) / LeavingSeconds, 0, 1) : source.Volume * share;
    public bool Loops => mayLoop && source.Loops;
    public bool Over => (Leaves || !Loops) && Now >= end - ClockState.Grace;
    /// <summary>Whether the voice has been silenced and is still heard for a moment.</summary>
    public bool Leaves { get; private set; }

    static double Now => RunningStage.Current.Clock.RealNow;

    public void Silence()
    {
        if (Leaves || Over) return;
        lastVolume = Volume;
        end = Loops ? Now + LeavingSeconds : Math.Min(end, Now + LeavingSeconds);
        Leaves = true;
    }
}
