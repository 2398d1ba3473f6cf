namespace Tolmira;

/// <summary>A mouse that has been startled: where it is and where it runs to.</summary>
public class MouseModel(CollectionModel mouse, CellModel cell)
{
    public CollectionModel collectionModel { get; } = mouse;
    public CellModel fromCell { get; set; } = cell;
    public CellModel? toCell { get; set; }

    /// <summary>False once the mouse has been caught, or startled again and given a new model.</summary>
    public bool isValid { get; set; } = true;

    public override string ToString() =>
        $"[MouseModel] cm:{collectionModel.pos} from:{fromCell.pos}{(toCell is null ? "" : $" to:{toCell.pos}")}";
}
