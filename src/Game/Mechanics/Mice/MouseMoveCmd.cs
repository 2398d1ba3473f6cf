using System.Numerics;

namespace Tolmira;

/// <summary>
/// A mouse runs to the box beside its own and slips into it. The board counts the way itself, so that the run ends on time
/// also when nobody sees it.
/// </summary>
public class MouseMoveCmd(MouseModel mouse, MiceHelper miceHelper) : BaseCommand
{
    const float SPEED = 1;                          // cells a second
    const float SlipsIn = 0.75f;                    // of the way: there the box begins to move
    const float EVENT_TIME = 1 / 6f;                // until the mouse has vanished in the box
    const float SettleTime = 0.9166667f;
    const float FigureScale = 0.61f;                // as large as it looks out of its box

    readonly CellModel fromCell = mouse.fromCell, toCell = mouse.toCell!;
    readonly Grid? board = Shown;
    Collection? mouseView;
    Vector3 moveDirection;
    float distance, timeCount;
    bool arrived, boxGone, keepWild;

    public override void Start()
    {
        fromCell.MouseState = toCell.MouseState = MouseState.MouseMoving;
        moveDirection = new(toCell.col - fromCell.col, toCell.row - fromCell.row, 0);
        MiceBox.LookAgain(fromCell);
        mouseView = board?.GetCollection(mouse.collectionModel);
        if (mouseView.Exists)
        {
            Show(mouseView, fromCell);
            board!.SetBetweenItemTopAndEffect(mouseView.Object);
            mouseView.Object.GetBelow<Figure>()?.Play("mice_run", true);
        }
        SoundManager.Instance?.MouseMove();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (arrived)
        {
            Settle(deltaTime);
            return;
        }
        distance += SPEED * deltaTime;
        if (IsSeen)
            mouseView!.Object.LocalPosition += moveDirection * (SPEED * deltaTime);
        if (!boxGone && distance > SlipsIn)
        {
            if (toCell.CanHideMice())
                ReachTargetCell();
            else
                boxGone = true;
        }
        if (boxGone && distance > 1)
        {
            KeepWild();
            Done();
        }
    }

    public override void Done()
    {
        if (!keepWild)
            miceHelper.RemoveWildMouse(mouse);
        base.Done();
    }

    internal static void Show(Collection view, CellModel cell)
    {
        view.Object.LocalScale = new(FigureScale, FigureScale, 1);
        view.Object.LocalPosition = new(cell.col, cell.row, GridDisplayData.MOUSE_MOVE_Z_OFFSET);
        view.Object.Active = true;
    }

    internal static void Hide(Collection view, CellModel? cell)
    {
        if (cell is not null)
            view.Object.LocalPosition = new(cell.col, cell.row, 0);
        view.Object.Active = false;
    }

    bool IsSeen => mouse.isValid && mouseView is { Exists: true, Object.Active: true };

    void Settle(float deltaTime)
    {
        timeCount += deltaTime;
        if (timeCount > EVENT_TIME && IsSeen)
        {
            Hide(mouseView!, toCell);
            MiceBox.LookAgain(toCell);
        }
        if (timeCount > SettleTime)
            Done();
    }

    void ReachTargetCell()
    {
        arrived = true;
        var box = board?.GetElement(toCell.element);
        box?.UpdateView();              // it still looks empty: the mouse is on its way into it
        SwapData();
        box?.ShowMouseMoveAnim(box.GetDirectionalName(new(moveDirection.X, moveDirection.Y), false));
        if (fromCell.element is { isMiceHolder: true } left)
            board?.GetElement(left)?.UpdateView();
    }

    /// <summary>Lets the mouse look for another box from the cell that it has reached, because the one there is gone.</summary>
    void KeepWild()
    {
        SwapData();
        (mouse.fromCell, mouse.toCell) = (toCell, null);
        keepWild = true;
    }

    void SwapData() => SwapData(mouse.collectionModel, fromCell, toCell);

    internal static void SwapData(CollectionModel collection, CellModel from, CellModel to)
    {
        from.collectionModel = null;
        to.collectionModel = collection;
        from.MouseState = to.MouseState = MouseState.Empty;
        Shown?.MoveCollection(collection, from.row, from.col, to.row, to.col);
        (collection.row, collection.col) = (to.row, to.col);
        collection.RefreshName();
    }
}
