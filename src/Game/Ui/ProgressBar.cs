namespace Tolmira;

/// <summary>A bar that fills up towards a target, and tells when it arrives there and when it is full.</summary>
public class ProgressBar : Component, IEveryFrame
{
    public enum ProgressType { Speed, Step }

    public Image? fillImage;
    public Text? progressText, noticeText;
    public float minValue, maxValue = 1;

    /// <summary>False: the end is told one frame later, when the full bar has been seen.</summary>
    public bool invokeFinishImmedia = true;

    public ProgressType progressType;

    /// <summary>How far the bar moves: progressStep in a frame, progressSpeed in a second.</summary>
    public float progressStep = 0.05f, progressSpeed = 30;

    /// <summary>Called when the bar is full.</summary>
    public Action? finishedCallback;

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

    /// <summary>The bar only ever moves up; a target below counts as reached.</summary>
    public void SetValueTween(float per) => targetValue = Math.Min(per, maxValue);

    public void SetValueImmedia(float per)
    {
        targetValue = per;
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
        if (targetValue > currValue)
            CurrValue = Math.Min(currValue + (progressType == ProgressType.Step ? progressStep : progressSpeed * Clock.Delta), targetValue);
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
