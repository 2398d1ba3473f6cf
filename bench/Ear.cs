/*
 * Mixes the voices of a running stage into two recordings, music and effects, instead of playing
 * them. The constructor hooks into the stage's Listener, which collects voices, and each Step runs
 * a frame and then adds what these voices sound like in it. The field now is the common position
 * in both recordings. The caller steps until IsFull and then reads Music, Effects and Starts.
 */
using Raylib_cs;
using Sound = Tolmira.Bake.Sound;

namespace Tolmira.Bench;

/// <summary>Hears what the sound device would play, music and everything else apart, and remembers which clip began when.</summary>
sealed class Ear
{
    /// <param name="At">The sample of the recording at which the clip begins.</param>
    /// <param name="Samples">Left and right in turn.</param>
    public readonly record struct Start(Clip Clip, int At, float Volume, float[] Samples);

    /// <summary>
    /// At is the next position in the clip, in samples of one channel.
    /// </summary>
    sealed class Heard(Voice voice) { public readonly Voice Voice = voice; public int At = (int)(voice.From * Sound.Rate); }

    /// <summary>
    /// Shared by all instances. The arrays are also handed out in Starts, so nobody may write to
    /// them.
    /// </summary>
    static readonly Dictionary<(string Clip, float Pitch), float[]> clips = [];

    readonly RunningStage stage;
    readonly List<Heard> voices = [];
    int now;

    public Sound Music { get; }
    public Sound Effects { get; }
    public List<Start> Starts { get; } = [];

    public Ear(RunningStage stage, float longest)
    {
        this.stage = stage;
        (Music, Effects) = (new(longest), new(longest));
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        // A voice reported during a step gets that frame's first sample as its start, because now
        // moves on only at the end of Step.
        stage.Listener = voice =>
        {
            voices.Add(new(voice));
            if (!IsMusic(voice)) Starts.Add(new(voice.Clip, now, voice.Volume, Samples(voice)));
        };
    }

    public float Seconds => (float)now / Sound.Rate;
    /// <summary>
    /// True from one second before the end: Step doesn't check the bounds, so this second is the
    /// room for the last frame.
    /// </summary>
    public bool IsFull => now >= Music.Left.Length - Sound.Rate;

    /// <summary>Runs one frame of the game and records what is heard in it.</summary>
    public void Step(float seconds)
    {
        // Comes first, so that voices beginning in this frame are heard in it and those over by
        // now are dropped.
        stage.Step(seconds);
        var length = (int)(seconds * Sound.Rate);
        voices.RemoveAll(static heard => heard.Voice.Over);
        foreach (var heard in voices)
        {
            var samples = Samples(heard.Voice);
            var into = IsMusic(heard.Voice) ? Music : Effects;
            var volume = heard.Voice.Volume;
            var from = heard.At;
            for (var i = 0; i < length; i++)
            {
                // Left and right alternate, so positions are doubled. A loop wraps round: with 500
                // pairs, position 510 gives index 20. Other clips stop at their end.
                var at = (from + i) * 2 % samples.Length;
                if (!heard.Voice.Loops && (from + i) * 2 >= samples.Length) break;
                // Added, not assigned, since several voices may sound at once.
                into.Left[now + i] += volume * samples[at];
                into.Right[now + i] += volume * samples[at + 1];
            }
            heard.At = from + length;
        }
        now += length;
    }

    static unsafe float[] Samples(Voice voice)
    {
        if (clips.TryGetValue((voice.Clip.Name, voice.Pitch), out var known)) return known;
        var wave = Raylib.LoadWave(voice.Clip.File);
        var samples = Raylib.LoadWaveSamples(wave);
        // Nothing is converted, so the file must be stereo and at Sound.Rate. The length is
        // rounded to whole samples.
        var all = new Span<float>(samples, (int)(voice.Clip.Length * Sound.Rate + 0.5f) * 2);
        // Both ways copy the samples, which must happen before Raylib frees them.
        var copy = voice.Pitch == 1 ? all.ToArray() : AtPitch(all, voice.Pitch);
        Raylib.UnloadWaveSamples(samples);
        Raylib.UnloadWave(wave);
        return clips[(voice.Clip.Name, voice.Pitch)] = copy;
    }

    static float[] AtPitch(ReadOnlySpan<float> samples, float pitch)
    {
        // One pair fewer than there is, as each result also reads the next pair. With 9 pairs and
        // pitch 1.5 it makes 5; result 7 lies at 4.5 and is halfway between samples 9 and 11.
        var result = new float[(int)((samples.Length / 2 - 1) / pitch) * 2];
        for (var i = 0; i < result.Length; i++)
        {
            var at = i / 2 * pitch;
            var before = (int)at * 2 + i % 2;
            result[i] = float.Lerp(samples[before], samples[before + 2], at % 1);
        }
        return result;
    }

    static bool IsMusic(Voice voice) => voice.Clip.Name.StartsWith("Musics/", StringComparison.Ordinal);
}
