namespace Tolmira;

/// <summary>After every fourth swap the fairy walks on towards her house, as far as her road is clear.</summary>
public partial class Engine
{
    const int SwapsBetweenWalks = 4;

    int _swapsToWalk = SwapsBetweenWalks;

    bool WalkFairy()
    {
        if (grid.ship is not { } fairy || RoadOf(fairy) is not [.., { element.type: ElementType.FairyDestination }] road || --_swapsToWalk > 0)
            return false;
        _swapsToWalk = SwapsBetweenWalks;
        List<CellModel> way = [road[0], .. road.Skip(1).TakeWhile(static cell => !cell.HasObstacle && cell.element is null or { isMovable: true } or { type: ElementType.Lollipop })];
        if (way.Count < 2)
            return false;
        Queue(new FairyWalkCmd(fairy, way, road[^1] == road.ElementAtOrDefault(way.Count)));
        return true;
    }

    /// <summary>From her own cell on.</summary>
    List<CellModel> RoadOf(ElementModel fairy)
    {
        List<CellModel> road = [];
        for (var cell = grid.GetCellAt(fairy.position); cell is { roadNodeModel: { } node } && !road.Contains(cell); cell = grid.GetCellAt(node.NextGridPos()))
            road.Add(cell);
        return road;
    }
}
