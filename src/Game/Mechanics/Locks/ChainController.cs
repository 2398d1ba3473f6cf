using System.Numerics;

namespace Tolmira;

/// <summary>
/// Which chains each lock of a board holds: those of its colour that are joined to it side by side. A chain has as many hit
/// points as locks hold it. The chains are drawn part by part, a link between any two neighbours.
/// </summary>
public class ChainController
{
    const string Template = "Level/Obstacles/Chain";
    const float LinkInFront = -0.1f;

    readonly Dictionary<ElementModel, HashSet<CellModel>> _lockChainMap = [];

    /// <summary>By the sum of both cells' positions; a part over a cell counts it twice, so that the two never meet.</summary>
    readonly Dictionary<GridPosition, ChainView> _chainViews = [];

    public void Init(GridModel grid, SceneObject holder)
    {
        List<CellModel> chains = [.. grid.AllCells().Where(static cell => cell.HasChain)];
        if (chains.Count == 0)
            return;
        foreach (var chain in chains)
            chain.obstacle!.hp = 0;
        foreach (var cell in grid.AllCells())
            if (cell.element is { isElementLock: true } padlock)
            {
                HashSet<CellModel> held = _lockChainMap[padlock] = [];
                Follow(grid, cell.pos, padlock.color, held, (from, to, side) => AddView(holder, from, to, padlock.color, side));
                foreach (var chain in held)
                    chain.obstacle!.hp++;
            }
        foreach (var chain in chains)
            if (chain.obstacle!.hp == 0)
                TolmiraDebug.LogError("Invalid Chain found at" + chain.pos);
    }

    /// <summary>None for a lock that came later.</summary>
    public IReadOnlyCollection<CellModel> GetConnectedObstacles(ElementModel padlock) => _lockChainMap.GetValueOrDefault(padlock) ?? [];

    /// <summary>The link between two neighbours, or the part over a cell when both are the same.</summary>
    public ChainView? GetChainViewByPos(GridPosition pos1, GridPosition pos2) => _chainViews.GetValueOrDefault(pos1.Add(pos2.row, pos2.col));

    public static bool HoldsChain(CellModel? cell, ElementColor color) => cell is { HasChain: true } && cell.obstacle!.color == color;

    /// <summary>The chains that a lock holds on a board without views.</summary>
    public static HashSet<CellModel> FindHeld(GridModel grid, ElementModel padlock)
    {
        HashSet<CellModel> held = [];
        Follow(grid, padlock.position, padlock.color, held, static (_, _, _) => { });
        return held;
    }

    static void Follow(GridModel grid, GridPosition from, ElementColor color, HashSet<CellModel> held, Action<GridPosition, GridPosition, Vector2> join)
    {
        foreach (var side in Engine.SIDE_DIRECTIONS)
        {
            if (grid.GetCellAt(from.row + (int)side.Y, from.col + (int)side.X) is not { } cell || !HoldsChain(cell, color))
                continue;
            join(from, cell.pos, side);
            join(cell.pos, cell.pos, side);
            if (held.Add(cell))
                Follow(grid, cell.pos, color, held, join);
        }
    }

    void AddView(SceneObject holder, GridPosition from, GridPosition to, ElementColor color, Vector2 side)
    {
        var key = from.Add(to.row, to.col);
        if (_chainViews.ContainsKey(key) || AssetUtility.InstantiatePrefab(Template) is not { } made)
            return;
        var isLink = from != to;
        holder.Add(made);
        made.LocalPosition = new(key.col * 0.5f, key.row * 0.5f, isLink ? LinkInFront : 0);
        made.LocalScale = Vector3.One;
        var view = _chainViews[key] = new(made.GetBelow<Figure>(inactive: true)!, color, side.X == 0, isLink);
        view.Init();
    }
}
