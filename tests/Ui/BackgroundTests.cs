using Tolmira.Tests.Stage.Drawing;

namespace Tolmira.Tests;

public class BackgroundTests
{
    [Fact]
    public void One_of_several_backgrounds_is_seen_at_a_time()
    {
        using var stage = new RunningStage(new() { Strict = true });
        SceneObject[] places = [new("Kitchen"), new("Garden"), new("Wood")];
        var adapter = new SceneObject("Backgrounds").Add(new LevelBgAdapter { bgs = places });
        var seen = new HashSet<SceneObject>();
        for (var fits = 0; fits < 50; fits++)
        {
            adapter.Adapt(null);
            seen.Add(Assert.Single(places, static place => place.Active));
        }
        Assert.Equal(places.Length, seen.Count);
    }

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
        var picture = new WorldImage();
        var background = new SceneObject("Background") { picture };
        background.LocalScale = new(4, 4, 1);
        var adjustor = new SceneObject("Adjustor").Add(new UIBackgroundAdjustor { fitter = fitter, spriteBg = picture });
        stage.Step(0);
        picture.Sprite = TestPictures.Square();                     // it comes late
        adjustor.SetBackgroundSize();
        Assert.Equal(new(x, y, 1), background.LocalScale);
    }
}
