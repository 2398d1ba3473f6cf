using System.Numerics;

namespace Tolmira;

/// <summary>
/// The player's hand on the board: drag a piece, or tap it and then its neighbour; a second tap sets a special piece off.
/// Points are in cells, a cell's middle at its column and row.
/// </summary>
public partial class LevelController
{
    const float DoubleTapTime = 1;
    const float EnlargedBy = 2;
    const float InputLockTime = 0.5f;           // whoever still taps on the loading screen doesn't mean the board

    float clickTime;
    Element? enlarged;
    Vector3 enlargedScale, enlargedPosition;

    /// <summary>Nothing on the board moves.</summary>
    public bool isMoveAble() => !isSwapping && shuffleCmd is null && Engine.isStable;

    /// <summary>The board is at rest and the play is on, whatever moves are left.</summary>
    public bool IsOperableBasically() => TimeCount >= InputLockTime && PlayStep == LevelPlayStep.Playing && isMoveAble();

    /// <param name="isSimulatingCheck">The player must not interfere with the robot.</param>
    public bool IsOperatable(bool isSimulatingCheck) =>
        IsOperableBasically() && level.moves > 0 && !(isSimulatingCheck && LevelRobot.IsSimulating());

    /// <summary>The player's hand turns to something else than a swap: a touch under way ends, and nothing is selected.</summary>
    public void LetGo()
    {
        swapActiveCell = swapPassiveCell = null;
        HideSelectAnim();
        currGridView?.toucher.Living?.CancelTouch();
    }

    void OnTouchBegan(Vector2 point)
    {
        if (!IsOperatable(true))
            return;
        var cell = CellAt(point);
        if (!IsAllowed(cell) || LevelBottomBar.Current?.UsingProps(cell) == true)
            return;
        HideSelectAnim();
        if (cell is not null && cell == swapActiveCell && Clock.SceneNow - clickTime < DoubleTapTime)
            SetOff(cell);
        clickTime = Clock.SceneNow;
        if (cell is not { swapable: true })
            swapActiveCell = null;
        else if (swapActiveCell is { } selected && Math.Abs(selected.row - cell.row) + Math.Abs(selected.col - cell.col) == 1)
            swapPassiveCell = cell;         // swapped when the finger leaves it
        else
            swapActiveCell = cell;
    }

    void OnTouchMoved(Vector2 point)
    {
        PutEnlargedBack();
        var (row, col) = PlaceOf(point);
        if (!IsOperatable(true) || swapActiveCell is null || !level.currentGrid.IsActiveCell(row, col))
            return;
        var from = swapPassiveCell ?? swapActiveCell;
        var (rows, columns) = (Math.Sign(row - from.row), Math.Sign(col - from.col));
        if (rows != 0)
            columns = 0;
        else if (columns == 0)
            return;
        if (level.currentGrid.GetCellAt(from.row + rows, from.col + columns) is not { swapable: true } target || !IsAllowed(target))
            return;
        swapActiveCell = from;
        swapPassiveCell = target;
        DoSwap();
    }

    void OnTouchEnded(Vector2 point)
    {
        PutEnlargedBack();
        if (swapPassiveCell is null && CellAt(point) is { element: { } tapped } cell)
        {
            var views = ViewsOf(cell);
            views.Piece?.ShowClickAnim();
            SoundManager.Instance?.PlayTapOnElementSound(tapped.type);
            views.Cover?.OnClick();
        }
        if (!IsOperatable(true) || swapActiveCell is null)
            return;
        if (swapPassiveCell is not null)
            DoSwap();
        else
            ShowSelectAnim(swapActiveCell);
    }

    void OnLongPressed(Vector2 point)
    {
        if (!IsOperatable(true))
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

    void SetOff(CellModel bomb)
    {
        if (GameConfig.JOV_TYPE != 0 || TutorialManager.Instance?.CtrlList.Count > 1 || !Engine.TriggerBombByClick(bomb))
            return;
        Tell(bomb, bomb, success: true);
        if (!isPlayed)
            PayForPlay(countUnlimited: true);
        if (TutorialManager.Instance is { eTutorial: eTutorial.DoubleTapBomb or eTutorial.DoubleTapRocket or eTutorial.DoubleTapSquare } lessons)
            lessons.TutorialDone();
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

    /// <summary>A tutorial lets only its own cells be touched.</summary>
    public static bool IsAllowed(CellModel? cell) => TutorialManager.Instance?.IsAllowMove(cell) != false;
}
