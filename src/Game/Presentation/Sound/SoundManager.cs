namespace Tolmira;

/// <summary>
/// All that is heard. It lives through scene changes: one track of music at a time, faded in and out, and short clips over each
/// other. What was ordered for later stays silent if the player has switched sound or music off by then.
/// </summary>
public partial class SoundManager : Component, IEveryFrame, IAfterFrame
{
    /// <summary>The shortest time between two starts of one clip: many pieces that go off in one frame make one sound.</summary>
    const float MIN_INTERVAL = 0.1f;

    /// <summary>
    /// How much earlier than <see cref="MIN_INTERVAL"/> a clip may start again: coins land at that interval, some of them a frame early, and all are
    /// to be heard.
    /// </summary>
    const float EarlyFrame = 0.02f;

    const float fadeInOutTimeMax = 1;

    static readonly StageLocal<SoundManager?> instance = new();

    /// <summary>Clips that start within this time are heard as one.</summary>
    const float TogetherTime = 0.08f;

    const float NoteAfterNote = 0.065f, LongestRun = 0.6f;

    /// <summary>Small changes of pitch, used in turn, so that a sound that comes again and again is never quite the same.</summary>
    static readonly float[] takes = [1, 0.994f, 1.005f, 0.997f, 1.002f];

    /// <summary>
    /// Clips that are heard all the time. They have only C and G, which <see cref="steps"/> turns into D and A, A and E, G and D: all of them suit
    /// the music.
    /// </summary>
    static readonly string[] melodious = ["Match_Settle", "Powerup_Create", "Home_Step"];
    static readonly float[] steps = [1, 9 / 8f, 27 / 32f, 3 / 4f];

    readonly Dictionary<Clip, double> startTimes = [];
    readonly List<(Clip clip, float volume, double time)> together = [];
    int sounding;                               // how many of the clips in together have begun already
    int step;
    bool fadeInning, fadeOuting;
    float fadeInOutTime;
    string? bgMusicName;
    Routine? orderBgm;
    AudioClipsHolder? sceneBased;

    public required SoundSource bgMusic, sound;
    public required AudioClipsHolder common, home, level;

    public static SoundManager? Instance => instance.Value.Living;

    /// <summary>When each clip sounded last.</summary>
    internal IReadOnlyDictionary<Clip, double> StartTimes => startTimes;

    /// <summary>How many clips have sounded.</summary>
    internal int Starts { get; private set; }

    static bool MusicIsOn => UserConfig.Instance is not { Music: not 0 };
    internal static bool SoundIsOn => UserConfig.Instance is not { Sound: not 0 };

    protected override void WhenCreated()
    {
        if (!instance.Value.Exists)
            instance.Value = this;
        Object.Keep();
    }

    protected override void WhenStarted()
    {
        ModelBinder.BindProp(nameof(ModelPropKey.UserMusic), OnMusicChanged);
        Desktop.Minimised += PlayOn;
    }

    protected override void WhenDestroyed()
    {
        ModelBinder.UnbindProp(nameof(ModelPropKey.UserMusic), OnMusicChanged);
        Desktop.Minimised -= PlayOn;
    }

    /// <summary>Chooses the clips that can be heard in a scene besides the common ones.</summary>
    public void OnSceneSwitched(SceneType type) => sceneBased = type switch
    {
        SceneType.LevelScene => level,
        SceneType.HomeScene => home,
        _ => sceneBased,
    };

    public Clip? GetCatchedAudioClip(string name) => common.TryGetAudioClip(name) ?? sceneBased?.TryGetAudioClip(name);

    public void PlaySound(string name, float delay = 0, float volumeScale = 1) => PlaySound(GetCatchedAudioClip(name), delay, volumeScale);

    public void PlaySound(Clip? clip, float delay, float volumeScale)
    {
        if (clip is null || !SoundIsOn)
            return;
        if (delay > 0)
            Object.RunActions(new TolmiraDelayTime(delay), new TolmiraCallFunc(() => PlaySound(clip, 0, volumeScale)));
        else if (SetStartTime(clip))
            together.Add((clip, volumeScale, Clock.Now));
    }

    /// <summary>
    /// Starts the clips that are due. Those that start together are only as loud as the loudest of them alone, so that ten pieces that land don't
    /// drown a blast.
    /// </summary>
    public void AfterFrame()
    {
        for (; sounding > 0 && together[0].time < Clock.Now - TogetherTime; sounding--)
            together.RemoveAt(0);
        float loudest = 0, all = 0;
        foreach (var (clip, volume, _) in together)
        {
            var power = volume * volume * MathF.Pow(10, clip.Loudness / 10);
            loudest = Math.Max(loudest, power);
            all += power;
        }
        for (; sounding < together.Count; sounding++)
        {
            var (clip, volume, _) = together[sounding];
            var pitch = melodious.Contains(clip.Name) ? steps[step++ % steps.Length] : takes[(Starts + sounding) % takes.Length];
            sound.PlayOnce(clip, volume * MathF.Sqrt(loudest / all), pitch);
        }
    }

    /// <summary>Plays a note after those that are still due, so that notes which come at once make a run, not a chord.</summary>
    void PlayInRun(string[] notes, int note, ref double next)
    {
        var wait = (float)Math.Max(0, next - Clock.Now);
        if (wait > LongestRun)
            return;
        next = Clock.Now + wait + NoteAfterNote;
        PlaySound(notes[Math.Min(note, notes.Length - 1)], wait);
    }

    bool SetStartTime(Clip clip)
    {
        if (Clock.Now - startTimes.GetValueOrDefault(clip) <= MIN_INTERVAL - EarlyFrame)
            return false;
        startTimes[clip] = Clock.Now;
        Starts++;
        return true;
    }

    /// <summary>
    /// Plays a track of music; one that plays already goes on. With the music switched off it is remembered for <see cref="ResumeBGMusic"/>.
    /// </summary>
    /// <param name="overrideMode">Whether to end a sequence of tracks that is still going on.</param>
    /// <param name="follows">Whether the track goes on where another has ended, as one piece of music. All others rise from silence.</param>
    public void PlayBGMusic(string name, bool loop, bool overrideMode, bool follows = false)
    {
        if (overrideMode)
            StopOrderedBgm();
        var starts = name != bgMusicName || !bgMusic.Playing || fadeOuting;
        if (name != bgMusicName)
            bgMusic.Clip = LoadMusicClip(name);
        bgMusicName = name;
        bgMusic.Loops = loop;
        if (!starts || !MusicIsOn)
            return;
        var from = name == CurLevelBgMusic() ? LevelMusicStart : 0;
        if (loop && !follows && bgMusic.Clip is { } track)
            // Begins a second earlier, so that the music has faded in by the time it reaches its place.
            from = (from + track.Length - fadeInOutTimeMax) % track.Length;
        bgMusic.Play(from);
        fadeInOutTime = 0;
        (fadeInning, fadeOuting) = (!follows, false);
        SetBGVol(follows ? 1 : 0);
    }

    /// <summary>Fades out the track that plays. A sequence goes on: its next track is heard, unless the music is switched off.</summary>
    public void StopBGMusic()
    {
        if (fadeOuting || !bgMusic.Playing)
            return;
        fadeOuting = true;
        fadeInOutTime = (1 - GetBGVol()) * fadeInOutTimeMax;        // from the loudness that it has now
    }

    public void ResumeBGMusic()
    {
        if (bgMusicName is not null)
            PlayBGMusic(bgMusicName, bgMusic.Loops, false);
        else if (GameManager.Instance?.CurrSceneType == SceneType.HomeScene)
            PlayHomeBGM();
        else
            PlayLevelStartMelody();
    }

    /// <summary>Plays one track after the other, without a break; the last one loops.</summary>
    public void PlayOrderedBgm(params string[] music)
    {
        StopOrderedBgm();
        orderBgm = StartRoutine(Sequence(music));
    }

    public void StopOrderedBgm()
    {
        orderBgm?.Stop();
        orderBgm = null;
    }

    public static Clip? LoadMusicClip(string namePath) => Assets.Clip("Musics/" + namePath);

    public void SetBGVol(float volume) => bgMusic.Volume = volume;
    public float GetBGVol() => bgMusic.Volume;

    public void EveryFrame() => Fade(Clock.Delta);

    /// <summary>Lets the music go on while the window is minimised and the game stands still.</summary>
    void PlayOn()
    {
        orderBgm?.Advance();
        Fade(Clock.RealDelta);
    }

    void Fade(float seconds)
    {
        if (!fadeInning && !fadeOuting)
            return;
        fadeInOutTime += seconds;
        var share = Math.Min(fadeInOutTime / fadeInOutTimeMax, 1);
        SetBGVol(fadeOuting ? 1 - share : share);
        if (share < 1)
            return;
        if (fadeOuting)
            bgMusic.Stop();
        fadeInning = fadeOuting = false;
    }

    IEnumerator<Wait> Sequence(string[] music)
    {
        foreach (var name in music.SkipLast(1))
        {
            PlayBGMusic(name, false, false, follows: name != music[0]);
            var end = Clock.RealNow + (bgMusic.Clip?.Length ?? 0);
            yield return Wait.Until(() => Clock.RealNow >= end);
        }
        PlayBGMusic(music[^1], true, false, follows: music[^1] != Garden);
    }

    /// <summary>Called when the player has switched the music on or off.</summary>
    void OnMusicChanged(object? value)
    {
        if (value is true)
            ResumeBGMusic();
        else
            StopBGMusic();
    }
}
