namespace Tolmira;

/// <summary>Full nozzles wrap pieces in bubbles; these rise, and burst at the top.</summary>
public partial class Engine
{
    const float BubbleDelay = 0.2f;

    bool TriggerBubbleNozzles()
    {
        List<CellModel> aimedAt = [];
        foreach (var cell in GetWaitingTriggerCells(ElementType.BubbleNozzle))
        {
            var nozzle = cell.element!;
            var targets = GetActiveCells(grid, target => CellModel.VerifyBubbleWrapped(target) && !aimedAt.Contains(target), true, GameConfig.GetSpawnNumber(ElementType.BubbleNozzle));
            currGridView?.GetElement(nozzle).Living?.ShowTriggerAnim(targets, 0);
            if (targets is not null)
            {
                _commander.AddCommand(new SprayBubblesCmd(nozzle, targets), BubbleDelay);
                aimedAt.AddRange(targets);
            }
            nozzle.ResetTriggerCD();
        }
        return aimedAt.Count > 0;
    }

    /// <summary>Bubbles at the top of the board burst.</summary>
    bool BreakBubbles()
    {
        var bubbles = FindCells(static cell => cell.HasBubble);
        for (var i = bubbles.Count - 1; i >= 0; i--)
            if (bubbles[i].CanBreakBubble() || !grid.IsActiveCell(bubbles[i].prev))
                ObstacleDisappear(bubbles[i]);
        return bubbles.Count > 0;
    }
}
