using System.Numerics;

namespace Tolmira.Tests.Foundation;

/// <summary>A finger on a board of 4 by 4 units at (1, 0). One unit is 100 pixels, the pixel (960, 540) the middle of the world.</summary>
public sealed class TouchTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly List<string> heard = [];
    readonly TouchSimulator touches = new();

    public TouchTests()
    {
        _ = new SceneObject("Camera", new(0, 0, -50)) { new Camera { Size = 5.4f } };
        _ = new SceneObject("Board", new(1, 0, 0)) { new TouchArea { Size = new(4, 4) }, touches };
        touches.RegisterEventHandler(Hear("began"), Hear("moved"), Hear("ended"), Hear("long"));
    }

    public void Dispose() => stage.Dispose();

    Action<Vector2> Hear(string what) => at => heard.Add($"{what} {MathF.Round(at.X, 2)} {MathF.Round(at.Y, 2)}");
    static Vector2 At(float x, float y) => new(960 + x * 100, 540 + y * 100);

    string[] Heard(float seconds = 0.1f, int times = 1)
    {
        stage.Step(seconds, times);
        string[] all = [.. heard];
        heard.Clear();
        return all;
    }

    [Fact]
    public void Follows_a_finger_in_the_axes_of_its_object_until_it_leaves()
    {
        stage.Press(At(1, 1));
        Assert.Equal(["began 0 1"], Heard());
        stage.Drag(At(2.5f, 1));
        Assert.Equal(["moved 1.5 1"], Heard());
        stage.Drag(At(4, 1));
        Assert.Equal(["ended 1.5 1"], Heard());
        stage.Drag(At(1, 1));
        Assert.Empty(Heard());
    }

    [Fact]
    public void A_second_finger_takes_over()
    {
        stage.Press(At(0, 0));
        Assert.Equal(["began -1 0", "long -1 0"], Heard(times: 20));
        stage.Press(At(2, 0), finger: 1);
        Assert.Equal(["ended -1 0", "began 1 0", "long 1 0"], Heard(times: 20));
        stage.Release(finger: 1);
        Assert.Equal(["ended 1 0"], Heard());
    }

    [Fact]
    public void A_finger_held_still_is_a_long_press_once_until_it_moves()
    {
        stage.Press(At(1, 0));
        Assert.Equal(["began 0 0", "long 0 0"], Heard(times: 20));
        stage.Drag(At(1.5f, 0));
        Assert.Equal(["moved 0.5 0", "long 0.5 0"], Heard(times: 20));
    }

    [Fact]
    public void What_begins_on_the_interface_never_reaches_the_board()
    {
        _ = new SceneObject("UI") { new LayoutRect(), new Canvas(), new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image() } };
        stage.Press(At(0, 0));
        Assert.Empty(Heard(times: 10));
    }

    [Theory]
    [InlineData(0.15f, false, 1)]
    [InlineData(0.25f, false, 2)]
    [InlineData(0.15f, true, 2)]
    public void With_one_finger_at_a_time_a_trembling_one_clicks_once(float apart, bool several, int clicks)
    {
        var button = new Button();
        var heard = 0;
        button.Clicked += () => heard++;
        _ = new SceneObject("UI") { new LayoutRect(), new Canvas(), new TolmiraStandaloneInputModule { multiTouchEnabled = several }, new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image(), button } };
        for (var i = 0; i < 2; i++)
        {
            stage.Press(At(0, 0));
            stage.Step(apart / 2);
            stage.Release();
            stage.Step(apart / 2);
        }
        Assert.Equal(clicks, heard);
    }

    /// <summary>Only one finger counts from the moment in which a popup opens, and by then hasty hands may hold two buttons.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void With_one_finger_at_a_time_those_that_were_down_before_still_let_go(int first)
    {
        var released = 0;
        var button = new PointerListener();
        button.Up += _ => released++;
        var ui = new SceneObject("UI") { new LayoutRect(), new Canvas(), new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image(), button } };
        stage.Press(At(0, 0));
        stage.Press(At(0, 0), finger: 1);
        stage.Step(0.1f);
        ui.Add(new TolmiraStandaloneInputModule { multiTouchEnabled = false });
        foreach (var finger in new[] { first, 1 - first })
        {
            stage.Release(finger);
            stage.Step(0.1f);
        }
        Assert.Equal(2, released);
    }

    [Theory]
    [InlineData(1080, 1920, 8)]
    [InlineData(1080, 2340, 9.75f)]
    public void The_design_width_shows_on_every_screen(int width, int height, float size)
    {
        using var phone = new RunningStage(new() { Strict = true, Picture = new(width, height) });
        var news = 0;
        EventManager.RegisterEvent<Camera>(CameraAdapter.CAMERA_ADAPTOR_SIZE_CHANGED, _ => news++);
        var camera = new Camera();
        _ = new SceneObject("Camera") { camera, new CameraAdapter { designWidth = 720, designHeight = 1280 } };
        Assert.Equal((size, 2), (camera.Size, news));
    }
}
