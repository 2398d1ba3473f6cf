using Tolmira.Stage;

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
    public void Without_a_clip_nothing_happens()
    {
        var source = new SceneObject().Add(new SoundSource());
        source.Play();
        Assert.False(source.Playing);
    }
}
