using System.Numerics;
using static Tolmira.WishingTreeModel;

namespace Tolmira;

/// <summary>
/// The wishing tree. Once its task is done each tap counts as a visit, and from time to time one ties a ribbon to it, which tells a wish of its own.
/// There is room for twelve; after that each new one takes the place of the oldest.
/// </summary>
public class WishingTree : Component
{
    const string Crown = "crown";
    const int Growing = 2;

    /// <summary>Where the tree stands in the garden, and where its crown turns.</summary>
    static readonly Vector2 foot = new(274, 806), hub = new(274, 560);

    /// <summary>Where the ribbons are tied, in the order in which they come.</summary>
    static readonly Vector2[] knots =
    [
        new(124, 326), new(354, 392), new(462, 336), new(236, 424), new(394, 256), new(66, 392),
        new(290, 238), new(190, 200), new(306, 316), new(430, 442), new(150, 476), new(210, 310),
    ];

    static readonly string[] colours = ["coral", "gold", "turquoise"];

    public static readonly Part[] Parts = ["back", new(Crown, Lives.Sways(1.2f, 4)), .. knots.Select(static (knot, place) =>
        new Part(Ribbon(place), Lives.Sways(5 + place % 3, place % 2 == 0 ? 4 : 2))
        {
            On = Crown, At = Up(knot - hub), Picture = $"home/garden/ribbon-{colours[place % colours.Length]}",
        })];

    public static readonly Motion[] Plays = [.. knots.Select(static (_, place) =>
        new Motion(Ribbon(place), 0.6f).Scale(Ribbon(place),
            Motions.Smooth((0, 0.2f), (0.2f, 1.3f), (0.4f, 0.9f), (0.6f, 1)), Motions.Smooth((0, 0), (0.2f, 1.4f), (0.4f, 0.9f), (0.6f, 1))))];

    public WishTreeType type = WishTreeType.House;
    public WishingTreeConfig config = HouseWishTreeConfig.Current;

    Figure tree = null!;
    MapObjectConfig? piece;

    static string Ribbon(int place) => $"ribbon-{place + 1}";
    static Vector2 Up(Vector2 pixels) => new Vector2(pixels.X, -pixels.Y) / 100;

    bool IsUnlock => piece is { IsFinished: true };

    protected override void WhenCreated()
    {
        tree = Object.Get<Figure>()!;
        piece = Object.Parent?.Get<MapObjectConfig>();
        config.Init();
        if (piece is not null)
            Current.GetVisitsInfoResult(Visits(type, TypedStore<WishingTreeModel>.Get($"{type}", 0), 0));
        Current.ResetWishingTreeLastVisibleCount(type);
        Hang(config.RibbonsAfter(Current.GetVisitsNum(type)));
        EventManager.RegisterEvent<int>(WISHING_TREE_TAPS_COUNT_CHANGE_EVENT, Grow);
        EventManager.RegisterEvent(tree, MapObjectCollider.CLICKED, Touch);
    }

    protected override void WhenDestroyed()
    {
        EventManager.UnregisterEvent<int>(WISHING_TREE_TAPS_COUNT_CHANGE_EVENT, Grow);
        EventManager.UnregisterEvent(tree, MapObjectCollider.CLICKED, Touch);
    }

    void Touch()
    {
        if (IsUnlock)
            Visit(1);
    }

    public void Visit(int visitors)
    {
        var visits = Current.GetVisitsNum(type) + visitors;
        if (piece is not null)
            TypedStore<WishingTreeModel>.Set($"{type}", visits);
        Current.GetVisitsInfoResult(Visits(type, visits, visitors));
    }

    void Grow(int visits)
    {
        if (!Current.HasNewVisitorWishingTree(type))
            return;                                         // the visits were to another tree
        var (had, has) = (config.RibbonsAfter(Current.LastWishingTreeTapsCount(type)), config.RibbonsAfter(visits));
        Current.ResetWishingTreeLastVisibleCount(type);
        Hang(has);
        if (has > 0 && has != had)
            Tell(has - 1);
    }

    void Hang(int ribbons)
    {
        for (var place = 0; place < knots.Length; place++)
            tree.Show(Ribbon(place), place < ribbons ? Ribbon(place) : null);
    }

    void Tell(int ribbon)
    {
        var place = ribbon % knots.Length;
        tree.Play(Ribbon(place), track: Growing);
        SoundManager.Instance?.TargetCompleted();
        if (TalkConfig.Current.GetTalkId("tree", "ribbon", $"{place}") is { } wish)
            HomeUI.Current?.neighbourUI.SetDialog(wish.text, Object, Up(Mouth(knots[place]) - foot) * Furniture.Scale);
    }

    /// <summary>Where the wish comes from: the ribbon, or beside it where the counters of the screen would cover the words.</summary>
    static Vector2 Mouth(Vector2 knot)
    {
        const float highest = 310, aside = 110;
        return knot.Y < highest ? new(knot.X + aside, highest) : knot;
    }
}
