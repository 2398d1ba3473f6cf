namespace Tolmira;

using Node = SimpleGraph.Node;

/// <summary>Recolours three pieces in every window of the camera, so that one swap there makes a line of three.</summary>
public class ForceSwapPair
{
    readonly SimpleGraph _graph;
    readonly int[] colorWeights = Engine.GetDefaultColorWeights();
    readonly List<(int first, int second)> directionList = [];
    GridRange currentRange;

    public ForceSwapPair(SimpleGraph graph)
    {
        _graph = graph;
        for (var first = 0; first < 4; first++)
            for (var second = first + 1; second < 4; second++)
                directionList.Add((first, second));
        IListExtensions.Shuffle(directionList);
    }

    /// <summary>Gives every window of the camera a move, if it has room for one.</summary>
    public void TryMakeThreeMatch()
    {
        foreach (var range in _graph.disjointRanges)
            TryMakeThreeMatchForRange(range);
    }

    void TryMakeThreeMatchForRange(GridRange range)
    {
        currentRange = range;
        List<Node> candidates = [.. _graph.Nodes.Where(node => node.swapAble && range.Contains(node.key))];
        var start = Chance.Int(0, candidates.Count);
        for (var i = 0; i < candidates.Count; i++)
            if (FindPotentialMatchThenDye(candidates[(start + i) % candidates.Count]))
                return;
    }

    bool FindPotentialMatchThenDye(Node node)
    {
        for (var color = 0; color < colorWeights.Length; color++)
        {
            if (colorWeights[color] <= 0 || (ElementColor)color == node.color)
                continue;
            foreach ((var first, var second) in directionList)
                if (CanMakeMatch(node, (ElementColor)color, first, second))
                    return true;
        }
        return false;
    }

    // Two neighbours of the node and a third piece get the colour, so that one swap into the node completes a line.
    bool CanMakeMatch(Node node, ElementColor color, int direction1, int direction2)
    {
        if (GetAdjNodeInRange(node, direction1) is not { } one || !one.CanFormColor(color)
            || GetAdjNodeInRange(node, direction2) is not { } other || !other.CanFormColor(color))
        {
            return false;
        }
        Node? third = null;
        if (GetAdjNodeInRange(one, direction1) is { } behindOne && CheckColor(behindOne, direction1, color) && CanSwapInto(node, other, direction2))
            third = behindOne;
        else if (GetAdjNodeInRange(other, direction2) is { } behindOther && CheckColor(behindOther, direction2, color) && CanSwapInto(node, one, direction1))
            third = behindOther;
        else if ((direction1 + direction2) % 2 == 0)
            third = PieceBeside(node, color, (direction1 + 1) % 4) ?? PieceBeside(node, color, (direction2 + 1) % 4);
        if (third is null)
            return false;
        DyeThenMarkNode(one, color);
        DyeThenMarkNode(other, color);
        DyeThenMarkNode(third, color);
        return true;
    }

    static bool CanSwapInto(Node node, Node neighbour, int side) => neighbour.swapAble && !node.hasBorder[side];

    Node? PieceBeside(Node node, ElementColor color, int side) =>
        GetAdjNodeInRange(node, side) is { } beside && beside.CanFormColor(color) && CanSwapInto(node, beside, side) ? beside : null;

    Node? GetAdjNodeInRange(Node node, int direction) =>
        node.adj[direction] is { } next && currentRange.Contains(next.key) ? next : null;

    // Beyond its far end the line must not meet its own colour, neither in a longer line nor in a square.
    static bool CheckColor(Node end, int direction, ElementColor color)
    {
        if (!end.CanFormColor(color) || end.adj[direction]?.color == color)
            return false;
        if (!GameConfig.MATCH_FOURSQUARE)
            return true;
        for (var turn = 1; turn <= 3; turn += 2)
            if (end.adj[(direction + turn) % 4] is { } side && side.color == color && side.adj[(direction + 2) % 4]?.color == color)
                return false;
        return true;
    }

    static void DyeThenMarkNode(Node node, ElementColor color)
    {
        if (node.color == color)
            return;
        node.color = color;
        SimpleGraph.MarkNodeColor(node);
    }
}
