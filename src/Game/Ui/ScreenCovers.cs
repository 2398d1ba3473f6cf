namespace Tolmira;

/// <summary>The black bars of a cut-scene. Popups push them aside.</summary>
public class BlackBar : ContentUIBase<BlackBar>
{
    List<UIElementEffect> elementEffects = [];

    protected override void WhenCreated()
    {
        elementEffects = Object.GetAllBelow<UIElementEffect>(inactive: true);
        _content.Active = false;
    }

    /// <summary>A cut-scene brings its bars in itself.</summary>
    public override void Show() { }

    public void ComeIn()
    {
        _content.Active = true;
        foreach (var effect in elementEffects)
            effect.ShowAnim();
    }

    public override void Hide()
    {
        SkipButton.Current?.Hide();
        base.Hide();
        _content.Active = true;             // they are seen while they move out
        foreach (var effect in elementEffects)
            effect.HideAnim();
    }
}

/// <summary>The button that skips a cut-scene. What skipping means is up to the cut-scene.</summary>
public class SkipButton : ContentUIBase<SkipButton>
{
    const float _interval = 0.5f;

    UIElementEffect? _UIElementEffect;
    float _lastTime = float.NegativeInfinity;

    public event Action? Skipped;

    protected override void WhenCreated()
    {
        _UIElementEffect = Object.Get<UIElementEffect>();
        _content.Active = false;
    }

    public override void Show()
    {
        base.Show();
        _UIElementEffect?.ShowAnim();
        SetInteractable(true);
    }

    public override void Hide()
    {
        base.Hide();
        _UIElementEffect?.HideAnim();
    }

    public void SetInteractable(bool value) => Object.GetBelow<Button>(inactive: true)?.Interactable = value;

    /// <summary>Two taps in quick succession are one.</summary>
    public void OnClick()
    {
        if (Clock.Now - _lastTime <= _interval)
            return;
        _lastTime = Clock.Now;
        Skipped?.Invoke();
    }
}

/// <summary>Uncovers the very first scene of a run, and is gone in all others.</summary>
public class FullScreenFadeIn : Component, IEveryFrame
{
    const float changeTime = 0.8f;

    public Curve curve = Curve.Line((0, 1), (changeTime, 0));
    Image image = null!;
    float passedTime;

    protected override void WhenCreated()
    {
        image = Object.Get<Image>()!;
        if (GameManager.Instance.LastSceneType != SceneType.None)
            Object.Destroy();
    }

    public void EveryFrame()
    {
        passedTime += Clock.Delta;
        image.Color = image.Color with { A = curve.At(passedTime) };
        if (passedTime >= changeTime)
            Object.Destroy();
    }
}
