namespace Tolmira;

/// <summary>A bar that fills up towards a target, and tells when it arrives there and when it is full.</summary>
public class ProgressBar : Component, IEveryFrame
{
    public enum ProgressType { Speed, Step }

    public Image? fillImage;
    public Text? progressText, noticeText;
    public float minValue, maxValue = 1;

    /// <summary>Whether the end is told in the frame in which the bar is full. False waits for the next one, so that the full bar is seen.</summary>
    public bool invokeFinishImmedia = true;

    public ProgressType progressType;

    /// <summary>How far the bar moves: progressStep in a frame, progressSpeed in a second.</summary>
    public float progressStep = 0.05f, progressSpeed = 30;

    /// <summary>Called when the bar is full.</summary>
    public Action? finishedCallback;

    Action? onTweenCompleted;
    float targetValue, currValue;

    public float CurrValue
    {
        get => currValue;
        set
        {
            var before = currValue;
            currValue = Math.Clamp(value, minValue, maxValue);
            UpdateFillView();
            if (progressText.Exists)
                progressText.Value = StringUtil.ProgressString(Progress);
            if (value < maxValue || before >= value)
                return;
            if (invokeFinishImmedia || !Object.ActiveInScene)
                finishedCallback?.Invoke();
            else
                StartRoutine(FinishAfterFrame());
        }
    }

    float Progress => (currValue - minValue) / (maxValue - minValue);

    /// <summary>Lets the bar move up to a value. One that lies below counts as reached.</summary>
    /// <param name="onTweenCompleted">Called when the bar has arrived there.</param>
    public void SetValueTween(float per, Action? onTweenCompleted = null)
    {
        targetValue = Math.Min(per, maxValue);
        if (targetValue <= currValue)
            onTweenCompleted?.Invoke();
        else
            this.onTweenCompleted = onTweenCompleted;
    }

    public void SetValueImmedia(float per)
    {
        targetValue = Math.Min(per, maxValue);
        CurrValue = per;
    }

    public void SetNoticeText(string text)
    {
        if (noticeText.Living?.Object.Get<TextAddStringCycleEffect>() is { } dots)
            dots.SetBaseText(text);
        else
            noticeText.Living?.Value = text;
    }

    public void EveryFrame()
    {
        if (targetValue <= currValue)
            return;
        CurrValue = Math.Min(currValue + (progressType == ProgressType.Step ? progressStep : progressSpeed * Clock.Delta), targetValue);
        if (currValue == targetValue)
            onTweenCompleted?.Invoke();
    }

    protected virtual void UpdateFillView()
    {
        if (fillImage.Exists)
            fillImage.Fill = Progress;
    }

    protected override void WhenCreated() => CurrValue = currValue;

    IEnumerator<Wait> FinishAfterFrame()
    {
        yield return Wait.Frame;
        finishedCallback?.Invoke();
    }
}
