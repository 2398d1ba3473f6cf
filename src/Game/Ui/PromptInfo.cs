using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A short message over everything, for some seconds or until the next one.</summary>
public sealed class PromptInfo : Component, UICacheInfo
{
    const int AboveLessons = 6;
    const float Height = 150, Margin = 34;

    public Text proText = null!;
    public UIElementEffect effect = null!;

    public static PromptInfo? Current => UIManager.Instance?.GetCacheGameObject<PromptInfo>();

    public UIHolderType HolderType => UIHolderType.Info;
    public bool GlobalCache => true;
    public SceneObject CacheGameObject => Object;

    public static SceneObject Layout()
    {
        var prompt = new PromptInfo();
        return Picture("ui/toast", 1240, Height, Words("", 42, White, Hex(0x3b1c0a), 1120).At(0, 4).Take(out prompt.proText))
            .Named(nameof(PromptInfo)).At(0, -420)
            .With(new Canvas { Layer = "UILoading", Order = AboveLessons })
            .With(prompt.effect = new UIElementEffect { showAction = new UIElementEffectPendantJellyPopAction() })
            .With(prompt);
    }

    protected override void WhenCreated()
    {
        if (UIManager.Instance.AddCacheGameObject<PromptInfo>(this))
            SetPrompting(false);
    }

    /// <param name="time">In seconds; 0 lets it stay.</param>
    public void ShowPrompt(string notice, float time)
    {
        StopRoutines();
        SetPrompting(true);
        proText.Value = notice;
        var frame = Object.Get<LayoutRect>()!;
        frame.SizeOffset = frame.SizeOffset with { Y = Math.Max(Height, proText.Needs.Y + 2 * Margin) };       // a long message has more lines
        effect.ShowAnim();
        if (time > 0)
            CallAfter(time, PromptFinished);
    }

    public void PromptFinished() => SetPrompting(false);

    void SetPrompting(bool flag) => Object.Active = flag;
}
