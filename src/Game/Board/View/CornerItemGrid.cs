namespace Tolmira;

/// <summary>The pieces on the corners between cells, as their model has them.</summary>
public class CornerItemGrid(SceneObject holder, CornerItemGridModel model)
{
    const float Melts = 0.2f, InFront = -0.01f;

    readonly Dictionary<GridPosition, (SceneObject piece, int id)> cornerItemViews = [];

    /// <summary>The piece that is shown on a corner; null where there is none.</summary>
    internal SceneObject? GetCornerView(GridPosition corner) => cornerItemViews.GetValueOrDefault(corner).piece;

    public void RefreshViews(GridRange range)
    {
        for (var row = range.minRow; row <= range.maxRow + 1; row++)
            for (var col = range.minCol; col <= range.maxCol + 1; col++)
                Refresh(new(row, col));
    }

    void Refresh(GridPosition corner)
    {
        var id = model.GetItemID(corner);
        if (cornerItemViews.TryGetValue(corner, out var shown))
        {
            if (shown.id == id)
                return;
            cornerItemViews.Remove(corner);
            if ((shown.id & ~id) != 0)
                Melt(shown.piece);
            else
                AssetUtility.PoolDestroy(shown.piece, 0, false);
        }
        if (id == 0 || model.itemChecker.CreateCornerItem(id) is not { } piece)
            return;
        holder.Add(piece);
        piece.LocalPosition = new(corner.col - 0.5f, corner.row - 0.5f, 0);
        piece.Active = true;
        cornerItemViews[corner] = (piece, id);
    }

    /// <summary>Fades the piece of a corner that has lost a cell, in front of the one that takes its place.</summary>
    static void Melt(SceneObject piece)
    {
        TransformUtil.SetPositionZ(piece, InFront);
        piece.RunActions(new TolmiraSpineFadeOut(Melts), new TolmiraCallFunc(() =>
        {
            piece.SetAlpha(1);
            AssetUtility.PoolDestroy(piece, 0, false);
        }));
    }
}
