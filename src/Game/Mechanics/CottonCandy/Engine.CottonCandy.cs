namespace Tolmira;

/// <summary>After a round in which none of it was eliminated, cotton candy spreads.</summary>
public partial class Engine
{
    /// <summary>Lets cotton candy grow over one more piece: over a special one only where no plain one is in reach.</summary>
    bool SprawlCottonCandy()
    {
        var fromCreator = false;
        var sources = GetActiveCells(grid, ElementType.CottonCandy);
        if (sources is null)
        {
            fromCreator = true;
            sources = GetActiveCells(grid, ElementType.CottonCandyCreator);
        }

        List<CellModel> candidates = [];
        foreach (var source in sources ?? [])
            foreach (var side in SIDE_DIRECTIONS)
                if (grid.GetActiveCellAt(source.row + (int)side.Y, source.col + (int)side.X) is
                    { available: true, HasObstacle: false, HasConveyor: false, element.type: ElementType.Jelly or ElementType.Bomb } cell
                    && !grid.IsBorderBlock(source, cell) && !candidates.Contains(cell))
                    candidates.Add(cell);
        if (candidates.Count == 0)
            return false;

        candidates.RandomShuffle();
        var target = candidates.Find(static cell => cell.element!.isJelly) ?? candidates[0];
        Begin(fromCreator ? new SprawlCottonFromCreatorCmd(target) : new SprawlCottonCmd(target));
        return true;
    }
}
