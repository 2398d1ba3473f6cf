namespace Tolmira;

/// <summary>Decides every open colour of a graph, the pieces with the fewest colours to choose from first.</summary>
public class BfsDyeNode
{
    static readonly ElementColor[] Colors = Enum.GetValues<ElementColor>();

    readonly int[] defaultWeights = Engine.GetDefaultColorWeights();
    readonly Dictionary<ElementColor, ElementColorPairWeight>? markedWeights;
    readonly int[] colorsCounter = new int[Colors.Length];
    int noneColorCount;

    public BfsDyeNode(LevelModel? level)
    {
        if (level is { confUnmatchColors: null, ItemGeneratorManager: { } generators })
            markedWeights = generators.GetAvailableElementColorsWithMarkedJelly();
    }

    public void DoBfsDye(SimpleGraph graph)
    {
        List<SimpleGraph.Node> open = [.. graph.Nodes.Where(static node => node.matchAble)];
        noneColorCount = open.Count;
        while (open.Count > 0)
        {
            SortMostColorsFirst(open);
            var node = open[^1];
            open.RemoveLast();
            DyeThenMark(node);
        }
    }

    // Equals must keep their order from one round to the next, and the list is nearly sorted already.
    static void SortMostColorsFirst(List<SimpleGraph.Node> nodes)
    {
        for (var i = 1; i < nodes.Count; i++)
        {
            var node = nodes[i];
            var place = i;
            for (; place > 0 && nodes[place - 1].Priority < node.Priority; place--)
                nodes[place] = nodes[place - 1];
            nodes[place] = node;
        }
    }

    void DyeThenMark(SimpleGraph.Node node)
    {
        if (node.color == ElementColor.None)
        {
            if (noneColorCount > 3 || colorsCounter.Any(static count => count > 2))
            {
                node.color = GetRandomColor(node);
                node.isMarked = markedWeights is not null && markedWeights.TryGetValue(node.color, out var weight) && weight.RandomMarked();
            }
            else
            {
                node.color = GetSpecificColorForMinMatch(node);
            }
        }
        noneColorCount--;
        colorsCounter[(int)node.color]++;
        SimpleGraph.MarkNodeColor(node);
    }

    // The last pieces of a nearly empty board take the colour that is there most, so that three can meet.
    ElementColor GetSpecificColorForMinMatch(SimpleGraph.Node node)
    {
        if (node.Priority == 0)
            return ColorInNeed(node, nameof(GetSpecificColorForMinMatch));
        var best = ElementColor.None;
        var most = 0;
        foreach (var color in Colors)
        {
            if (node.DyeWeights[(int)color] <= 0 || colorsCounter[(int)color] < most)
                continue;
            best = color;
            most = colorsCounter[(int)color];
        }
        return best;
    }

    ElementColor GetRandomColor(SimpleGraph.Node node) =>
        node.Priority == 0 ? ColorInNeed(node, nameof(GetRandomColor)) : RandomByWeight(Colors, node.DyeWeights);

    // The neighbours leave no colour. Any colour of the level will do: the match that it may make is played in the opening round.
    ElementColor ColorInNeed(SimpleGraph.Node node, string operation)
    {
        TolmiraDebug.LogError($"UnMatchHandler::{operation}: NoColorToDie:{node.key}");
        return RandomByWeight(Colors, defaultWeights);
    }

    /// <summary>Draws one of the items, each as likely as its weight; the first when all weights are 0.</summary>
    public static T RandomByWeight<T>(ReadOnlySpan<T> items, ReadOnlySpan<int> weights)
    {
        var total = 0;
        foreach (var weight in weights)
            total += weight;
        var drawn = Chance.Int(0, total);
        for (var i = 0; i < items.Length; i++)
        {
            drawn -= weights[i];
            if (drawn < 0)
                return items[i];
        }
        return items[0];
    }
}
