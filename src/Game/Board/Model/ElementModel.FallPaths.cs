namespace Tolmira;

/// <summary>How far a piece has come down each fall path, so that it never slides back up one.</summary>
public partial class ElementModel
{
    Dictionary<CellModel, int>? minPosWeights;

    public void InitMinPosWeights(CellModel? owner)
    {
        if (!Has(ItemRules.Movable))
            return;
        minPosWeights ??= [];
        minPosWeights.Clear();
        if (owner?.root != null)
            minPosWeights[owner.root] = owner.posWeight;
    }

    public void UpdateMinPosWeight(CellModel owner)
    {
        if (minPosWeights == null)
            InitMinPosWeights(owner);
        else if (owner.root != null)
            minPosWeights[owner.root] = owner.posWeight;
    }

    public void SwapMinPosWeights(ElementModel other) =>
        (minPosWeights, other.minPosWeights) = (other.minPosWeights, minPosWeights);

    /// <summary>
    /// Called when a belt has carried the piece to another cell: takes over how far that cell's last piece had come down its fall paths. The weights
    /// are null when no movable piece was there.
    /// </summary>
    public void TakeMinPosWeights(Dictionary<CellModel, int>? weights, CellModel owner)
    {
        if (weights is null)
            UpdateMinPosWeight(owner);
        else if (Has(ItemRules.Movable))
            minPosWeights = weights;
    }

    public Dictionary<CellModel, int>? CopyMinPosWeights() => minPosWeights is null ? null : new(minPosWeights);

    /// <summary>How many steps from the tail of the cell's path the piece was last; −1 when it has not been on that path.</summary>
    public int GetMinPosWeight(CellModel cell)
    {
        if (cell.root == null)
        {
            TolmiraDebug.LogError($"ElementModel: the cell lies on no fall path: {cell.pos}");
            return -1;
        }
        return minPosWeights != null && minPosWeights.TryGetValue(cell.root, out var weight) ? weight : -1;
    }
}
