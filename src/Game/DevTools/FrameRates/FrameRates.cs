namespace Tolmira;

/// <summary>
/// Shows the frame rate when F2 is pressed, in one of three ways after the other, and then hides it. The first way also tells on the console how each
/// scene ran.
/// </summary>
static class FrameRates
{
    public const int Order = 20;

    /// <summary>Seconds between two texts. Numbers that change in every frame can't be read, and writing them slows down what they measure.</summary>
    public const float Refresh = 0.2f;

    static readonly Func<SceneObject>[] displays = [FPSCounter.Layout, FpsTool.Layout, ShowFps.Layout];
    static readonly StageLocal<(SceneObject? Shown, int Next)> state = new();

    public static void Next()
    {
        var (shown, next) = state.Value;
        shown.Living?.Destroy();
        state.Value = next < displays.Length ? (SceneObject.Build(displays[next]), next + 1) : default;
        Scenes.Loaded -= TellScene;
        if (next != 0) return;
        Scenes.Loaded += TellScene;
        TellScene();
    }

    static void TellScene()
    {
        if (FPSCounter.Instance is not { } counter) return;
        if (counter.EventFrameCount > 0)
        {
            var (all, slow, still) = (counter.EventFrameCount, counter.EventWarnFPSCount, counter.EventErrorFPSCount);
            Log.Write(LogKind.Info, FormattableString.Invariant(
                $"{counter.EventAverageFPS():0.0} frames a second; of {all}, {slow} were slow and {still} stood still."));
        }
        counter.StartEventRecord(Scenes.Current);
    }
}
