using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Asks before a level is left in which a move has been made.</summary>
public class WarningPanel : PopupPanel
{
    public Require[] Requires = [];
    SceneObject lifeAtStake = null!;
    Text question = null!;

    bool quit;

    static LevelController? Level => LevelController.Current;

    protected override bool BelongsToPlay => true;

    /// <summary>Does nothing on a press beside the panel: a question about leaving wants an answer.</summary>
    protected override void BoxOverlayClick() { }

    public static SceneObject Layout()
    {
        var panel = new WarningPanel();
        SceneObject[] targets = [.. Enumerable.Range(0, Require.Most).Select(static _ => Require.Layout(165).Hidden())];
        panel.Requires = [.. targets.Select(static target => target.Get<Require>()!)];
        return Panel("WarningPanel", 900, 650,
            Title("Leave level?"),
            Picture("ui/heart-broken", 170).At(-280, 135).Take(out panel.lifeAtStake),
            Words("", 44, width: 480).Take(out panel.question),
            Box("Targets", 0, 0, targets).At(0, -75),
            PillButton("Leave", panel.OnConfirm, Pill.Red, 320, 120).At(Bottom, -190, 24),
            PillButton("Play on", panel.OnClose, Pill.Green, 320, 120).At(Bottom, 190, 24),
            CloseButton(panel.OnClose)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        quit = false;
        lifeAtStake.Active = Level is { HasTakenLife: true };
        question.Value = lifeAtStake.Active ? "You will lose a life, and you still need to collect:" : "You still need to collect:";
        question.Object.At(lifeAtStake.Active ? 95 : 0, 135);
        Require.ShowRow(Requires, RequireType.LevelFailed, 190, Level?.level.targets.Where(static target => !target.isComplete) ?? []);
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        if (!quit)
            return;
        if (UserConfig.Instance.HasLives)
            PopupPanelManager.Current?.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(haveTutorial: false, isReplay: true));
        else
            GameManager.Instance.LeaveLevel();
    }

    public void OnClose()
    {
        if (!IsHiding())
            Hide(PopupPanelCloseType.Close);
    }

    public void OnConfirm()
    {
        if (IsHiding() || Level is { IsDecided: true })
            return;
        quit = true;
        Level?.GiveUp();
        Hide(PopupPanelCloseType.Close);
    }
}
