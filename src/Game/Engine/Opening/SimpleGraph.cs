using System.Text;

namespace Tolmira;

/// <summary>The pieces of a board as a graph of neighbours, in which the open colours of the opening board are decided.</summary>
public class SimpleGraph(GridRange range, List<GridRange> disjointRanges)
{
    // Neighbours are counted clockwise from the top, which is 0, so that the opposite side is always two steps on.
    public const int Down = 2, Left = 3;

    readonly Node?[,] nodes = new Node?[range.rowSpan, range.colSpan];
    int edges;

    /// <summary>The windows of the camera; each gets a move of its own.</summary>
    public readonly List<GridRange> disjointRanges = disjointRanges;

    public Node? GetNode(int row, int col) => range.Contains(row, col) ? nodes[row - range.minRow, col - range.minCol] : null;

    public IEnumerable<Node> Nodes => nodes.Cast<Node?>().OfType<Node>();

    /// <summary>Adds a node and links it with the neighbours that are there already, below it and on its left.</summary>
    public void AddNode(Node node)
    {
        nodes[node.key.row - range.minRow, node.key.col - range.minCol] = node;
        Link(node, GetNode(node.key.row - 1, node.key.col), Down);
        Link(node, GetNode(node.key.row, node.key.col - 1), Left);
    }

    void Link(Node node, Node? neighbour, int side)
    {
        if (neighbour is null)
            return;
        node.adj[side] = neighbour;
        neighbour.adj[(side + 2) % 4] = node;
        edges++;
    }

    /// <summary>The graph as text, the top row first, with the number of its links below.</summary>
    /// <param name="str">What comes before the graph.</param>
    /// <param name="beSimple">Of each piece only the number of colours that it could still get.</param>
    public string Print(string str, bool beSimple)
    {
        var text = new StringBuilder(str);
        for (var row = range.maxRow; row >= range.minRow; row--)
        {
            text.Append('\n');
            for (var col = range.minCol; col <= range.maxCol; col++)
                text.Append(GetNode(row, col) is not { } node ? "{  }" : beSimple ? node.SimpleToString() : node.ToString());
        }
        return text.Append("\nEdges:").Append(edges).ToString();
    }

    /// <summary>How many pieces have each colour, as text.</summary>
    public string PrintColorPool() =>
        string.Join(' ', Enum.GetValues<ElementColor>().Select(color => $"{color}:{Nodes.Count(node => node.color == color)}"));

    /// <summary>Bans a node's colour wherever it would complete a line or a square with the node. Earlier bans stay.</summary>
    public static void MarkNodeColor(Node node)
    {
        for (var side = 0; side < 4; side++)
            AffectColors(node, side);
    }

    static void AffectColors(Node node, int side)
    {
        if (node.adj[side] is not { } next)
            return;
        var color = node.color;
        var afterNext = next.adj[side];
        if (next.color != color)
        {
            if (afterNext?.color == color)
                next.BanColor(color);
            return;
        }
        afterNext?.BanColor(color);
        node.adj[(side + 2) % 4]?.BanColor(color);
        if (!GameConfig.MATCH_FOURSQUARE)
            return;
        int right = (side + 1) % 4, left = (side + 3) % 4;
        if (next.adj[right]?.color == color)
            node.adj[right]?.BanColor(color);
        else if (next.adj[left]?.color == color)
            node.adj[left]?.BanColor(color);
        if (node.adj[right]?.color == color)
            next.adj[right]?.BanColor(color);
    }

    /// <summary>One piece and the colours it may still get.</summary>
    public class Node
    {
        public readonly GridPosition key;
        public readonly Node?[] adj = new Node?[4];
        public readonly bool[] hasBorder = new bool[4];
        public readonly bool swapAble, matchAble;
        public readonly int colorGroupId;
        public ElementColor color;
        public bool isMarked;

        readonly int[] dyeWeights;

        /// <param name="weights">A weight for each colour; a piece whose colour is given, or doesn't matter, ignores them.</param>
        public Node(GridPosition key, int[] weights, ElementColor color, bool banMagicColor, bool canSwap, bool canMatch, int colorId)
        {
            this.key = key;
            this.color = color;
            swapAble = canSwap;
            matchAble = canMatch;
            colorGroupId = colorId;
            var isFree = color == ElementColor.None && canMatch;
            dyeWeights = isFree ? [.. weights] : [];
            Priority = isFree ? CountColors() : -1;
            if (banMagicColor)
                BanColor(ElementColor.MagicMirror);
        }

        /// <summary>How many colours are left to choose from; below 0 the colour is locked.</summary>
        public int Priority { get; private set; }
        public bool ColorLocked => Priority < 0;
        public ReadOnlySpan<int> DyeWeights => dyeWeights;

        public void LockColor(ElementColor color)
        {
            this.color = color;
            Priority = -1;
        }

        public void BanColor(ElementColor color)
        {
            if (ColorLocked)
                return;
            dyeWeights[(int)color] = 0;
            Priority = CountColors();
        }

        /// <summary>Allows a banned colour again, with the smallest weight there is.</summary>
        internal void ReverseColor(ElementColor color)
        {
            if (ColorLocked)
                return;
            dyeWeights[(int)color] = 1;
            Priority = CountColors();
        }

        public bool CanFormColor(ElementColor value) => color == value || (!ColorLocked && dyeWeights[(int)value] > 0);

        int CountColors()
        {
            var count = 0;
            foreach (var weight in dyeWeights)
                count += weight > 0 ? 1 : 0;
            return count;
        }

        public override string ToString() => $"({key},{color},{Priority})";

        /// <summary>How many colours are left to choose from, as wide as a gap of the printed graph.</summary>
        public string SimpleToString() => $"{Priority,4}";
    }
}
