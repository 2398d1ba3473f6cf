namespace Tolmira;

/// <summary>A nozzle on the board's edge blows a bubble, which wraps the piece beside it.</summary>
public class AddBubbleCmd(CellModel cell, OutBubbleNozzleModel nozzle) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        if (!cell.CanBubbled)
            yield break;
        cell.WaitToReceive();
        var bubble = ObstacleModel.CreateBubble();
        bubble.SetPosition(cell.row, cell.col);
        cell.obstacle = bubble;
        SoundManager.Instance?.CreateBubble();
        Shown?.GetOutBubbleNozzle(nozzle)?.ShowPopAnim();
        yield return OutBubbleNozzle.Pops;
        cell.ForbidToReceive();
        if (Shown is not { } board)
            yield break;
        var view = AssetUtility.CreateObstacle(bubble);
        board.AddItem(view);
        view.ShowAnim("bubble_encase");
        ViewOf(cell.element)?.ShowAnim("bubble_encase");
    }
}
