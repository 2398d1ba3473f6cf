namespace Tolmira;

/// <summary>
/// After every fourth swap the fairy walks on towards her house, as far as her path is clear. Once nothing is left on it she goes home.
/// </summary>
public partial class Engine
{
    const int SwapsBetweenWalks = 4;

    int swapsToWalk = SwapsBetweenWalks;

    bool WalkFairy()
    {
        if (--swapsToWalk > 0)
            return false;
        swapsToWalk = SwapsBetweenWalks;
        return SendFairy(home: false);
    }

    bool SendFairy(bool home)
    {
        if (grid.ship is not { isDead: false } fairy || RoadOf(fairy) is not [.., { element.type: ElementType.FairyDestination } house] road)
            return false;
        List<CellModel> way = [road[0], .. road.Skip(1).TakeWhile(IsClear)];
        if (home ? way.Count < road.Count - 1 : way.Count < 2)
            return false;
        Begin(new FairyWalkCmd(fairy, way, home ? house : null));
        return true;

        static bool IsClear(CellModel cell) =>
            !cell.HasObstacle && cell.addition is null or { IsRedCarpet: true }
            && cell.element is null or { isMovable: true } or { type: ElementType.Lollipop };
    }

    /// <summary>The cells of the fairy's road, from her own on.</summary>
    List<CellModel> RoadOf(ElementModel fairy)
    {
        List<CellModel> road = [];
        for (var cell = grid.GetCellAt(fairy.position); cell is { roadNodeModel: { } node } && !road.Contains(cell); cell = grid.GetCellAt(node.NextGridPos()))
            road.Add(cell);
        return road;
    }
}
