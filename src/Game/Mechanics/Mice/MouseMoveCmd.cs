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

    readonly CellModel _fromCell = mouse.fromCell, _toCell = mouse.toCell!;
    readonly Grid? _board = Shown;
    Collection? _mouseView;
    Vector3 _moveDirection;
    float _distance, _timeCount;
    bool _arrived, _boxGone, _keepWild;

    public override void Start()
    {
        _fromCell.MouseState = _toCell.MouseState = MouseState.MouseMoving;
        _moveDirection = new(_toCell.col - _fromCell.col, _toCell.row - _fromCell.row, 0);
        MiceBox.LookAgain(_fromCell);
        _mouseView = _board?.GetCollection(mouse.collectionModel);
        if (_mouseView.Exists)
        {
            Show(_mouseView, _fromCell);
            _board!.SetBetweenItemTopAndEffect(_mouseView.Object);
            _mouseView.Object.GetBelow<Figure>()?.Play("mice_run", true);
        }
        SoundManager.Instance?.MouseMove();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (_arrived)
        {
            Settle(deltaTime);
            return;
        }
        _distance += SPEED * deltaTime;
        if (IsSeen)
            _mouseView!.Object.LocalPosition += _moveDirection * (SPEED * deltaTime);
        if (!_boxGone && _distance > SlipsIn)
        {
            if (_toCell.CanHideMice())
                ReachTargetCell();
            else
                _boxGone = true;
        }
        if (_boxGone && _distance > 1)
        {
            KeepWild();
            Done();
        }
    }

    public override void Done()
    {
        if (!_keepWild)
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

    bool IsSeen => mouse.isValid && _mouseView is { Exists: true, Object.Active: true };

    void Settle(float deltaTime)
    {
        _timeCount += deltaTime;
        if (_timeCount > EVENT_TIME && IsSeen)
        {
            Hide(_mouseView!, _toCell);
            MiceBox.LookAgain(_toCell);
        }
        if (_timeCount > SettleTime)
            Done();
    }

    void ReachTargetCell()
    {
        _arrived = true;
        var box = _board?.GetElement(_toCell.element);
        box?.UpdateView();              // it still looks empty: the mouse is on its way into it
        SwapData();
        box?.ShowMouseMoveAnim(box.GetDirectionalName(new(_moveDirection.X, _moveDirection.Y), false));
        if (_fromCell.element is { isMiceHolder: true } left)
            _board?.GetElement(left)?.UpdateView();
    }

    /// <summary>Lets the mouse look for another box from the cell that it has reached, because the one there is gone.</summary>
    void KeepWild()
    {
        SwapData();
        (mouse.fromCell, mouse.toCell) = (_toCell, null);
        _keepWild = true;
    }

    void SwapData() => SwapData(mouse.collectionModel, _fromCell, _toCell);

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
