using System.Numerics;

namespace Tolmira;

/// <summary>
/// For developers only, because bubbles in levels don't rise: a column of bubbles rises by a cell with what they hold, and the piece above it comes
/// down to its foot.
/// </summary>
/// <param name="chain">The cell of the piece that comes down, then those of the bubbles below it.</param>
public class MoveBubbleCmd(List<CellModel> chain) : BaseCommand
{
    const float MoveTime = GameConfig.ANIM_BUBBLE_MOVE_TIME;

    protected override IEnumerator<float> Play()
    {
        Move(chain[0], chain[^1]);
        for (var i = 1; i < chain.Count; i++)
            Move(chain[i], chain[i - 1]);
        yield return MoveTime;

        for (var i = 1; i < chain.Count; i++)
            Engine.SwapCell(chain[i - 1], chain[i], withCover: true);
        foreach (var cell in chain)
        {
            cell.element?.isMoving = false;
            foreach (var view in ViewsOf(cell))
            {
                view.ResetPosition();
                view.AdjustZOrder(Shown!);
            }
        }
        Log.Write(LogKind.Info, "Done");
    }

    static void Move(CellModel from, CellModel to)
    {
        from.element?.isMoving = true;              // nothing slides away meanwhile
        foreach (var view in ViewsOf(from))
        {
            (view as Obstacle)?.ShowBubbleMove(new(to.col - from.col, to.row - from.row));
            view.Object.RunAction(new TolmiraMoveTo(MoveTime, new Vector3(to.col, to.row, Shown!.GetZOrder(to.row, to.col) + view.zOffset), false));
        }
    }

    static IEnumerable<ItemView> ViewsOf(CellModel cell) =>
        new ItemView?[] { ViewOf(cell.element), Shown?.GetObstacle(cell.obstacle) }.OfType<ItemView>();
}
