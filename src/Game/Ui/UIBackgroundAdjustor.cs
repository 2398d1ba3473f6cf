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
        if ((spriteBg ?? Object.Get<Renderer>()) is not { } background || Camera.Main?.Object.Get<CameraAdapter>() is not { cameraSize: var seen })
            return;
        var width = Object.LocalScale.X * seen.Width / background.Bounds.Width;
        var height = Object.LocalScale.Y * seen.Height / background.Bounds.Height;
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
