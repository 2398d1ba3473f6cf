namespace Tolmira;

/// <summary>
/// Colours a board before its first round: pieces whose colour the level leaves open get one so that no match lies ready,
/// the pieces of a colour group share theirs, and every window of the camera offers a move.
/// </summary>
public class UnMatchHandler
{
    static readonly Direction[] Sides = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    /// <summary>The board that was coloured last. It still knows which colours fit where.</summary>
    public SimpleGraph? graph { get; private set; }

    public void UnmatchAll(GridModel grid)
    {
        graph = CreateGraphFromGridModel(grid);
        DyeColorGroups(graph);
        new BfsDyeNode(LevelController.Current?.level).DoBfsDye(graph);
        new ForceSwapPair(graph).TryMakeThreeMatch();
        ConvertGraphToGrid(grid, graph);
    }

    static SimpleGraph CreateGraphFromGridModel(GridModel grid)
    {
        var graph = new SimpleGraph(grid.range, GetRangesThatNeedToMakeMatch(grid));
        var weights = Engine.GetDefaultColorWeights();
        for (var row = grid.range.minRow; row <= grid.range.maxRow; row++)
        {
            for (var col = grid.range.minCol; col <= grid.range.maxCol; col++)
            {
                if (grid.GetCellAt(row, col) is not { available: true, element: { } element } cell || (!cell.swapable && !element.isElimByMatch))
                    continue;
                var group = element is { isJelly: true, subType: 1 } ? element.colorGroupId : -1;
                var node = new SimpleGraph.Node(cell.pos, weights, element.color, !element.isJelly, cell.swapable, element.isElimByMatch, group);
                for (var side = 0; side < Sides.Length; side++)
                    node.hasBorder[side] = grid.GetBorder(row, col, Sides[side]) is not null;
                graph.AddNode(node);
            }
        }
        return graph;
    }

    static List<GridRange> GetRangesThatNeedToMakeMatch(GridModel grid) =>
        [.. grid.cameraTargets.Values.Select(static point => point.cellRangeBelongToThisPoint)];

    // Groups get different colours for as long as there are enough.
    static void DyeColorGroups(SimpleGraph graph)
    {
        List<int> colors = [];
        foreach (var group in graph.Nodes.Where(static node => node.colorGroupId >= 0).GroupBy(static node => node.colorGroupId).ToList())
        {
            if (colors.Count == 0)
                colors = Engine.GetAllUsedColorTypes();
            var index = Chance.Int(0, colors.Count);
            foreach (var node in group)
                node.LockColor((ElementColor)colors[index]);
            colors.RemoveAt(index);
        }
    }

    static void ConvertGraphToGrid(GridModel grid, SimpleGraph graph)
    {
        foreach (var node in graph.Nodes)
        {
            var element = grid.GetCellAt(node.key)!.element!;
            if (element.isBomb)
                continue;
            if (element.isJelly && element.color == ElementColor.None && node is { colorGroupId: < 0, isMarked: true })
                element.type = ElementType.MarkedJelly;
            element.color = node.color;
        }
    }
}
