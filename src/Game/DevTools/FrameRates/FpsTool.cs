using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Shows the average frame rate in two digits, whatever the game's own time does.</summary>
public sealed class FpsTool : Component, IEveryFrame
{
    static readonly string[] texts = [.. Enumerable.Range(0, 100).Select(static number => $"{number:00}")];

    public int frameRange = 60;

    int[] fpsBuffer = [];
    int fpsBufferIndex;
    Text disPlayLabel = null!;

    public int AverageFPS { get; private set; }
    public int HighestFPS { get; private set; }
    public int LowestFPS { get; private set; }

    public static SceneObject Layout()
    {
        var tool = new FpsTool();
        return Layer("FpsTool", Words("", 60, White, Night).At(TopLeft, 50, -40).Take(out tool.disPlayLabel))
            .With(new Canvas { Layer = "UILoading", Order = FrameRates.Order }).With(tool);
    }

    protected override void WhenCreated() => Object.Keep();

    public void EveryFrame()
    {
        if (Clock.RealDelta <= 0) return;
        frameRange = Math.Max(frameRange, 1);
        if (fpsBuffer.Length != frameRange) (fpsBuffer, fpsBufferIndex) = (new int[frameRange], 0);
        fpsBuffer[fpsBufferIndex] = (int)(1 / Clock.RealDelta);
        fpsBufferIndex = (fpsBufferIndex + 1) % frameRange;

        var (sum, lowest, highest) = (0, int.MaxValue, 0);
        foreach (var rate in fpsBuffer)
        {
            sum += rate;
            lowest = Math.Min(lowest, rate);
            highest = Math.Max(highest, rate);
        }
        (AverageFPS, LowestFPS, HighestFPS) = (sum / frameRange, lowest, highest);
        disPlayLabel.Value = texts[Math.Clamp(AverageFPS, 0, texts.Length - 1)];
    }
}
