using Tolmira.Tests.Stage.Drawing;

namespace Tolmira.Tests;

public class BackgroundTests
{
    [Theory]
    [InlineData(FitterPattern.Width, 2, 2)]
    [InlineData(FitterPattern.Height, 1, 1)]
    [InlineData(FitterPattern.Full, 2, 1)]
    [InlineData(FitterPattern.Min, 1, 1)]
    [InlineData(FitterPattern.Max, 2, 2)]
    public void A_background_fits_what_the_camera_sees(FitterPattern fitter, float x, float y)
    {
        using var stage = new RunningStage(new() { Strict = true });
        _ = new SceneObject("Camera") { new Camera(), new CameraAdapter { cameraSize = new(0, 0, 2, 1) } };
        var background = new SceneObject("Background") { new WorldImage { Sprite = TestPictures.Square() }, new UIBackgroundAdjustor { fitter = fitter } };
        stage.Step(0);
        Assert.Equal(new(x, y, 1), background.LocalScale);
    }
}
