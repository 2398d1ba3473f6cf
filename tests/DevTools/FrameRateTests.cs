namespace Tolmira.Tests;

public class FrameRateTests
{
    static RunningStage Stage() => new(Game.Options with { FirstScene = null, Strict = true });

    [Fact]
    public void The_counter_sums_up_the_last_frames_and_records_slow_ones()
    {
        using var stage = Stage();
        SceneObject.Build(FPSCounter.Layout);
        var counter = FPSCounter.Instance!;
        stage.Step(0.1f);
        stage.Step(0);                          // a frame without time has no rate
        stage.Step(0.05f, 59);
        Assert.Equal((20f, 10f), (counter.CacheMaxFPS, counter.CacheMinFPS));
        stage.Step(0.05f);
        Assert.Equal(20, counter.CacheMinFPS);   // the first one has left the window

        Assert.Equal(0, counter.EventAverageFPS());
        counter.StartEventRecord("level");
        stage.Step(2);
        stage.Step(0.02f, 100);
        Assert.Equal((101ul, 1ul, 1ul), (counter.EventFrameCount, counter.EventWarnFPSCount, counter.EventErrorFPSCount));
        Assert.Equal(101 / 4f, counter.EventAverageFPS(), 0.01f);
        counter.EndEventRecord();
        Assert.Equal((false, 0f), (counter.IsEventRecord(), counter.EventTimeCount));
    }

    [Fact]
    public void One_display_comes_after_the_other_and_then_none()
    {
        using var stage = Stage();
        List<string> shown = [];
        for (var press = 0; press < 5; press++)
        {
            FrameRates.Next();
            stage.Step(0.1f, 3);
            shown.Add(string.Join(' ', Scenes.FindAll<Canvas>().Select(static canvas => canvas.Object.Name)));
        }
        Assert.Equal(["FPSCounter", "FpsTool", "ShowFps", "", "FPSCounter"], shown);
    }
}
