namespace Tolmira;

/// <summary>A button that brightens under the finger, and is grey for as long as it can't be pressed.</summary>
public class HighLightButton : Button
{
    const float Brighter = 0.15f;

    /// <summary>Seconds to brighten, and to turn grey, from nothing to all of it. Turning back half-way takes half of that.</summary>
    public float transitionTime = 0.06f, transitionTimeGrayScale = 0.1f;

    Tone tone = null!;
    Tween? lighting, greying;

    protected override void WhenCreated() => tone = Object.Get<Tone>() ?? Object.Add(new Tone());

    protected override void ShowState(ControlState state, bool instant)
    {
        SetHighlight(state == ControlState.Pressed, instant);
        SetGrayScale(state == ControlState.Disabled, instant);
    }

    /// <summary>Sets how bright the button is: 0 as at rest, 1 as under the finger.</summary>
    public void SetHighlightPercentage(float share) => tone.Light = Math.Clamp(share, 0, 1) * Brighter;

    void SetHighlight(bool on, bool instant) =>
        Turn(ref lighting, tone.Light / Brighter, on, instant ? 0 : transitionTime, SetHighlightPercentage);

    void SetGrayScale(bool on, bool instant) =>
        Turn(ref greying, tone.Grey, on, instant ? 0 : transitionTimeGrayScale, share => tone.Grey = share);

    void Turn(ref Tween? running, float from, bool on, float seconds, Action<float> show)
    {
        var to = on ? 1 : 0;
        running?.Stop();
        running = null;
        if (seconds == 0)
            show(to);
        else if (from != to)
            running = Tween.Run(Object, seconds * Math.Abs(to - from), share => show(from + (to - from) * share)).With(Ease.Linear);
    }
}
