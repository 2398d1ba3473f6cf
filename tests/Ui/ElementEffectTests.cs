namespace Tolmira.Tests;

/// <summary>How widgets move, and fade.</summary>
public class ElementEffectTests
{
    [Fact]
    public void A_button_gives_way_under_the_finger_and_comes_back()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var effect = new UIElementEffect();
        var button = new SceneObject("Button") { new LayoutRect(), new Button(), effect };
        effect.OnDown(button);
        stage.Step(0.05f, 5);
        Assert.Equal(0.85f, button.LocalScale.X, 0.001f);
        effect.OnUp(button);
        stage.Step(0.05f, 4);
        Assert.Equal(1, button.LocalScale.X, 0.001f);

        effect.HideAnim();
        Assert.False(effect.IsSelectable());
        effect.OnDown(button);
        Assert.True(effect.IsHideAction);
        stage.Step(0.05f, 22);
        Assert.True(effect.IsSelectable());
    }

    [Theory]
    [InlineData(0, 0.5f + 0.6586f, 2f)]
    [InlineData(1, 0.5f + 1.3172f, 2f)]
    [InlineData(2, 0.5f + 0.1f, 0.1f)]
    [InlineData(3, 0.5f + 0.3f, 0.1f)]
    [InlineData(4, 2.6f, 2f)]
    public void What_wobbles_ends_where_it_should(int kind, float seconds, float width)
    {
        using var stage = new RunningStage(new() { Strict = true });
        var it = new SceneObject { LocalScale = new(2, 2, 2) };
        var calls = 0;
        var endCall = new TolmiraCallFunc(() => calls++);
        TolmiraFiniteTimeAction action = kind switch
        {
            0 => EffectUtil.CreateJellyPopAction(it, 0.5f, endCall),
            1 => EffectUtil.CreateJellyAction(it, 0.5f, 2, endCall),
            2 => EffectUtil.CreateJellyPopOutAction(0.5f),
            3 => EffectUtil.CreateJellySlowPopOutAction(0.5f),
            _ => EffectUtil.CreateNoticeAction(it).InnerAction,
        };
        Assert.Equal(kind == 0 ? 0 : 2, it.LocalScale.X);
        Assert.Equal(seconds, action.Duration, 0.001f);
        it.RunAction(action);
        stage.Step(0.05f, (int)(seconds / 0.05f) + 2);
        Assert.Equal(width, it.LocalScale.X, 0.001f);
        Assert.Equal(kind < 2 ? 1 : 0, calls);
    }

    [Fact]
    public void A_hint_shows_stays_and_hides_by_itself()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var effect = new UIElementEffect
        {
            activeChange = true, autoHideTimeLength = 2,
            showAction = new UIElementEffectStableAction { delayTime = 0.5f }, hideAction = new UIElementEffectFadeOutAction(),
        };
        var view = new SceneObject("Content") { new FadeGroup() };
        _ = SceneObject.Build(() => new("Hint") { effect, view });
        Assert.False(view.Active);

        Assert.Equal(0.5f, effect.ShowAnim());
        stage.Step(0.1f, 24);
        Assert.True(view.Active);
        stage.Step(0.1f, 4);
        Assert.False(view.Active);
    }

    [Fact]
    public void Each_fade_calls_back_once_whatever_becomes_of_it()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var calls = new List<string>();
        var fade = new CanvasGroupFade();
        var panel = new SceneObject("Panel") { new FadeGroup { Alpha = 0.8f }, fade };
        fade.FadeInAnim(() => calls.Add("in"));
        fade.FadeInAnim(() => calls.Add("never"));
        stage.Step(0.1f);
        Assert.InRange(panel.Get<FadeGroup>()!.Alpha, 0.2f, 0.3f);
        fade.FadeOutAnim(() => calls.Add("out"));
        Assert.Equal(["in"], calls);
        stage.Step(0.1f, 2);
        Assert.Equal(["in", "out"], calls);
        Assert.Equal(0, panel.Get<FadeGroup>()!.Alpha);
        fade.FadeOutAnim(() => calls.Add("at once"));
        Assert.Equal("at once", calls[^1]);

        var dimming = new ImageFade { AlpValue = 0.6f };
        var dark = new SceneObject("Dimming") { new Image(), dimming }.Get<Image>()!;
        stage.Step(0.1f, 5);
        dimming.FadeOutAnim(() => calls.Add("light"));
        dimming.FadeInAnim(() => calls.Add("dark"), reset: true);
        Assert.Equal(("light", 0), (calls[^1], dark.Color.A));
        stage.Step(0.1f, 4);
        Assert.Equal(("dark", 0.6f), (calls[^1], dark.Color.A));

        var picture = new Image { Color = new(1, 1, 1, 0.8f) };
        _ = new SceneObject("Picture") { picture, new ImageFade { image = picture } };
        stage.Step(0.1f, 5);
        Assert.Equal(0.8f, picture.Color.A);
    }
}
