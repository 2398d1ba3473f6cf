namespace Tolmira;

/// <summary>Which cells take part in a layer that is drawn on the corners between cells, and what it is drawn with.</summary>
public abstract class CornerItemChecker(GridModel grid)
{
    protected readonly GridModel grid = grid;

    public abstract bool VerifyCornerItem(int row, int col);

    /// <summary>Makes the piece on a corner between cells, by the corner's code of 1 to 15.</summary>
    public abstract SceneObject? CreateCornerItem(int id);

    /// <summary>The kind of piece that the layer is drawn for.</summary>
    public abstract ElementType BundleType();
}

/// <summary>The foam between cells of cotton candy.</summary>
public class FoamCornerItemChecker(GridModel grid) : CornerItemChecker(grid)
{
    public override bool VerifyCornerItem(int row, int col) => grid.GetCellAt(row, col)?.element is { isCottonCandy: true };

    public override SceneObject? CreateCornerItem(int id) => AssetUtility.InstantiatePrefab("Level/Foam/Foam" + id);

    public override ElementType BundleType() => ElementType.CottonCandy;
}
