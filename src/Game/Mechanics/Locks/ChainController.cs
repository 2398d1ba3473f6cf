using System.Numerics;

namespace Tolmira;

/// <summary>The chains of a board as they are seen: a part over each cell, and a link between any two neighbours.</summary>
public class ChainController
{
    const string Template = "Level/Obstacles/Chain";
    const float LinkInFront = -0.1f;

    readonly Dictionary<GridPosition, ChainView> chainViews = [];

    public void Init(GridModel grid, SceneObject holder)
    {
        foreach (var padlock in Chains.LocksOf(grid))
            // A part lies along the first way that leads to its cell. Ways across come first, or a net would have loose ends above and below.
            foreach (var (from, to, way) in Chains.Follow(grid, padlock).OrderBy(static joint => joint.Way.X == 0))
            {
                AddView(holder, from, to.pos, padlock.color, way);
                AddView(holder, to.pos, to.pos, padlock.color, way);
            }
    }

    /// <summary>The link between two neighbours, or the part over a cell when both are the same.</summary>
    public ChainView? GetChainViewByPos(GridPosition pos1, GridPosition pos2) => chainViews.GetValueOrDefault(GetChainKey(pos1, pos2));

    /// <summary>
    /// The key of the part that joins two cells: the sum of their positions. A part over one cell counts it twice, so no two have the same key.
    /// </summary>
    static GridPosition GetChainKey(GridPosition pos1, GridPosition pos2) => pos1.Add(pos2.row, pos2.col);

    void AddView(SceneObject holder, GridPosition from, GridPosition to, ElementColor color, Vector2 side)
    {
        var key = GetChainKey(from, to);
        if (chainViews.ContainsKey(key) || AssetUtility.InstantiatePrefab(Template) is not { } made)
            return;
        var isLink = from != to;
        holder.Add(made);
        made.LocalPosition = new(key.col * 0.5f, key.row * 0.5f, isLink ? LinkInFront : 0);
        made.LocalScale = Vector3.One;
        var view = chainViews[key] = new(made.GetBelow<Figure>(inactive: true)!, color, side.X == 0, isLink);
        view.Init();
    }
}
