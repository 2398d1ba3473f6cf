namespace Tolmira;

/// <summary>
/// Fades in to a resting alpha and out to nothing. A fade takes its whole time, however far it has to go, and each one
/// runs its callback exactly once: at its end, when another takes its place, or when it is stopped.
/// </summary>
public abstract class AlphaFade(float fadeInTime, float fadeOutTime) : Component, IEveryFrame
{
    protected bool action;
    protected float alpValue, targetAlpValue, changeAplSpeed;
    float endTime;
    Action? actionCallBack;

    protected abstract float Alpha { get; set; }

    public void StopActionAnim()
    {
        action = false;
        var callback = actionCallBack;
        actionCallBack = null;
        callback?.Invoke();
    }

    protected void FadeTo(float target, Action? callback)
    {
        StopActionAnim();
        actionCallBack = callback;
        var distance = target - Alpha;
        if (distance == 0)
        {
            StopActionAnim();
            return;
        }
        var duration = distance > 0 ? fadeInTime : fadeOutTime;
        targetAlpValue = target;
        changeAplSpeed = distance / duration;
        endTime = Clock.Now + duration;
        action = true;
    }

    public void EveryFrame()
    {
        if (!action)
            return;
        if (Clock.Now < endTime)
        {
            Alpha += changeAplSpeed * Clock.Delta;
            return;
        }
        Alpha = targetAlpValue;
        StopActionAnim();
    }
}

/// <summary>Fades one image. It fades in by itself whenever it comes into view.</summary>
public class ImageFade() : AlphaFade(0.3f, 0.1f)
{
    const float SameAlpha = 0.001f;

    public Image? image;
    bool restingAlphaKnown;

    /// <summary>The alpha at which a fade-in ends: the image's own, unless another was set before.</summary>
    public float AlpValue
    {
        get => alpValue;
        set => (alpValue, restingAlphaKnown) = (value, value >= 0);
    }

    protected override float Alpha { get => image!.Color.A; set => image!.Color = image.Color with { A = value }; }

    protected override void WhenStarted()
    {
        image ??= Object.Get<Image>();
        if (!restingAlphaKnown && image is not null)
            AlpValue = Alpha;
        FadeInAnim(null, true);
    }

    protected override void WhenEnabled()
    {
        if (restingAlphaKnown)                  // else the first start fades it in
            FadeInAnim(null, true);
    }

    /// <summary>Fades the image in, from nothing or from where it is. Never calls back when the image is missing or fading in already.</summary>
    public void FadeInAnim(Action? callback, bool reset)
    {
        if (!image.Exists || action && changeAplSpeed >= 0 && Math.Abs(targetAlpValue - alpValue) < SameAlpha)
            return;
        if (reset)
            Alpha = 0;
        FadeTo(alpValue, callback);
    }

    /// <summary>Fades the image out. Answers false, and never calls back, when the image is missing or fading out already.</summary>
    public bool FadeOutAnim(Action? callback)
    {
        if (!image.Exists || action && changeAplSpeed <= 0)
            return false;
        FadeTo(0, callback);
        return true;
    }
}

/// <summary>Fades everything below its object.</summary>
public class CanvasGroupFade() : AlphaFade(0.3f, 0.15f)
{
    public FadeGroup canvasGroup = null!;

    protected override float Alpha { get => canvasGroup.Alpha; set => canvasGroup.Alpha = value; }

    protected override void WhenCreated()
    {
        canvasGroup ??= Object.Get<FadeGroup>() ?? Object.Add(new FadeGroup());
        alpValue = Alpha;
    }

    public void FadeInAnim(Action? callback)
    {
        if (action && changeAplSpeed >= 0)
            return;
        Alpha = 0;
        FadeTo(alpValue, callback);
    }

    public void FadeOutAnim(Action? callback)
    {
        if (!action || changeAplSpeed > 0)
            FadeTo(0, callback);
    }

    public void ResetAlpha() => Alpha = alpValue;
}
