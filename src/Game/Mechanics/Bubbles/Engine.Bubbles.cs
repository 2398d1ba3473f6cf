namespace Tolmira;

/// <summary>Full nozzles wrap pieces in bubbles, and bubbles at the top of the board burst.</summary>
public partial class Engine
{
    const float BubbleDelay = 0.2f;

    bool TriggerBubbleNozzles()
    {
        List<CellModel> aimedAt = [];
        foreach (var cell in GetWaitingTriggerCells(ElementType.BubbleNozzle))
        {
            var nozzle = cell.element!;
            var targets = GetActiveCells(
                grid, target => CellModel.VerifyBubbleWrapped(target) && !aimedAt.Contains(target), true,
                GameConfig.GetSpawnNumber(ElementType.BubbleNozzle));
            currGridView?.GetElement(nozzle)?.ShowTriggerAnim();
            if (targets is not null)
            {
                Begin(new SprayBubblesCmd(nozzle, targets), BubbleDelay);
                aimedAt.AddRange(targets);
            }
            nozzle.ResetTriggerCD();
        }
        return aimedAt.Count > 0;
    }

    /// <summary>Lets the nozzles on the board's edge blow so many bubbles, each nozzle at its own cell.</summary>
    public void SprayOutBubbles(int amount)
    {
        var ready = grid.outBubbleNozzles.FindAll(nozzle => grid.GetActiveCellAt(nozzle.targetPos.row, nozzle.targetPos.col) is { CanBubbled: true });
        if (amount < ready.Count)
            ready.RandomShuffle();
        foreach (var nozzle in ready.Take(amount))
            Begin(new AddBubbleCmd(grid.GetCellAt(nozzle.targetPos)!, nozzle));
    }

    /// <summary>Bursts the bubbles at the top of the board, and lets the nozzles on its edge blow as many new ones as the board then lacks.</summary>
    bool BreakBubbles()
    {
        var bubbles = FindCells(static cell => cell.HasBubble);
        for (var i = bubbles.Count - 1; i >= 0; i--)
            if (bubbles[i].CanBreakBubble() || !grid.IsActiveCell(bubbles[i].prev))
                ObstacleDisappear(bubbles[i]);
        var missing = grid.maxActiveBubbleNum - bubbles.Count(static cell => cell.HasBubble);
        if (missing > 0)
            SprayOutBubbles(missing);
        return bubbles.Count > 0 || missing > 0;
    }
}
