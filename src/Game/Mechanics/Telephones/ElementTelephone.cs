namespace Tolmira;

/// <summary>The view of a telephone. Only the one whose turn it is rings, and it can be heard when tapped.</summary>
public class ElementTelephone : Element, IEveryFrame
{
    const string ANIM_NAME_STILL1 = "still_1", ANIM_NAME_STILL2 = "still_2", ANIM_NAME_CLICK = "click";
    const string ANIM_NAME_SILENT_TO_RINGING = "strike_1", ANIM_NAME_RINGING_TO_SILENT = "strike_2";
    const float RingsAfter = 0.2f, ClearSoundAfter = 0.05f;

    float delayRing;
    bool isListening;

    static bool IsLevelStarted => LevelController.Current is { PlayStep: > LevelPlayStep.Start };

    public bool IsCurrentTelephone() => Board.Living?.model.IsCurrentTelephone(element) == true;

    public override void InitView()
    {
        delayRing = 0;
        base.InitView();
    }

    /// <summary>
    /// Puts the telephone on its board, which alone knows whose turn it is to ring. The first one keeps quiet until the level starts.
    /// </summary>
    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        ListenForStart(IsCurrentTelephone() && !IsLevelStarted);
        ShowStillAnim();
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) => ShowStillAnim();

    public override void ShowStillAnim()
    {
        var rings = IsLevelStarted && IsCurrentTelephone();
        ShowAnim(rings ? ANIM_NAME_STILL2 : ANIM_NAME_STILL1, loop: rings);
    }

    public override void ShowClickAnim()
    {
        if (IsCurrentTelephone())
            SoundManager.Instance?.PlaySoundTelephone(SoundManager.TelephoneSoundType.Ring, 0);
        ShowAnim(ANIM_NAME_CLICK);
    }

    public override void OnHPChange()
    {
        base.OnHPChange();
        if (model.isDead)
            SoundManager.Instance?.PlaySoundTelephone(SoundManager.TelephoneSoundType.Clear, ClearSoundAfter);
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        base.OnAnimCompleteDelegate(track);
        if (track.Name is ANIM_NAME_SILENT_TO_RINGING or ANIM_NAME_RINGING_TO_SILENT)
            ShowStillAnim();
    }

    public void BeginRing() => delayRing = RingsAfter;

    /// <summary>Lets the telephone fall silent, unless it has just been hit and is falling apart.</summary>
    public void RingOff()
    {
        if (!model.isDead)
            ShowAnim(ANIM_NAME_RINGING_TO_SILENT);
    }

    public void ShowStillLevelBegin()
    {
        ShowStillAnim();
        ListenForStart(false);
    }

    void IEveryFrame.EveryFrame()
    {
        if (delayRing > 0 && (delayRing -= Clock.Delta) <= 0)
            ShowAnim(ANIM_NAME_SILENT_TO_RINGING);
    }

    protected override void WhenDestroyed()
    {
        ListenForStart(false);
        base.WhenDestroyed();
    }

    void ListenForStart(bool listen)
    {
        if (listen == isListening)
            return;
        isListening = listen;
        if (listen)
            EventManager.RegisterEvent(LevelController.LEVEL_DOSTART_EVENT, ShowStillLevelBegin);
        else
            EventManager.UnregisterEvent(LevelController.LEVEL_DOSTART_EVENT, ShowStillLevelBegin);
    }
}
