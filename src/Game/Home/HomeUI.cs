using System.Numerics;

namespace Tolmira;

/// <summary>
/// The display over the house: counters at the top, buttons in the corners. It slides out while a popup is open, and
/// <see cref="OnStart"/> is its one way back.
/// </summary>
public partial class HomeUI : Component
{
    const float InSeconds = 0.3f, OutSeconds = 0.2f, HintEvery = 2, DiskEvery = 1;

    static readonly Vector2 outside = new(400, 400);
    static readonly StageLocal<HomeUI?> current = new();

    public Text levelTxt = null!, starTxt = null!, coinTxt = null!, liveTxt = null!, amountLiveTxt = null!;

    /// <summary>The groups of the counters and of the buttons. Made larger than the screen, they carry what hangs at its edges out of view.</summary>
    public LayoutRect groupTop = null!, groupCenter = null!;

    public DialogUI dialogUI = null!;

    /// <summary>The bubble of everybody but the decorator.</summary>
    public DialogUI neighbourUI = null!;

    public RoomFeast feast = null!;
    public SceneObject starFlyParent = null!, addLive = null!, infinityLiveObj = null!, amountLiveObj = null!;
    public SceneObject treasureObj = null!, bestDeal = null!, packAds = null!, notiMission = null!, hintPlay = null!;

    Routine? hints;
    bool isDiskFull;

    public static HomeUI? Current => current.Value.Living;

    /// <summary>Whether all buttons of the home screen have come in.</summary>
    public bool Stands => groupCenter.SizeOffset == default;

    static UserConfig User => UserConfig.Instance;
    static bool HasWonAll => GameConfig.Instance.GetLevel(User.LevelPlay) is null;

    protected override void WhenCreated() => current.Value = this;

    protected override void WhenStarted()
    {
        WriteCounters();
        ShowTimers();
        packAds.Active = User.LevelPlay >= PackAdsPanel.FirstLevel;
        CallEvery(1, ShowTimers);
        CallEvery(DiskEvery, WatchDisk);
        if (User is { ProgressLost: 1, LevelPlay: 1 } && GameManager.Instance.HomeCount <= 1)
            TellOfLoss();                                   // also with the next start: who is startled closes the game
        UIBoxOverlay.Leave(PopupPanelCloseType.Close);
    }

    void WatchDisk()
    {
        if (Store.IsKept != isDiskFull)
            return;
        if (!isDiskFull)
            PromptInfo.Current?.ShowPrompt("Your progress can't be saved. Is the disk full?", 0);
        else
            PromptInfo.Current?.PromptFinished();
        isDiskFull = !isDiskFull;
    }

    /// <summary>
    /// Brings the display back, which hints at the play button until the next popup. Does nothing while the house shows something: the house then
    /// brings it back itself.
    /// </summary>
    /// <param name="done">Called when all has come in from outside. Whoever asks for that has something else to show than the play button.</param>
    public void OnStart(eIOHome how, Action? done = null)
    {
        if (MapManager.IsPerforming)
            return;
        switch (how)
        {
            case eIOHome.Home:
                groupTop.SizeOffset = groupCenter.SizeOffset = outside;
                UIIn(done);
                break;
            case eIOHome.Mission:
                UIInMission();
                break;
            case eIOHome.Shop:
                UIIn();
                break;
        }
        hints?.Stop();
        if (done is null)
            hints = CallEvery(HintEvery, HintPlay);
        WriteCounters();
    }

    public void ShowTreasure() =>
        treasureObj.Active = User.LevelPlay >= CommonConfig.OtherPromotionComeOutLevel && User.CurrentTreasure < DataTreasureConfig.Instance.data.Count;

    void WriteCounters()
    {
        levelTxt.Value = $"{User.LevelPlay}";
        levelTxt.Object.Parent!.Active = !HasWonAll;
        SetStarTxt();
        SetLiveTxt();
        CheckActiveNotiMission();
    }

    public void SetStarTxt() => SetStarTxt(User.Star);
    public void SetStarTxt(int star) => starTxt.Value = $"{star}";

    public bool CheckActiveNotiMission() => notiMission.Active = MissionPanel.IsActiveNotification();

    public void HintPlay()
    {
        if (HasWonAll || TutorialManager.Instance is { isRunningTut: true })
            return;                                         // there is nothing to play, or a lesson has a hand of its own
        Tween.StopAll(hintPlay);
        hintPlay.LocalScale = Vector3.One;
        hintPlay.ScaleTo(new(1.07f, 1.07f, 1), 0.22f).ThereAndBack();
    }

    /// <param name="done">Called when the buttons stand.</param>
    public void UIIn(Action? done = null)
    {
        Slide(groupTop, inside: true);
        Slide(groupCenter, inside: true).Then(() => done?.Invoke());
    }

    public void UIOut()
    {
        Slide(groupTop, inside: false);
        UIOutMission();
    }

    public void UIInMission() => Slide(groupCenter, inside: true);

    public void UIOutMission()
    {
        FlyPropsManager.Fade();
        hints?.Stop();
        Slide(groupCenter, inside: false);
    }

    /// <summary>Stops counters and buttons where they are, on their way in or out.</summary>
    internal void CancelHomeUITween()
    {
        Tween.StopAll(groupTop.Object);
        Tween.StopAll(groupCenter.Object);
    }

    static Tween Slide(LayoutRect group, bool inside)
    {
        Tween.StopAll(group.Object);
        return inside ? group.SizeTo(default, InSeconds).With(Ease.OutBack) : group.SizeTo(outside, OutSeconds).With(Ease.Linear);
    }
}
