/*
 * Puts two wishing trees side by side, each with its own type and ribbon settings, and sends them
 * visitors in batches. An action picks the tree by its type and passes the number on to
 * WishingTree.Visit. Visitors add up, so the ribbon counts in the names hold only if the actions
 * are run in order from an empty store: 2 and then 10 make 12 for the house.
 */
using static Tolmira.Kit;
using static Tolmira.WishingTreeModel;

namespace Tolmira;

/// <summary>A test page with two wishing trees that are visited faster than by hand; the island's is seen nowhere else.</summary>
static class WishingTreeScene
{
    public static readonly TestScene WishingTrees = new("Wishing trees", static () => Box("Trees", 0, 0,
        Tree(WishTreeType.House, HouseWishTreeConfig.Current, -360), Tree(WishTreeType.Island, new IslandWishTreeConfig(), 360)))
    {
        ["Two visitors tie the house's first ribbon"] = static scene => Visit(scene, WishTreeType.House, 2),
        ["Ten more, and it has five"] = static scene => Visit(scene, WishTreeType.House, 10),
        ["A hundred fill it: new ones take the place of old ones"] = static scene => Visit(scene, WishTreeType.House, 100),
        ["Six visitors on the island: two ribbons"] = static scene => Visit(scene, WishTreeType.Island, 6),
        ["Ten more, and another look begins with one"] = static scene => Visit(scene, WishTreeType.Island, 10),
        ["Both forget their visitors: a new page shows it"] = static _ => TypedStore<WishingTreeModel>.Clear(),
    };

    /// <summary>
    /// Differs from its base only in the name of the configuration file.
    /// </summary>
    sealed class IslandWishTreeConfig : WishingTreeConfig
    {
        protected override string ConfFileName => "IslandWishingTreeConf";
    }

    /// <summary>
    /// The figure is put into an outer object that carries the place and a scale of 100, so the
    /// figure's own transform is left alone.
    /// </summary>
    static SceneObject Tree(WishTreeType type, WishingTreeConfig ribbons, float x)
    {
        var tree = PieceFigure.Living(
            new("tree", 0, 0, Makeover.None) { Parts = WishingTree.Parts, Plays = WishingTree.Plays, IsRestless = true },
            "home/garden/tree-after", 0);
        tree.Add(new WishingTree { type = type, config = ribbons });
        return new SceneObject("Place", new(x, -380, 0)) { LocalScale = new(100, 100, 1) }.With(tree);
    }

    /// <summary>
    /// The type must belong to a tree on the page, for the result of the search is used without a
    /// check.
    /// </summary>
    static void Visit(TestScene scene, WishTreeType type, int visitors) =>
        scene.Page.GetAllBelow<WishingTree>().Find(tree => tree.type == type)!.Visit(visitors);
}
