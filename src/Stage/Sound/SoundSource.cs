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

    /// <summary>Another one silences what plays.</summary>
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
    /// <summary>Acts on everything that this source plays; may exceed 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Whether <see cref="Clip"/> plays.</summary>
    public bool Playing => main is { Over: false };

    /// <summary>From the beginning, or from so many seconds behind it; a clip that loops comes round to its beginning later.</summary>
    public void Play(float from = 0)
    {
        main?.Silence();
        main = clip == null ? null : Start(new(this, clip, 1, mayLoop: true, from));
    }

    public void Stop()
    {
        main?.Silence();
        foreach (var voice in over) voice.Silence();
        over.Clear();
    }

    /// <summary>Over everything else that it plays. With a pitch of 2 it is an octave higher, and over in half the time.</summary>
    public void PlayOnce(Clip clip, float volume = 1, float pitch = 1)
    {
        over.RemoveAll(static voice => voice.Over);
        if (Start(new(this, clip, volume, mayLoop: false) { Pitch = pitch }) is { } started) over.Add(started);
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
sealed class Voice(SoundSource source, Clip clip, float share, bool mayLoop, float from = 0)
{
    // Whatever speed the game runs at, sound takes its own time.
    readonly double end = RunningStage.Current.Clock.RealNow + clip.Length - from;
    bool silenced;

    public Clip Clip => clip;
    public float From => from;
    public float Pitch { get; init; } = 1;
    public float Volume => source.Volume * share;
    public bool Loops => mayLoop && source.Loops;
    public bool Over => silenced || !Loops && RunningStage.Current.Clock.RealNow >= end - ClockState.Grace;

    public void Silence() => silenced = true;
}
