using System.Numerics;

namespace Tolmira;

/// <summary>New cotton candy takes a cell at once; the piece there is seen until the foam covers it. It is lost, not eliminated.</summary>
public abstract class GrowCottonCmd(CellModel targetCell) : BaseCommand
{
    protected readonly CellModel _targetCell = targetCell;
    protected readonly Grid? _board = Shown;
    readonly List<SceneObject> foam = [];
    Element? oldView;

    /// <summary>The view of the new piece. It is hidden unless a command shows it, because the foam is drawn on the cell's corners.</summary>
    protected Element? _newView { get; private set; }

    protected void Grow()
    {
        var old = _targetCell.element!;
        var cotton = ElementModel.CreateCottonCandy();
        oldView = _board?.GetElement(old);
        Engine.ReplaceElement(old, cotton, false, true);
        _newView = _board?.GetElement(cotton);
        LevelController.Current?.level.TryAddReqItemToTargets(ItemType.Element, (int)ElementType.CottonCandy, ElementColor.None);
        Engine.grid.cornerModel?.Refresh(cotton.range);
    }

    public override void Done()
    {
        foreach (var piece in foam)
            AssetUtility.PoolDestroy(piece, 0, false);
        if (_board.Exists)
        {
            _board.DestroyItem(oldView);
            _board.UpdateCornerItemViews(new(_targetCell.row, _targetCell.col, 1, 1));
        }
        base.Done();
    }

    /// <summary>Adds foam that is seen until the board draws its own.</summary>
    protected SceneObject? Add(Grid board, string path, Vector3 place)
    {
        if (AssetUtility.InstantiatePrefab(path) is not { } piece)
            return null;
        board.GetHolder(GridHolderType.Foams).Add(piece);
        (piece.LocalPosition, piece.Active) = (place, true);
        foam.Add(piece);
        return piece;
    }

    /// <summary>The template for the foam of a single cell at one of its corners.</summary>
    protected static string FoamOf(GridPosition corner, int row, int col) => $"Level/Foam/Foam{(row == corner.row ? 1 : 4) << (col == corner.col ? 1 : 0)}";
}
