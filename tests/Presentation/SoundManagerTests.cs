using System.Reflection;

namespace Tolmira.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly RunningStage stage = Boards.Stage();
    readonly SoundManager sounds = SceneObject.Build(SoundManager.Build).Get<SoundManager>()!;

    SoundSource Music => sounds.bgMusic;

    public void Dispose() => stage.Dispose();

    /// <summary>All that the game can ask for is there, and found under the name that it asks with.</summary>
    [Fact]
    public void Every_event_that_has_a_sound_is_heard()
    {
        string[] known = [.. SoundManager.CommonClips, .. SoundManager.HomeClips];
        Assert.DoesNotContain(known, name => Assets.Clip(name) is null);
        Assert.Equal(known.Length, known.Distinct().Count());

        string[] machinery = [nameof(sounds.EveryFrame), nameof(sounds.AfterFrame), nameof(sounds.OnSceneSwitched), nameof(sounds.StopBGMusic), nameof(sounds.StopOrderedBgm), nameof(sounds.ResumeBGMusic), nameof(sounds.SetBGVol), nameof(sounds.PlayTapOnElementSound)];
        List<string> silent = [];
        foreach (var happening in typeof(SoundManager).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        {
            var parameters = happening.GetParameters();
            if (happening.ReturnType != typeof(void) || machinery.Contains(happening.Name) || !parameters.All(one => one.ParameterType.IsValueType))
                continue;
            var kinds = parameters is [{ ParameterType.IsEnum: true } kind, ..] ? Enum.GetValues(kind.ParameterType).Cast<object>() : [1];
            foreach (var one in kinds)
            {
                sounds.StopOrderedBgm();
                Music.Clip = null;
                stage.Step(1);
                var before = sounds.Starts;
                foreach (var scene in (SceneType[])[SceneType.HomeScene, SceneType.LevelScene])
                {
                    sounds.OnSceneSwitched(scene);
                    happening.Invoke(sounds, [.. parameters.Select((parameter, i) => i == 0 ? parameter.ParameterType == typeof(bool) ? true : one : 0f)]);
                    stage.Step(0.3f, 5);
                }
                if (sounds.Starts == before && Music.Clip is null)
                    silent.Add($"{happening.Name} {one}");
            }
        }
        Assert.Empty(silent);
    }

    [Theory]
    [InlineData(0.05f, 1)]
    [InlineData(0.15f, 2)]
    public void One_clip_does_not_pile_up(float apart, int heard)
    {
        sounds.OnSceneSwitched(SceneType.LevelScene);
        sounds.MoveHit();
        Assert.Equal(0, sounds.Starts);                     // the game has only just begun
        stage.Step(1);
        sounds.MoveHit();
        sounds.SwapFail();
        stage.Step(apart);
        sounds.MoveHit();
        Assert.Equal(heard + 1, sounds.Starts);
    }

    /// <summary>Four matches in one frame are a run of four notes.</summary>
    [Fact]
    public void Notes_that_come_at_once_follow_each_other()
    {
        const float frame = 1 / 60f;
        sounds.OnSceneSwitched(SceneType.LevelScene);
        stage.Step(1);
        for (var count = 1; count <= 4; count++)
            sounds.ElimElement(count);
        stage.Step(frame, 30);
        double[] starts = [.. sounds.StartTimes.Values.Order()];
        Assert.Equal(4, starts.Length);
        Assert.All(starts.Zip(starts.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, 0.06, 0.085));
    }

    [Theory]
    [InlineData(3, "")]
    [InlineData(4, "VO-small_")]
    [InlineData(8, "VO-middle_")]
    [InlineData(12, "VO-big_")]
    public void The_longer_a_chain_the_larger_its_praise(int matches, string call)
    {
        sounds.OnSceneSwitched(SceneType.LevelScene);
        stage.Step(1);
        for (var round = 1; round <= 6; round++)            // longer than any list of words
            ComboWords.Praise(matches, round);
        Assert.All(sounds.StartTimes.Keys, clip => Assert.StartsWith(call, clip.Name));
        Assert.Equal(call == "", sounds.StartTimes.Count == 0);
    }

    [Fact]
    public void A_delayed_clip_asks_the_setting_when_it_is_due()
    {
        sounds.OnSceneSwitched(SceneType.LevelScene);
        stage.Step(1);
        sounds.Shuffle();
        UserConfig.Instance.Sound = 1;
        stage.Step(1, 2);
        Assert.Equal(0, sounds.Starts);
    }

    [Fact]
    public void Sounds_wait_as_long_as_they_are_told_and_unknown_panels_have_none()
    {
        sounds.OnSceneSwitched(SceneType.LevelScene);
        stage.Step(1);
        sounds.WindowOpen(2);
        sounds.WindowClose(2);
        sounds.PlayTileSound(SoundManager.TileSoundType.Collect, 0.5f);
        sounds.PlaySoundCuckoo(SoundManager.CuckooSoundType.Open, 0.5f);
        sounds.PlaySoundLanwmower(SoundManager.LawnmowerSoundType.Trigger, 0.5f);
        stage.Step(0.1f, 4);
        Assert.Equal(0, sounds.Starts);
        stage.Step(0.1f, 3);
        Assert.Equal(3, sounds.Starts);
    }

    /// <summary>The music must begin and go on also while the window is minimised, when no frames pass.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sequence_goes_on_while_the_music_is_off(bool minimised)
    {
        stage.Step(0);
        sounds.PlayLevelStartMelody();
        Pass(0.5f);
        Assert.Equal(0.5f, Music.Volume);
        Pass(1);
        Assert.Equal(1, Music.Volume);
        var intro = Music.Clip!;

        UserConfig.Instance.Music = 1;
        sounds.StopBGMusic();
        sounds.PlayBGMusic("Victory Loop Begin Ver 1", false, false);       // changes nothing: the fade runs to its end
        Pass(0.6f);
        Assert.True(Music.Playing);
        Pass(0.6f);
        Assert.False(Music.Playing);

        UserConfig.Instance.Music = 0;
        sounds.ResumeBGMusic();
        Assert.True(Music.Playing);
        for (var second = 0; second <= intro.Length; second++)
            Pass(1);
        Assert.Equal("Musics/music_match", Music.Clip!.Name);
        Assert.True(Music is { Playing: true, Loops: true });
        Assert.Equal(minimised, Clock.Now == 0);

        void Pass(float seconds)
        {
            if (minimised)
                stage.StandStill(seconds);
            else
                stage.Step(seconds);
        }
    }

    [Fact]
    public void Only_what_begins_by_itself_rises_and_a_loop_does_so_before_its_first_bar()
    {
        List<float> before = [];
        stage.Listener = voice => before.Add(voice.Clip.Length - voice.From);
        sounds.PlayHomeBGM();
        Assert.Equal(0, Music.Volume);
        Assert.Equal(1, Assert.Single(before), 0.001f);
        sounds.PlayLevelStartMelody();
        Assert.Equal(0, Music.Volume);
        while (!Music.Loops)
            stage.Step(0.1f);
        Assert.Equal(1, Music.Volume);
    }

    /// <summary>No play lasts as long as the music: if all began at its start, the second half would never be heard.</summary>
    [Fact]
    public void Each_level_begins_its_music_seven_sections_further_on()
    {
        List<float> starts = [];
        stage.Listener = voice =>
        {
            if (voice.Clip.Name == "Musics/music_match")
                starts.Add(16 * voice.From / voice.Clip.Length);
        };
        for (var level = 0; level < 4; level++)
        {
            sounds.PlayLevelStartMelody();
            stage.Step(1, 10);
        }
        Assert.Equal([0, 7, 14, 5], starts.Select(static start => (int)MathF.Round(start)));
    }

    [Fact]
    public void Music_that_is_called_back_while_it_fades_is_at_full_strength_again()
    {
        sounds.PlayHomeBGM();
        stage.Step(2);
        sounds.StopBGMusic();
        stage.Step(0.5f);
        sounds.ResumeBGMusic();
        stage.Step(0.6f, 3);
        Assert.True(Music.Playing);
        Assert.Equal(1, Music.Volume);
    }
}
