using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Shows how long a frame takes, smoothed, in small red letters.</summary>
public sealed class ShowFps : Component, IEveryFrame
{
    const float Smoothing = 0.1f;
    const int Size = 1080 * 2 / 100;

    float deltaTime;
    Text label = null!;

    public static SceneObject Layout()
    {
        var show = new ShowFps();
        return Layer("ShowFps", Words("", Size, Hex(0xff0000), width: 600, align: Align.Left).At(TopLeft, 306, -14).Take(out show.label))
            .With(new Canvas { Layer = "UILoading", Order = FrameRates.Order }).With(show);
    }

    protected override void WhenCreated()
    {
        Desktop.FrameRate = 60;
        Object.Keep();
        CallEvery(FrameRates.Refresh, Tell);
    }

    public void EveryFrame() => deltaTime += (Clock.RealDelta - deltaTime) * Smoothing;

    void Tell()
    {
        if (deltaTime > 0) label.Value = FormattableString.Invariant($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
    }
}
