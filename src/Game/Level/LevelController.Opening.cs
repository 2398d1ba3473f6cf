namespace Tolmira;

/// <summary>
/// The part of a play from the scene's start to the first move: the preview of the targets, the opening effects, the camera's tour.
/// </summary>
public partial class LevelController
{
    const string AboveBoard = "AboveGrid";

    /// <summary>Seconds from the moment when the preview begins to leave until the fairy has crossed the board and the targets are shown.</summary>
    const float OpeningSeconds = 1.4f;

    /// <summary>How much larger a target is that stands alone.</summary>
    const float AloneBy = 1.1f;

    static readonly (float scale, float seconds)[] IconPop = [(1.2f, 0.2f), (0.9f, 0.1f)];

    float openedAt;

    SceneObject? Fairy => bgHolder.Living?.Child("fairyEnter");

    /// <summary>Begins the camera's tour or, on a board that has none, the play. Without a camera, play begins where the tour would end.</summary>
    public void LevelDoStart()
    {
        if (!gridCamera.Exists)
        {
            if (level.currentGrid is { cameraInfo: { HasPreview: true } tour } board
                && board.cameraTargets.TryGetValue(Math.Abs(tour.cameraSequenceLevelBegin[^1]), out var first))
                board.GoOnAt(first);
            StartRoutine(DoStart());
            return;
        }
        gridCamera.MoveStartEvent += OnCameraMoveBegin;
        gridCamera.MovingEvent += OnCameraMove;
        gridCamera.MoveCompleteEvent += OnCameraMoveDone;
        if (level.currentGrid.cameraInfo is { HasPreview: true } track)
        {
            gridCamera.MoveCompleteEvent += DoStartAfterCameraSequenceOver;
            gridCamera.LookAtSequenceExceptFirst(track.cameraSequenceLevelBegin!);
        }
        else
            StartRoutine(DoStart());
    }

    /// <summary>Called when the preview of the targets begins to slide out.</summary>
    public void OnLevelPreviewMoveOut()
    {
        openedAt = TimeCount + OpeningSeconds;
        if (Fairy is { } fairy)
        {
            fairy.GetBelow<Figure>()?.Play("enter2");
            fairy.RunAction(new TolmiraDestroy(2));
        }
        CallAfter(0.9f, ShowTargetSlots);
    }

    void ShowPreview()
    {
        if (PopupPanelManager.Current is not { } popups)
        {
            LevelDoStart();
            return;
        }
        popups.Show<LevelRequirePreview>(PopupPanelShowType.OK);
        CallAfter(0.1f, () =>
        {
            if (Fairy is not { } fairy)
                return;
            fairy.Active = true;
            fairy.GetBelow<Figure>()?.Play("enter1");
        });
    }

    void DoStartAfterCameraSequenceOver(System.Numerics.Vector3 position)
    {
        gridCamera.MoveCompleteEvent -= DoStartAfterCameraSequenceOver;
        StartRoutine(DoStart());
    }

    /// <summary>Begins the play. Its first round starts before the step changes, so that generators still take it for the opening.</summary>
    IEnumerator<Wait> DoStart()
    {
        yield return Wait.Frame;
        Engine.isStable = false;
        PlayStep = LevelPlayStep.Playing;
        EventManager.ExecuteEvent(LEVEL_DOSTART_EVENT);
    }

    /// <summary>Fills the slots of the targets and hides them until the opening shows them.</summary>
    void InitTargetSlots()
    {
        if (!topBar.Exists)
            return;
        for (var i = 0; i < topBar.requires.Length; i++)
        {
            var slot = topBar.GetRequireObj(i);
            slot.Active = i < level.targets.Count;
            if (slot.Active)
                slot.Get<Require>()?.InitView(RequireType.LevelTopBar, level.targets[i]);
        }
        topBar.ArrangeSlots(level.targets.Count);
        topBar.GetTargetObj()?.Active = false;
    }

    /// <summary>Shows the first target of a level in the first slot, mirrored, if it asks for notes. Answers whether it does.</summary>
    public static bool InitMusicNoteLevel(TargetModel first, SceneObject slots) =>
        InitLevel(first, slots, first is { type: ItemType.Element, subType: (int)ElementType.MusicNote }, isMirrored: true);

    /// <summary>Shows the first target of a level in the first slot if it asks for jam. Answers whether it does.</summary>
    public static bool InitJamLevel(TargetModel first, SceneObject slots) => InitLevel(first, slots, first.type == ItemType.Jam);

    /// <summary>Shows the first target of a level in the first slot if it asks for something hidden. Answers whether it does.</summary>
    public static bool InitCollectionLevel(TargetModel first, SceneObject slots) => InitLevel(first, slots, first.type == ItemType.Collection);

    /// <summary>
    /// Shows the first target of a level in the first slot, mirrored, if it asks for the fairy's lollipop. Answers whether it does.
    /// </summary>
    public static bool InitWalkLevel(TargetModel first, SceneObject slots) =>
        InitLevel(first, slots, first is { type: ItemType.Element, subType: (int)ElementType.Lollipop }, isMirrored: true);

    static bool InitLevel(TargetModel first, SceneObject slots, bool isOfKind, bool isMirrored = false)
    {
        if (!isOfKind)
            return false;
        var slot = slots.Child(0);
        slot.Active = true;
        var widget = slot.Get<Require>()!;
        widget.InitView(RequireType.LevelTopBar, first);
        slot.LocalScale = new(AloneBy, AloneBy, 1);
        if (isMirrored)
            widget.ReverseUI();
        return true;
    }

    void ShowTargetSlots()
    {
        if (!topBar.Exists)
            return;
        topBar.GetTargetObj()?.Active = true;
        for (var i = 0; i < topBar.requires.Length; i++)
        {
            if (topBar.GetRequireObj(i) is not { Active: true } slot)
                continue;
            var full = slot.LocalScale;
            slot.LocalScale = new(0, 0, 1);
            slot.RunActions([.. IconPop.Select(step => new TolmiraScaleTo(step.seconds, step.scale, step.scale, 1)), new TolmiraScaleTo(0.1f, full)]);
        }
    }
}
