using System.Numerics;

namespace Tolmira;

/// <summary>
/// The player's hand on the board: drag a piece, or tap it and then its neighbour; a second tap sets a special piece off.
/// Points are in cells, a cell's middle at its column and row.
/// </summary>
public partial class LevelController
{
    const float DoubleTapTime = 1;
    const float TapRoom = 0.3f;                 // in cells: a tap may tremble so far
    const float EnlargedBy = 2;
    const float InputLockTime = 0.5f;           // whoever still taps on the loading screen doesn't mean the board
    const float Push = 0.1f;                    // in cells: how far a piece is pushed that doesn't give way

    static readonly ElementShakeInfo[] shakesItsHead =
        [.. from way in (float[])[Push, -2 * Push, 2 * Push, -Push] select new ElementShakeInfo(new(way, 0), 0.08f)];

    float lockedUntil = InputLockTime;
    float clickTime;
    Vector2 downAt, finger;                     // where the touch began, and where it is
    bool isTap, isSecondTap;                    // what the touch looks like until it ends
    bool isWaiting;                             // the finger came down while pieces were falling
    Element? enlarged;
    Vector3 enlargedScale, enlargedPosition;

    /// <summary>Whether the board takes no touches; only the tools for developers ask for that.</summary>
    public bool IsShowTutor { get; set; }

    /// <summary>How many things forbid the long press that enlarges a piece; 0 allows it.</summary>
    public int TutorReferenceCount { get; set; }

    /// <summary>Whether only boosters work: pieces are neither swapped nor set off by taps.</summary>
    public bool MustUsePropWhenShowTutor { get; set; }

    /// <summary>Whether nothing on the board moves.</summary>
    public bool isMoveAble() => !isSwapping && shuffleCmd is null && Engine.isStable;

    /// <summary>Whether the board is at rest and the play is on, whatever moves are left.</summary>
    public bool IsOperableBasically() => TimeCount >= lockedUntil && PlayStep == LevelPlayStep.Playing && isMoveAble();

    /// <param name="isSimulatingCheck">True where the player must not interfere with the robot.</param>
    public bool IsOperatable(bool isSimulatingCheck) =>
        IsOperableBasically() && level.moves > 0 && !(isSimulatingCheck && LevelRobot.IsSimulating());

    /// <summary>Lets the board take no touch for so many seconds.</summary>
    internal void BlockBackBtn(float delay) => lockedUntil = TimeCount + delay;

    bool TakesTouches => IsOperatable(true) && !IsShowTutor;

    /// <summary>Whether the touch is the second half of a double click on a panel that has just left: on the board it means no tap.</summary>
    internal static bool IsLate => Input.Touches is [var first, ..] && PointerModule.IsLate(first.Finger);

    /// <summary>Whether a lesson may begin: the board lies open and at rest, and the player holds no booster.</summary>
    public bool CanTeach => IsOperableBasically() && TimeCount >= openedAt
        && IngameUI.Current is not { expandSetting: true } && LevelBottomBar.Current is null or { activeProp: PropsType.None };

    /// <summary>Ends a touch under way and the hint, and selects nothing, because the player turns to something else than a swap.</summary>
    public void LetGo()
    {
        HideSwapHintAim();
        swapActiveCell = swapPassiveCell = null;
        HideSelectAnim();
        isTap = false;                      // or the piece that was tapped last would answer once more
        currGridView?.toucher.Living?.CancelTouch();
    }

    void OnTouchBegan(Vector2 point)
    {
        downAt = finger = point;
        isTap = !IsLate;
        isWaiting = !TakesTouches;
        if (isWaiting)
            return;
        var cell = CellAt(point);
        if (LevelBottomBar.Current?.UsingProps(cell) == true || !IsAllowed(cell))
            return;
        HideSelectAnim();
        isSecondTap = cell is not null && cell == swapActiveCell && Clock.SceneNow - clickTime < DoubleTapTime;
        clickTime = Clock.SceneNow;
        swapPassiveCell = null;             // may be left from a touch that ended while pieces fell
        if (cell is not { swapable: true })
            swapActiveCell = null;
        else if (swapActiveCell is { } selected && Math.Abs(selected.row - cell.row) + Math.Abs(selected.col - cell.col) == 1)
            swapPassiveCell = cell;         // swapped when the finger is lifted
        else
            swapActiveCell = cell;
    }

    /// <summary>Once the board is at rest, treats a finger that came down while pieces fell as if it came down now, at its first place.</summary>
    void TakeWaitingTouch()
    {
        if (!isWaiting || !TakesTouches || currGridView?.toucher.IsPoiterUI == true)
            return;
        var now = finger;
        OnTouchBegan(downAt);
        OnTouchMoved(now);
    }

    void OnTouchMoved(Vector2 point)
    {
        PutEnlargedBack();
        var before = finger;
        finger = point;
        isTap &= Vector2.Distance(point, downAt) < TapRoom;
        if (!TakesTouches || MustUsePropWhenShowTutor)
            return;
        if ((swapPassiveCell ?? swapActiveCell) is not { } from || WayOut(from, before, point) is not var (rows, columns))
            return;
        if (level.currentGrid.GetActiveCellAt(from.row + rows, from.col + columns) is not { } target || !IsAllowed(target))
            return;
        if (!target.swapable)
        {
            Vector2 way = new(columns, rows);
            ViewsOf(from).Bounce(way);
            StandFast(target, [new(way * Push, 0.07f), new(way * -Push, 0.15f)]);
            return;
        }
        swapActiveCell = from;
        swapPassiveCell = target;
        DoSwap();
    }

    /// <summary>
    /// The side by which a finger leaves a cell; null while it doesn't. One frame may carry it far beyond the neighbour, so the line
    /// between the two places tells. Through a corner it goes up or down.
    /// </summary>
    static (int rows, int columns)? WayOut(CellModel cell, Vector2 from, Vector2 to)
    {
        if (PlaceOf(from) != (cell.row, cell.col) || PlaceOf(to) == (cell.row, cell.col))
            return null;
        var way = to - from;
        return ShareUntilEdge(from.Y - cell.row, way.Y) <= ShareUntilEdge(from.X - cell.col, way.X) ? (Math.Sign(way.Y), 0) : (0, Math.Sign(way.X));

        static float ShareUntilEdge(float offMiddle, float way) => way == 0 ? float.PositiveInfinity : (0.5f - offMiddle * Math.Sign(way)) / Math.Abs(way);
    }

    /// <summary>Shows that the chosen booster can't be used on this cell.</summary>
    public void Refuse(CellModel cell)
    {
        if (!cell.swapable)
        {
            StandFast(cell, shakesItsHead);
            return;
        }
        ViewsOf(cell).Bounce(Vector2.UnitX);            // no long shake: the piece may be swapped at once
        SoundManager.Instance?.SwapFail();
    }

    void StandFast(CellModel cell, ElementShakeInfo[] steps)
    {
        ViewsOf(cell).Shake(steps);
        currGridView?.ShakeCurtain(cell);
        SoundManager.Instance?.SwapFail();
    }

    void OnTouchEnded(Vector2 point)
    {
        PutEnlargedBack();
        isWaiting = false;
        if (isTap && swapPassiveCell is null && CellAt(point) is { element: { } tapped } cell)
        {
            var views = ViewsOf(cell);
            views.Piece?.OnTap();
            SoundManager.Instance?.PlayTapOnElementSound(tapped.type);
            views.Cover?.OnClick();
        }
        if (!TakesTouches || swapActiveCell is null)
            return;
        if (!isTap)
            swapActiveCell = swapPassiveCell = null;
        else if (swapPassiveCell is not null && !MustUsePropWhenShowTutor)
            DoSwap();
        else if (isSecondTap && SetOff(swapActiveCell))
            swapActiveCell = null;
        else
            ShowSelectAnim(swapActiveCell);
    }

    void OnLongPressed(Vector2 point)
    {
        if (!TakesTouches || TutorReferenceCount != 0)
            return;
        var cell = CellAt(point);
        if (!IsAllowed(cell) || LevelBottomBar.Current?.UsingProps(cell) == true || cell is not { swapable: true } || ViewsOf(cell).Piece is not { } view)
            return;
        enlarged = view;
        enlargedScale = view.Object.LocalScale;
        enlargedPosition = view.Object.LocalPosition;
        view.Object.LocalScale = new(EnlargedBy, EnlargedBy, 1);
        UpView(view.Object, 2);
    }

    void PutEnlargedBack()
    {
        if (enlarged.Exists)
        {
            enlarged.Object.LocalScale = enlargedScale;
            enlarged.Object.LocalPosition = enlargedPosition;
        }
        enlarged = null;
    }

    /// <summary>Sets off the special piece on a cell that was tapped twice; false where nothing can be set off.</summary>
    bool SetOff(CellModel bomb)
    {
        if (GameConfig.JOV_TYPE != 0 || MustUsePropWhenShowTutor || TutorialManager.Instance?.CtrlList.Count > 1 || !Engine.TriggerBombByClick(bomb))
            return false;
        ModelBinder.OnPropChanged(nameof(ModelPropKey.SuccessfulSwitch), null, 0);      // or what every few moves bring would drop once more
        Tell(bomb, bomb, success: true);
        if (!isPlayed)
            PayForPlay(countUnlimited: true);
        if (TutorialManager.Instance is { eTutorial: eTutorial.DoubleTapBomb or eTutorial.DoubleTapRocket or eTutorial.DoubleTapSquare } lessons)
            lessons.TutorialDone();
        return true;
    }

    void ShowSelectAnim(CellModel cell)
    {
        if (!selectAnim.Exists || currGridView is not { } view)
            return;
        var guides = view.GetHolder(GridHolderType.Guides);
        if (selectAnim.Parent != guides)
            guides.Add(selectAnim);
        selectAnim.LocalPosition = new(cell.col, cell.row, 0);
        selectAnim.Active = true;
    }

    void HideSelectAnim() => selectAnim.Living?.Active = false;

    static (int row, int col) PlaceOf(Vector2 point) => ((int)MathF.Floor(point.Y + 0.5f), (int)MathF.Floor(point.X + 0.5f));

    internal CellModel? CellAt(Vector2 point) => PlaceOf(point) is var (row, col) ? level.currentGrid.GetActiveCellAt(row, col) : null;

    /// <summary>Whether a cell may be touched: a running tutorial may forbid it.</summary>
    public static bool IsAllowed(CellModel? cell) => TutorialManager.Instance?.IsAllowMove(cell) != false;
}
