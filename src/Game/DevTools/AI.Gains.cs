namespace Tolmira;

/// <summary>What an elimination would gain, for the robot that plays levels.</summary>
public partial class AI
{
    public EliminateResult EstimateEliminateResult(List<CellModel> cells, LevelModel level)
    {
        if (level.grids.Count == 0)
            return EliminateResult.None;
        var neighbours = new List<CellModel>();
        foreach (var cell in cells)
            foreach (var side in Engine.SIDE_DIRECTIONS)
                if (level.grids[0].GetCellByDirection(cell.row, cell.col, side) is { eliminateable: true } neighbour
                    && !cells.Contains(neighbour) && !neighbours.Contains(neighbour))
                    neighbours.Add(neighbour);
        return cells.Select(cell => GetEliminateResult(cell, level.targets, false))
            .Concat(neighbours.Select(cell => GetEliminateResult(cell, level.targets, true)))
            .Prepend(GetJamSpreadResult(cells))
            .FirstOrDefault(result => result != EliminateResult.None);
    }

    public EliminateResult GetJamSpreadResult(List<CellModel> cells)
    {
        var jammed = cells.Count(cell => cell.HasAddition && cell.hasJam);
        return jammed > 0 && jammed < cells.Count ? EliminateResult.JamSpread : EliminateResult.None;
    }

    public EliminateResult GetEliminateResult(CellModel cell, List<TargetModel>? targets, bool side)
    {
        if (cell.HasCollection && cell.addition is { hp: > 0 })
            return EliminateResult.CollectionCollect;
        if (cell.HasObstacle)
            return EliminateResult.ObstacleBreak;
        if (cell.element is not { } element)
            return EliminateResult.None;
        if (element.isCottonCandy)
            return EliminateResult.CottonCandyCollect;
        if (element.isFlyMob)
            return EliminateResult.FlyMobCollect;
        var isTarget = !side && targets?.Exists(target =>
            target.type == ItemType.Element && target.subType == (int)element.type && target.color == element.color) == true;
        return isTarget ? EliminateResult.TargetElementCollect : EliminateResult.None;
    }
}
