namespace Tolmira;

/// <summary>A row and a column of a map.</summary>
public readonly record struct Vector2i(int x, int y);

/// <summary>Finds the shortest way between two cells of a map, never diagonally; a 0 in the map bars it.</summary>
public class PathFind
{
    sealed record Node(Vector2i Place, int Steps, int Cost, Node? Father);

    static readonly Vector2i[] sides = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    List<List<int>> _map = [];

    public List<Vector2i> astarPathList { get; } = [];

    /// <summary>How many cells the way has, with both ends; 0 when there is none.</summary>
    internal int astarPathCount => astarPathList.Count;

    /// <summary>Whether there is a way, which <see cref="astarPathList"/> then holds. Its first cell may itself be barred.</summary>
    public bool AStarSearch(List<List<int>> map, int startX, int startY, int endX, int endY)
    {
        astarPathList.Clear();
        _map = map;
        if (AstarIsBlock(endX, endY))
            return false;
        List<Node> open = [NodeAt(new(startX, startY), null)];
        HashSet<Vector2i> seen = [open[0].Place];
        while (open.Count > 0)
        {
            var current = open.MinBy(static node => node.Cost)!;
            if (current.Place == new Vector2i(endX, endY))
            {
                for (var node = current; node is not null; node = node.Father)
                    astarPathList.Insert(0, node.Place);
                return true;
            }
            open.Remove(current);
            foreach (var side in sides)
            {
                Vector2i next = new(current.Place.x + side.x, current.Place.y + side.y);
                if (!AstarIsBlock(next.x, next.y) && seen.Add(next))
                    open.Add(NodeAt(next, current));
            }
        }
        return false;

        Node NodeAt(Vector2i place, Node? father)
        {
            var steps = father is null ? 0 : father.Steps + 1;
            return new(place, steps, steps + Math.Abs(endX - place.x) + Math.Abs(endY - place.y), father);
        }
    }

    public bool AstarIsBlock(int x, int y) => x < 0 || y < 0 || x >= _map.Count || y >= _map[0].Count || _map[x][y] == 0;
}
