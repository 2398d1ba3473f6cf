namespace Tolmira.Tests.Foundation;

public sealed class SubtitleTests : IDisposable
{
    const string Letter = "1\n00:00:01,000-->00:00:02,500\nDear friend,\r\nhow are you?\n\n2\r\n00:00:03,000-->00:00:04,000\r\nYours\r\n\r\n3\n00:00:05,000 --> 00:00:06,000\nBlanks\n";

    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Reads_cues_and_passes_over_the_rest()
    {
        var cues = SubRipParser.Parse(Letter);
        Assert.Equal([new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(2.5), "Dear friend,\r\nhow are you?"), new(TimeSpan.FromSeconds(3), TimeSpan.FromSeconds(4), "Yours")], cues);
        Assert.Equal(new(0, 1, 60, 61, 7), SubRipParser.ParseTimeSpan("01:60:61,007"));
        Assert.Throws<FormatException>(() => SubRipParser.ParseTimeSpan("1:2:3"));
    }

    [Fact]
    public void Shows_each_cue_in_its_time_and_catches_up_after_a_pause()
    {
        var text = new Text { Value = "before" };
        var player = new SubtitlePlayer { text = text, Subtitle = Letter };
        _ = new SceneObject("Letter") { text, player };
        string After(float seconds)
        {
            stage.Step(seconds);
            return text.Value;
        }

        stage.Step(10);
        player.Play();
        Assert.Equal(["", "Dear friend,\r\nhow are you?", ""], [After(0.9f), After(0.2f), After(1.5f)]);
        player.Pause();
        Assert.Equal("", After(0.7f));
        player.UnPause();
        Assert.Equal("Yours", After(0.1f));
        player.Stop();
        Assert.Equal("Yours", After(9));
    }
}
