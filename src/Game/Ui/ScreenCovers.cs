using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The black bars of a cut-scene. A popup or a letter pushes them aside, and with them the button that skips.</summary>
public class BlackBar : ContentUIBase<BlackBar>
{
    List<UIElementEffect> elementEffects = [];
    Routine? leaving;
    bool isAside, skipIsAside;

    protected override void WhenCreated()
    {
        elementEffects = Object.GetAllBelow<UIElementEffect>(inactive: true);
        _content.Active = false;
    }

    public override void Show()
    {
        leaving?.Stop();
        isAside = false;
        base.Show();
        foreach (var effect in elementEffects)
            effect.ShowAnim();
    }

    /// <summary>Moves the bars out. They are hidden only when they have left.</summary>
    public override void Hide()
    {
        isAside = false;
        SkipButton.Current?.Hide();
        if (!IsShow || leaving is { Running: true })
            return;
        var seconds = 0f;
        foreach (var effect in elementEffects)
            seconds = Math.Max(seconds, effect.HideAnim());
        leaving = CallAfter(seconds, base.Hide);
    }

    /// <summary>Makes way for a popup or a letter. Bars that are leaving already don't come back after it.</summary>
    public void StepAside()
    {
        if (!IsShow || leaving is { Running: true })
            return;
        skipIsAside = SkipButton.Current is { IsShow: true };
        Hide();
        isAside = true;
    }

    /// <summary>Brings back the bars that were pushed aside, if the cut-scene still goes on.</summary>
    public void ComeBack()
    {
        if (!isAside)
            return;
        Show();
        if (skipIsAside)
            SkipButton.Current?.Show();
    }
}

/// <summary>The button that skips a cut-scene. What skipping means is up to the cut-scene.</summary>
public class SkipButton : ContentUIBase<SkipButton>
{
    const float interval = 0.5f;

    UIElementEffect? fade;
    float lastTime = float.NegativeInfinity;

    public event Action? Skipped;

    protected override void WhenCreated()
    {
        fade = Object.Get<UIElementEffect>();
        _content.Active = false;
    }

    public override void Show()
    {
        base.Show();
        fade?.ShowAnim();
        SetInteractable(true);
    }

    public override void Hide()
    {
        base.Hide();
        fade?.HideAnim();
    }

    public void SetInteractable(bool value) => Object.GetBelow<Button>(inactive: true)?.Interactable = value;

    /// <summary>
    /// Called when the button is pressed: tells the cut-scene that the player wants to skip it. Two taps in quick succession are one.
    /// </summary>
    public void OnClick()
    {
        if (Clock.Now - lastTime <= interval)
            return;
        lastTime = Clock.Now;
        Skipped?.Invoke();
    }
}

/// <summary>A darkness over the whole screen with a round hole, which closes, opens, or both: a night goes by.</summary>
public class BlackScreen : ContentUIBase<BlackScreen>
{
    /// <summary>Seconds until <see cref="ZoomInOut"/> has covered the screen, and for how long it stays dark then.</summary>
    public const float Closes = 0.45f, Dark = 0.15f;

    const float Open = 2.2f;                        // of the screen's height: the hole is larger than the screen

    /// <summary>The hole's size over time.</summary>
    public Curve scaleInOutCurve = Curve.Line((0, Open), (Closes, 0), (Closes + Dark, 0), (2 * Closes + Dark, Open)),
        scaleOutCurve = Curve.Line((0, 0), (Closes, Open)), scaleInCurve = Curve.Line((0, Open), (Closes, 0));

    LayoutRect hole = null!;
    readonly LayoutRect[] sides = new LayoutRect[4];

    public static SceneObject Layout()
    {
        var screen = new BlackScreen();
        var content = Layer("Content", Picture("ui/iris").Take(out screen.hole)).Take(out screen._content);
        for (var i = 0; i < screen.sides.Length; i++)
            content.Add(Box("Side", 0, 0).With(new Image { Color = Hex(0x1c0c22), Catches = false }).Take(out screen.sides[i]));
        return Layer("BlackScreen", content.Hidden()).With(screen);
    }

    public void ZoomInOut() => Play(scaleInOutCurve);
    public void ZoomOut() => Play(scaleOutCurve);
    public void ZoomIn() => Play(scaleInCurve);

    void Play(Curve scaleCurve)
    {
        Tween.StopAll(Object);
        Show();
        Cut(scaleCurve.At(0));
        Tween.Run(Object, scaleCurve.End, share => Cut(scaleCurve.At(share * scaleCurve.End))).With(Ease.Linear).Then(Hide);
    }

    /// <summary>Shows the hole at this size: its picture in the middle, plain darkness round it.</summary>
    void Cut(float scale)
    {
        var screen = Object.Get<LayoutRect>()!.Size;
        var size = screen.Y * scale;
        hole.SizeOffset = new(size);
        var (beside, above) = (Math.Max(0, (screen.X - size) / 2), Math.Max(0, (screen.Y - size) / 2));
        for (var i = 0; i < sides.Length; i++)
        {
            var way = i % 2 == 0 ? 1 : -1;
            sides[i].SizeOffset = i < 2 ? new(beside, screen.Y) : new(Math.Min(size, screen.X), above);
            sides[i].Anchored = i < 2 ? new(way * (screen.X - beside) / 2, 0) : new(0, way * (screen.Y - above) / 2);
        }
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
