using System.Numerics;

namespace Tolmira;

/// <summary>
/// The part of a play that follows the board camera: a board larger than the picture is played through the camera's window, and the cells inside it
/// are the board's active range.
/// </summary>
public partial class LevelController
{
    const float Inset = 0.00001f, RoomBelow = 2;

    GridRange rangeBeforeCameraMove;

    void RefreshActiveRange()
    {
        var (grid, before) = (level.currentGrid, visibilityRange);
        if (gridCamera.Living?.viewport is { } window)
        {
            var inView = grid.range.intersection(
                new(window.start.row, window.start.col, window.end.row - window.start.row, window.end.col - window.start.col));
            if (inView.isValid)
                grid.activeRange = inView;
        }
        var (range, scale) = (grid.activeRange, boardScale);
        visibilityRange = new(
            scale * (range.minCol - 1) + Inset, scale * (range.minRow - 1) - RoomBelow + Inset,
            scale * (range.colSpan + 1) - 2 * Inset, scale * (range.rowSpan + 1) + RoomBelow - 2 * Inset);
        if (visibilityRange != before)
            Engine.UpdateEleVisibility();
    }

    void OnCameraMoveBegin(Vector3 position)
    {
        rangeBeforeCameraMove = level.currentGrid.activeRange;
        HideAllNozzles();
        StopGuideActions();
    }

    void OnCameraMove(Vector3 position) => RefreshActiveRange();

    void OnCameraMoveDone(Vector3 position)
    {
        RefreshActiveRange();
        var board = level.currentGrid;
        // Cells that the picture's edge cuts in half don't belong to the active range.
        board.GoOnAt(board.cameraTargets[board.cameraInfo.curCameraTarget]);
        DeleteBubbleMoveOutScreen();
        currGridView?.UpdateWaterView();
        ShowActiveNozzles();
        StartGuideActions();
    }

    public void HideAllNozzles()
    {
        foreach (var nozzle in level.currentGrid.outBubbleNozzles)
            currGridView?.GetOutBubbleNozzle(nozzle)?.Object.Active = false;
    }

    public void ShowActiveNozzles()
    {
        foreach (var nozzle in level.currentGrid.outBubbleNozzles)
            if (level.currentGrid.IsActiveCell(nozzle.targetPos.row, nozzle.targetPos.col))
                currGridView?.GetOutBubbleNozzle(nozzle)?.Object.Active = true;
    }

    /// <summary>Removes the bubbles that the camera's window has left behind.</summary>
    void DeleteBubbleMoveOutScreen()
    {
        var grid = level.currentGrid;
        if (!gridCamera.isLevelBeginSequenceOver || grid.activeRange == rangeBeforeCameraMove)
            return;
        foreach (var cell in grid.AllCells())
        {
            if (!rangeBeforeCameraMove.Contains(cell.pos) || grid.IsActiveCell(cell) || cell.obstacle is not { type: ObstacleType.Bubble } bubble)
                continue;
            bubble.hp = 0;
            cell.RemoveObstacle();
            currGridView?.DestroyItem(currGridView.GetObstacle(bubble));
        }
    }

    /// <summary>
    /// Whether the camera may go on to its next window: only in levels that ask for notes, letters, jam or treasure, once this window has nothing
    /// left to do for them.
    /// </summary>
    public bool TargetCompeleteCurrentScreen() => TargetCompeleteInRange(level.currentGrid.activeRange);

    public bool TargetCompeleteInRange(GridRange range)
    {
        var notes = mode.HasType(LevelModeType.ExitMusicNote);
        var envelopes = mode.HasType(LevelModeType.FindEnvelope);
        var jam = mode.HasType(LevelModeType.SprawlJam);
        var treasure = mode.HasType(LevelModeType.FindTreasure);
        return (notes || envelopes || jam || treasure) && !level.currentGrid.AllCells().Any(cell => range.Contains(cell.pos) && HoldsBack(cell));

        bool HoldsBack(CellModel cell) => notes && cell.element is { isMusicNote: true }
            || envelopes && cell is { HasAddition: true, collectionModel.isCollected: false }
            || jam && cell.CanJam
            || treasure && cell.element is { isWaffle: true, subType: 1 };
    }
}
