namespace Tolmira;

/// <summary>Finds startled mice a box to hide in, if need be their own. A mouse for which there is none has been caught.</summary>
public class MiceHelper
{
    public List<MouseModel> wildMice { get; } = [];

    public void Update() => CheckIdleMouse();

    public void CheckIdleMouse()
    {
        for (var i = wildMice.Count - 1; i >= 0; i--)
        {
            var mouse = wildMice[i];
            if (mouse.toCell is not null)
                continue;
            mouse.toCell = TryFindMouseTarget(mouse.fromCell);
            if (mouse.toCell is null)
                CollectMouse(mouse);
            else
                Engine.Instance.StartMouseMoveCmd(mouse);
        }
    }

    /// <param name="collect">True when the hammer has caught the mouse, even if a box is left for it.</param>
    public void MouseTouched(MouseModel model, bool collect)
    {
        if (model.fromCell.MouseState == MouseState.MouseMoving)
            return;
        if (collect)
        {
            CollectMouse(model);
            return;
        }
        foreach (var other in wildMice)
        {
            if (other.collectionModel != model.collectionModel)
                continue;
            if (other.toCell == model.toCell && other.fromCell == model.fromCell)
                return;         // it is about to run anyway
            Outdate(other);
        }
        wildMice.Add(model);
    }

    public void CollectMouse(MouseModel mouse)
    {
        RemoveWildMouse(mouse);
        var collection = mouse.collectionModel;
        foreach (var other in wildMice)
            if (other.collectionModel == collection)
                Outdate(other);         // its run ends without the mouse
        if (LevelController.Current is { } play)
        {
            if (play.currGridView?.GetCollection(collection) is { } view)
                MouseMoveCmd.Show(view, mouse.fromCell);
            play.Collect(collection);
        }
        Engine.Instance.grid.collections.Remove(collection);
        mouse.fromCell.collectionModel = null;
    }

    public void RemoveWildMouse(MouseModel model)
    {
        if (wildMice.LastIndexOf(model) is var index and >= 0)
            wildMice.RemoveAt(index);
    }

    public void ClearWildMouse() => wildMice.Clear();

    /// <summary>The cell where a startled mouse can hide: a free box beside it, tried from a random side on, else its own; null for none.</summary>
    public CellModel? TryFindMouseTarget(CellModel fromCell)
    {
        var grid = Engine.Instance.grid;
        var first = Chance.Int(0, Engine.SIDE_DIRECTIONS.Length);
        for (var i = 0; i < Engine.SIDE_DIRECTIONS.Length; i++)
        {
            var side = Engine.SIDE_DIRECTIONS[(first + i) % Engine.SIDE_DIRECTIONS.Length];
            if (grid.GetCellByDirection(fromCell.row, fromCell.col, side) is { } cell && cell.CanHideNewMice() && !grid.IsBorderBlock(fromCell, cell))
                return cell;
        }
        return fromCell.CanHideMice() ? fromCell : null;
    }

    static void Outdate(MouseModel mouse)
    {
        mouse.isValid = false;
        if (Engine.Instance.currGridView?.GetCollection(mouse.collectionModel) is { } view)
            MouseMoveCmd.Hide(view, mouse.toCell);
    }
}
