namespace Tolmira;

public enum FitterPattern { Default, Full, Width, Height, Min, Max }

/// <summary>For developers: fits a background to what the main camera is meant to show.</summary>
public class UIBackgroundAdjustor : Component
{
    public FitterPattern fitter;
    public Renderer? spriteBg;

    protected override void WhenStarted() => SetBackgroundSize();

    public void SetBackgroundSize()
    {
        // Without its picture a background has no size yet.
        if ((spriteBg ?? Object.Get<Renderer>()) is not { Bounds: { Width: > 0, Height: > 0 } shown } background
            || Camera.Main?.Object.Get<CameraAdapter>() is not { cameraSize: var seen })
            return;
        var scale = background.Object.LocalScale;
        var (width, height) = (scale.X * seen.Width / shown.Width, scale.Y * seen.Height / shown.Height);
        var (x, y) = fitter switch
        {
            FitterPattern.Full => (width, height),
            FitterPattern.Height => (height, height),
            FitterPattern.Min => (Math.Min(width, height), Math.Min(width, height)),
            FitterPattern.Max => (Math.Max(width, height), Math.Max(width, height)),
            _ => (width, width),
        };
        background.Object.LocalScale = new(x, y, 1);
    }
}
