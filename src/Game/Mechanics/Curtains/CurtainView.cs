namespace Tolmira;

/// <summary>The cloth over nine cells. It shows how the curtain stands, how it is drawn, and that something was hit behind it.</summary>
public class CurtainView : ItemView
{
    const string ANIM_NAME_CLOSED = "still_1", ANIM_NAME_OPENED = "still_2", ANIM_NAME_CLOSING = "close", ANIM_NAME_OPENING = "open";
    const string ANIM_AFFECTED_CLOSED = "shank_1", ANIM_AFFECTED_OPENED = "shank_2";
    const float MIN_TIME_BETWEEN_SHAKE = 0.2f;

    float _lastShakeTimePoint = float.NegativeInfinity;

    bool IsOpen => ((CurtainModel)model).isOpen;

    public override void InitView()
    {
        base.InitView();
        ShowStill();
    }

    /// <summary>The model has just changed.</summary>
    public void ShowSwitch()
    {
        ShowAnim(IsOpen ? ANIM_NAME_OPENING : ANIM_NAME_CLOSING, false, 0, true);
        SoundManager.Instance?.PlaySoundCurtains();
    }

    /// <param name="onlyWhenClosed">Behind the middle there is no cloth while it is open.</param>
    public void Shake(bool onlyWhenClosed)
    {
        if (Clock.RealNow - _lastShakeTimePoint < MIN_TIME_BETWEEN_SHAKE)
            return;
        _lastShakeTimePoint = Clock.RealNow;
        if (IsPlaying(ANIM_NAME_OPENING) || IsPlaying(ANIM_NAME_CLOSING) || IsOpen && onlyWhenClosed)
            return;
        ShowAnim(IsOpen ? ANIM_AFFECTED_OPENED : ANIM_AFFECTED_CLOSED, false, 0, true);
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        base.OnAnimCompleteDelegate(track);
        if (track.Name is ANIM_NAME_OPENING or ANIM_NAME_CLOSING)
            ShowStill();
    }

    void ShowStill() => ShowAnim(IsOpen ? ANIM_NAME_OPENED : ANIM_NAME_CLOSED, false, 0, true);
}
