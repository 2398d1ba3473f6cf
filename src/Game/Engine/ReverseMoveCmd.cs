using System.Numerics;

namespace Tolmira;

/// <summary>For developers: moves a piece, with what covers it, against the flow into another cell.</summary>
public class ReverseMoveCmd(CellModel fromCellModel, CellModel toCellModel) : BaseCommand
{
    const float CellsPerSecond = 4;

    float moved;

    public override void Start()
    {
        Engine.ReplaceCell(toCellModel, fromCellModel);
        fromCellModel.RemoveObstacle();
        fromCellModel.RemoveElement();
        toCellModel.WaitToReceive();
        toCellModel.element?.isMoving = true;
        ViewOf(toCellModel.element)?.ShowFallingAnim(-toCellModel.direction);
        Shown?.GetObstacle(toCellModel.obstacle)?.ShowFallingAnim(-toCellModel.direction);
        Update(0);
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        moved += CellsPerSecond * deltaTime;
        // The piece is placed by the cell that it leaves, and after half the way by the new one: a teleporter may lie between the two.
        var isLeaving = moved < 0.5f;
        var cell = isLeaving ? fromCellModel : toCellModel;
        var flow = fromCellModel.isOutTeleporter && isLeaving ? fromCellModel.direction : toCellModel.direction;
        var place = new Vector2(cell.col, cell.row) + flow * (isLeaving ? -moved : MathF.Max(0, 1 - moved));
        Show(ViewOf(toCellModel.element), place);
        Show(Shown?.GetObstacle(toCellModel.obstacle), place);
        if (moved >= 1 || toCellModel.element is not { isDead: false })
            Done();
    }

    public override void Done()
    {
        toCellModel.element?.isMoving = false;
        toCellModel.ResetCellReceiveModeOnStable();
        ViewOf(toCellModel.element)?.ShowDroppedAnim(-toCellModel.direction);
        Shown?.GetObstacle(toCellModel.obstacle)?.ShowDroppedAnim(-toCellModel.direction);
        base.Done();
    }

    static void Show(ItemView? view, Vector2 place)
    {
        if (view.Exists)
            TransformUtil.SetPositionXY(view.Object, place.X, place.Y);
    }
}
