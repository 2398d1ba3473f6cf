namespace Tolmira;

/// <summary>Finds what is in the way, for clovers that have no better target.</summary>
public class DefaultTargetFinder : TargetFinder
{
    public DefaultTargetFinder() => Priority = DEFAULT_TARGET;

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        cell.obstacle is { type: ObstacleType.Pretzel } || cell.element is { type: not (ElementType.Jelly or ElementType.FireWork) } ? Priority : NoTarget;
}
