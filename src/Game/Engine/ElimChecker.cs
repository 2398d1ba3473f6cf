namespace Tolmira;

/// <summary>
/// Lets matches, bombs and hits from the side reach an item only once in a wave, and a large item once on each of its cells. The next wave
/// begins with <see cref="Refresh"/>.
/// </summary>
public class ElimChecker
{
    const ElimSource CommonSources = ElimSource.Match | ElimSource.Side | ElimSource.Bomb | ElimSource.ColorBomb;

    readonly HashSet<ItemModel> hitItems = [];
    readonly HashSet<(ItemModel item, GridPosition pos)> hitCells = [];

    public bool PassMultipleHit(ElimSource source, ItemModel item, GridPosition hitPos)
    {
        if (source.Has(ElimSource.Side) && item is ElementModel { isDead: false, allowMultiSideElim: true })
            return true;
        if (!source.Has(CommonSources))
            return true;
        return item.isRanged ? hitCells.Add((item, hitPos)) : hitItems.Add(item);
    }

    public void Refresh()
    {
        hitItems.Clear();
        hitCells.Clear();
    }
}
