namespace Tolmira;

/// <summary>A collectible that breaks free knocks away what still lies on its cells. Special pieces stay and don't go off.</summary>
public class OnCollectionCleanedCmd(CollectionModel model) : BlastCmd
{
    public override void Start()
    {
        for (var row = model.row; row < model.row + model.rowSpan; row++)
            for (var col = model.col; col < model.col + model.colSpan; col++)
                if (_gridModel.GetCellAt(row, col) is { enable: true, element: not { type: ElementType.Bomb } } cell)
                    Engine.Hit(cell, ElimSource.Bomb);
    }
}
