using System.Numerics;

namespace Tolmira.Tests;

/// <summary>The small pieces of the interface.</summary>
public sealed class WidgetTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_button_let_go_halfway_turns_back_from_where_it_is()
    {
        var button = new HighLightButton { transitionTime = 1 };
        _ = new SceneObject("Camera") { new Camera() };
        _ = SceneObject.Build(() => new("UI") { new Canvas(), new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image(), button } });
        var tone = button.Object.Get<Tone>()!;
        stage.Press(new(960, 540));
        stage.Step(0.1f, 6);
        var reached = tone.Light;
        stage.Release();
        stage.Step(0.1f);
        Assert.True(reached > 0 && tone.Light <= reached);
        stage.Step(0.1f, 6);
        Assert.Equal(0, tone.Light, 4);

        button.Interactable = false;
        stage.Step(0.1f, 3);
        Assert.Equal(1, tone.Grey);
    }

    [Theory]
    [InlineData(GradientMatch3.Type.Vertical, 0f, 0.5f, 1f, 1f)]
    [InlineData(GradientMatch3.Type.Vertical, 0f, 0.5f, 0f, 0f)]
    [InlineData(GradientMatch3.Type.Vertical, 0.5f, 0f, 0.5f, 0f)]          // the lower half has one colour
    [InlineData(GradientMatch3.Type.Horizontal, 0f, 0f, 0.5f, 1f)]
    [InlineData(GradientMatch3.Type.Horizontal, 0f, 1f, 0.5f, 0f)]
    public void Colours_run_from_the_top_or_the_left(GradientMatch3.Type type, float offset, float x, float y, float light)
    {
        var gradient = new GradientMatch3 { GradientType = type, Offset = offset };
        Assert.Equal(new(light, light, light), gradient.At(new(x, y)));
    }

    [Theory]
    [InlineData(-1, 0, -50f, 100f)]
    [InlineData(200, 0, -100f, 200f)]
    [InlineData(-1, 130, -80f, 100f)]
    public void A_pattern_has_tiles_at_least_as_large_as_its_place(int least, int offset, float left, float width)
    {
        var strip = new UIStripbg { stripWidth = least };
        var place = new SceneObject("Place") { new LayoutRect { SizeOffset = new(100, 20) }, new Image(), strip };
        stage.Step(0);
        strip.stripOffsetX = offset;
        Assert.Equal(new(left, -10, width, 20), place.Get<Image>()!.Tile);
    }

    [Fact]
    public void Dots_come_one_by_one_and_go_together()
    {
        var text = new Text { Value = "Loading" };
        _ = new SceneObject("Words") { text, new TextAddStringCycleEffect() };
        List<string> seen = [];
        for (var i = 0; i < 5; i++)
        {
            stage.Step(0.4f);
            seen.Add(text.Value);
        }
        Assert.Equal(["Loading.", "Loading..", "Loading...", "Loading", "Loading."], seen);
    }

    [Theory]
    [InlineData(UIButtonStatus.enable, true, true, true, false, false)]
    [InlineData(UIButtonStatus.disenable, true, false, true, true, false)]
    [InlineData(UIButtonStatus.disenable, false, true, false, false, false)]
    [InlineData(UIButtonStatus.loading, true, false, true, false, true)]
    public void A_button_shows_whether_it_can_be_pressed(UIButtonStatus status, bool withOffView, bool seen, bool pressable, bool off, bool loads)
    {
        SceneObject ready = new("Ready") { new Button() }, none = new("None"), turning = new("Turning");
        new SceneObject("Holder").Add(new UIButtonStatusHandle { enableView = ready, disenableView = withOffView ? none : null, loadingView = turning }).SetStatus(status);
        Assert.Equal((seen, pressable, loads), (ready.Active, ready.Get<Button>()!.Interactable, turning.Active));
        if (withOffView)
            Assert.Equal(off, none.Active);
    }
}
