using System.Numerics;

namespace Tolmira;

/// <summary>
/// Waves of small arrows that run along the ways of the pieces while the player is idle, on boards where pieces do not only fall down.
/// </summary>
public class DirectionGuide : Component, IEveryFrame
{
    const float Headstart = 3, ArrowInterval = 0.2f, ArrowTime = 1;
    const float ArrowDepth = -10, CheatTime = 8;

    bool isRunning = true, isGuiding;
    float guidingTime, timeCount;

    protected override void WhenStarted() => timeCount = Math.Max(0, GameConfig.DIR_INTERVAL - Headstart);

    public void Pause() => isRunning = false;
    public void Resume() => isRunning = true;

    /// <summary>Sends out a wave of arrows now and then; a pause lets the running wave end.</summary>
    public void EveryFrame()
    {
        if (!isGuiding && !isRunning)
            return;
        timeCount += Clock.Delta;
        if (timeCount < (isGuiding ? guidingTime : GameConfig.DIR_INTERVAL))
            return;
        timeCount = 0;
        if (isGuiding)
            isGuiding = false;
        else
            DrawDirection();
    }

    public void DrawDirection()
    {
        guidingTime = 0;
        foreach (var head in LevelController.Current!.level.currentGrid.heads)
            if (head is { HasGenerator: true, next: not null })
                guidingTime = Math.Max(guidingTime, DrawPath(head));
        isGuiding = true;
    }

    /// <summary>Shows arrows along a path, one after another. Returns how many seconds they run.</summary>
    float DrawPath(CellModel head)
    {
        var count = 0;
        for (var cell = head; cell is not null; cell = cell.next, count++)
            StartRoutine(ShowArrow(cell, count * ArrowInterval));
        return (count - 1) * ArrowInterval + ArrowTime;
    }

    /// <summary>
    /// Shows developers an arrow on every cell: green where pieces drop in, red where a generator is off, blue where the level turns the flow. Arrows
    /// at the head of a path are broad, those at its end long.
    /// </summary>
    public void CheatShowDirection()
    {
        foreach (var cell in LevelController.Current!.level.currentGrid.ActiveCells().Where(static cell => cell.direction != Vector2.Zero))
        {
            if (cell.direction is { X: not 0, Y: not 0 })
                TolmiraDebug.LogErrorFormat("Cell{0} has wrong direction:{1}", cell.pos, cell.direction);
            if (PlaceArrow(cell) is { } arrow)
            {
                arrow.Name = $"cheatArrow_r{cell.row}c{cell.col}";
                arrow.LocalScale = new(cell.prev is null ? 2 : 1, cell.next is null ? 2 : 1, 1);
                arrow.setColor(cell.HasGenerator
                    ? cell.generatorEnable ? new(0.6f, 1, 0) : new(1, 0, 0)
                    : cell.rawDirection == -Vector2.UnitY ? new(1, 1, 1) : new(0, 1, 1));
                arrow.RunActions(new TolmiraDelayTime(CheatTime), new TolmiraDestroy(0));
            }
        }
    }

    IEnumerator<Wait> ShowArrow(CellModel cell, float delay)
    {
        if (cell.direction == Vector2.Zero || !LevelController.Current!.level.currentGrid.IsActiveCell(cell))
            yield break;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (PlaceArrow(cell) is not { } arrow)
            yield break;
        arrow.setOpacity(0);
        arrow.RunActions(new TolmiraFadeIn(0.2f), new TolmiraDelayTime(0.1f), new TolmiraFadeOut(0.2f), new TolmiraDestroy(0));
    }

    SceneObject? PlaceArrow(CellModel cell)
    {
        if (AssetUtility.InstantiatePrefab("Level/Grid/arrow_down") is not { } arrow)
            return null;
        Object.Add(arrow);
        arrow.LocalPosition = new(cell.col, cell.row, ArrowDepth);
        arrow.LocalAngles = new(0, 0, AngleOf(cell.direction));
        return arrow;
    }

    /// <summary>The angle for an arrow that points down by itself; for slanting ways it stays unturned.</summary>
    internal static float AngleOf(Vector2 direction) => direction.Y == 0 ? 90 * direction.X : direction.X == 0 ? 90 + 90 * direction.Y : 0;
}
