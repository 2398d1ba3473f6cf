using System.Numerics;

namespace Tolmira;

/// <summary>
/// The part of a play that helps while the player thinks: it hints at a possible move, shows the way pieces fall and lets cotton candy glitter.
/// </summary>
public partial class LevelController
{
    const float IdleInterval = 3;
    const int IdleChance = 30;      // of 100

    readonly List<CellViews> hinted = [];
    Routine? hintRoutine, idleRoutine;

    public static void StopHint() => Current?.StopSwapHint();

    /// <summary>
    /// Begins to hint, to show the way of pieces and to glitter, because the board waits for the player. During a lesson, which shows its own move,
    /// nothing begins.
    /// </summary>
    public void StartGuideActions()
    {
        if (TutorialManager.Instance is { isRunningTut: true })
            return;
        StartSwapHint();
        dirGuide?.Resume();
        StartIdleHint();
    }

    /// <summary>Called when a lesson has ended and no other has followed it at once.</summary>
    public void OnTutorFinished()
    {
        TolmiraDebug.LogFormat("LevelController OnTutorFinished");
        if (isMoveAble())
            StartGuideActions();                            // else the end of the round does it
    }

    void StopGuideActions()
    {
        StopSwapHint();
        dirGuide?.Pause();
        StopIdleHint();
    }

    void StartSwapHint()
    {
        StopSwapHint();
        hintRoutine = StartRoutine(OfferHints());
    }

    void StopSwapHint()
    {
        hintRoutine?.Stop();
        HideSwapHintAim();
        swapHintPair = null;
    }

    void StartIdleHint()
    {
        StopIdleHint();
        idleRoutine = StartRoutine(GlitterNowAndThen());
    }

    void StopIdleHint() => idleRoutine?.Stop();

    IEnumerator<Wait> OfferHints()
    {
        while (true)
        {
            yield return Wait.Seconds(GameConfig.HINT_INTERVAL);
            if (hinted.Exists(static views => views.IsHinting) || !IsOperatable(true) || !CanTeach || Input.Touches.Count > 0)
                continue;
            if (Engine.GetAllSwapablePairs(level.currentGrid.activeRange) is [var best, ..])
                ShowSwapHintAnim(best);
            else if (level.currentGrid.BombToTap is { } bomb)
                ShowBombClickHintAnim(bomb);
        }
    }

    void ShowBombClickHintAnim(CellModel cell)
    {
        HideSwapHintAim();                                  // a tap or a swipe in vain may have cut the last hint short
        Hint(ViewsOf(cell), Vector2.Zero);
    }

    public void ShowSwapHintAnim(SwapablePair pair)
    {
        HideSwapHintAim();
        swapHintPair = pair;
        ShowSwapHintAnim();
    }

    void ShowSwapHintAnim()
    {
        if (swapHintPair is not { } pair)
            return;
        var (moving, other) = (pair.activeCell, pair.passiveCell);
        if (pair.type != SwapType.Normal && moving.element is { isBomb: false } && other.element is { isBomb: true })
            (moving, other) = (other, moving);              // the special piece is what the move is about
        Hint(ViewsOf(moving), Way(moving, other));
        if (pair.type is SwapType.Square_Normal or SwapType.Striped_Normal or SwapType.Cross_Normal)
            return;

        // All pieces of the match nod except the one whose place the moving piece takes: that only makes room.
        var place = ViewsOf(other);
        if (pair is { type: SwapType.Normal, activeMatchInfo: { } match })
            foreach (var views in match.matchCells.Select(ViewsOf).Where(views => views.Piece != place.Piece).Distinct())
                Hint(views, Vector2.Zero);
        else
            Hint(place, Vector2.Zero);
    }

    void Hint(CellViews views, Vector2 way)
    {
        views.Hint(way);
        views.BringForward(this);
        hinted.Add(views);
    }

    void HideSwapHintAim()
    {
        foreach (var views in hinted)
        {
            views.Rest();
            views.ResetOrder(currGridView);
        }
        hinted.Clear();
    }

    IEnumerator<Wait> GlitterNowAndThen()
    {
        if (Engine.GetActiveCells(
            level.currentGrid, static cell => cell is { available: true, element.isCottonCandy: true }, true, int.MaxValue) is not { } cells)
            yield break;
        for (var next = 0; ;)
        {
            if (TolmiraFastRandom.Looks.Next(100) < IdleChance && cells[next] is { element.isCottonCandy: true } cell)
            {
                EffectController.Current?.Show("CottonCandy/CottonCandy_still", cell.row, cell.col, 1.6f);
                next = (next + 1) % cells.Length;
            }
            yield return Wait.Seconds(IdleInterval);
        }
    }
}
