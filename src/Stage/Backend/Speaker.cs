using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>Makes voices heard, once the sound device is open; without one it says so once and stays silent.</summary>
sealed unsafe class Speaker : IDisposable
{
    const float LongClip = 8;                       // seconds: longer ones are unpacked while they are heard, as are those that loop
    const int StreamedFrames = 49152;               // a second and a half, twice: some desktops let a covered window draw but once a second
    const int LongestClosing = 1000;                // milliseconds

    sealed class Channel(Voice voice)
    {
        public readonly Voice Voice = voice;
        public Sound? Sound;
        public MusicFile? Music;
        public AudioStream Stream;                  // of the music
        public float Volume = -1;
    }

    Task opening = Task.CompletedTask;
    readonly List<Channel> channels = [];
    readonly Dictionary<Clip, Task<Sound>> sounds = [];
    readonly HashSet<Clip> unreadable = [];
    readonly short[] piece = new short[StreamedFrames * 2];
    bool silent, ready;

    /// <summary>Opens the sound device in the background, while the first frames run.</summary>
    public void Open() => opening = Task.Run(OpenDevice);

    public void Start(Voice voice)
    {
        if (!silent && !unreadable.Contains(voice.Clip)) channels.Add(new(voice));
    }

    /// <summary>Called once per frame: starts and ends voices, sets their volumes and goes on with the music.</summary>
    /// <param name="onlyMusic">The game stands still: only long clips are served. Short ones belong to something that moves, and run out.</param>
    public void Update(bool onlyMusic = false)
    {
        if (!ready && !IsOpen()) return;
        for (var i = channels.Count - 1; i >= 0; i--)
        {
            var channel = channels[i];
            if (onlyMusic && channel.Voice.Clip.Length <= LongClip) continue;
            if (!channel.Voice.Over && IsHeard(channel)) continue;
            End(channel);
            channels.RemoveAt(i);
        }
    }

    /// <summary>Starts a voice or goes on with it. False when its file can't be read: that clip stays silent from then on.</summary>
    bool IsHeard(Channel channel)
    {
        try
        {
            if (channel is { Sound: null, Music: null } && !Begin(channel)) return true;
            SetVolume(channel);
            if (channel.Music != null) Feed(channel);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            if (unreadable.Add(channel.Voice.Clip)) Log.Write(LogKind.Warning, $"\"{channel.Voice.Clip.Name}\" can't be heard: {fault.Message}");
            return false;
        }
    }

    bool IsOpen()
    {
        if (silent || !opening.IsCompleted) return false;
        ready = Raylib.IsAudioDeviceReady();
        if (ready) return true;
        silent = true;
        channels.Clear();
        Log.Write(LogKind.Warning, "There is no sound device; the game is silent.");
        return false;
    }

    bool Begin(Channel channel)
    {
        var clip = channel.Voice.Clip;
        if (channel.Voice.Loops || clip.Length > LongClip)
        {
            var music = channel.Music = new(clip.File, channel.Voice.From);
            channel.Stream = Raylib.LoadAudioStream((uint)music.Rate, 16, (uint)music.Channels);
            Feed(channel);
            SetVolume(channel);
            Raylib.PlayAudioStream(channel.Stream);
            return true;
        }
        // Unpacking costs a good part of a frame: the first time a clip is heard a moment later instead.
        if (!sounds.TryGetValue(clip, out var unpacked)) sounds[clip] = unpacked = Task.Run(() => Unpack(clip.File));
        if (!unpacked.IsCompleted) return false;
        var copy = Raylib.LoadSoundAlias(unpacked.GetAwaiter().GetResult());
        channel.Sound = copy;
        SetVolume(channel);
        Raylib.SetSoundPitch(copy, channel.Voice.Pitch);
        Raylib.PlaySound(copy);
        return true;
    }

    static Sound Unpack(string file)
    {
        var wave = Raylib.LoadWaveFromMemory(".qoa", File.ReadAllBytes(file));
        if (!Raylib.IsWaveValid(wave)) throw new InvalidDataException($"{file} is damaged.");
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return sound;
    }

    void Feed(Channel channel)
    {
        while (Raylib.IsAudioStreamProcessed(channel.Stream))
        {
            channel.Music!.Read(piece.AsSpan(0, StreamedFrames * channel.Music.Channels), channel.Voice.Loops);
            fixed (short* start = piece) Raylib.UpdateAudioStream(channel.Stream, start, StreamedFrames);
        }
    }

    static void SetVolume(Channel channel)
    {
        var volume = channel.Voice.Volume;
        if (volume == channel.Volume) return;
        channel.Volume = volume;
        if (channel.Music != null) Raylib.SetAudioStreamVolume(channel.Stream, volume);
        if (channel.Sound is { } sound) Raylib.SetSoundVolume(sound, volume);
    }

    static void End(Channel channel)
    {
        if (channel.Music != null) Raylib.UnloadAudioStream(channel.Stream);
        channel.Music?.Dispose();
        if (channel.Sound is { } sound) Raylib.UnloadSoundAlias(sound);
    }

    static void OpenDevice()
    {
        HushAlsa();
        Raylib.SetAudioStreamBufferSizeDefault(StreamedFrames);
        Raylib.InitAudioDevice();
    }

    // On Linux the sound library prints a page of complaints when there is no device. We say it in one line.
    static void HushAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Nothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Nothing() { }

    /// <summary>
    /// Closes the sound device, but doesn't wait long for it: when the system's sound service hangs or has died, that may never end.
    /// </summary>
    public void Dispose() => Task.Run(Close).Wait(LongestClosing);

    void Close()
    {
        opening.Wait();
        if (!Raylib.IsAudioDeviceReady()) return;
        foreach (var channel in channels) End(channel);
        foreach (var sound in sounds.Values)
            if (Task.WhenAny(sound).Result.IsCompletedSuccessfully) Raylib.UnloadSound(sound.Result);
        Raylib.CloseAudioDevice();
    }
}
