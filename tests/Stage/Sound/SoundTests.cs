namespace Tolmira.Tests.Stage.Sound;

public sealed class SoundTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly Clip tune = new(new("tune", 1), ""), other = new(new("other", 1), "");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Silent_or_not_a_clip_takes_its_time()
    {
        var source = new SceneObject().Add(new SoundSource { Clip = tune });
        Assert.False(source.Playing);
        source.Play();
        stage.Step(0.1f, times: 9);
        Assert.True(source.Playing);
        stage.Step(0.1f);
        Assert.False(source.Playing);
        source.Loops = true;
        source.Play();
        stage.Step(5);
        Assert.True(source.Playing);
        source.Loops = false;
        Assert.False(source.Playing);
    }

    [Fact]
    public void Another_clip_a_stop_and_a_sleeping_object_silence_it()
    {
        var source = new SceneObject().Add(new SoundSource { Clip = tune, Loops = true });
        Action[] ends = [() => source.Clip = other, source.Stop, () => source.Object.Active = false];
        foreach (var end in ends)
        {
            source.Play();
            Assert.True(source.Playing);
            end();
            Assert.False(source.Playing);
        }
        source.Play();
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_low_tone_lasts_longer_and_a_silenced_one_leaves_softly()
    {
        Voice heard = null!;
        stage.Listener = voice => heard = voice;
        var source = new SceneObject().Add(new SoundSource());
        source.PlayOnce(tune, pitch: 0.5f);
        stage.Step(0.1f, times: 19);
        Assert.False(heard.Over);
        stage.Step(0.1f);
        Assert.True(heard.Over);

        source.PlayOnce(tune);
        source.Stop();
        source.Volume = 0.5f;               // for what comes next
        for (var frame = 0; frame < 8; frame++)
        {
            Assert.Equal((false, 1 - frame / 8f), (heard.Over, MathF.Round(heard.Volume, 3)));
            stage.Step(1 / 60f);
        }
        Assert.True(heard.Over);
    }

    [Fact]
    public void Without_a_clip_nothing_happens()
    {
        var source = new SceneObject().Add(new SoundSource());
        source.Play();
        Assert.False(source.Playing);
    }
}
