using System.Numerics;

namespace Tolmira;

/// <summary>
/// Everything about one kind of thing on the board in one place: what may happen to it, how it looks and moves, how it breaks and sounds, what a
/// level's target counts of it. Defaults are those of a plain one. What is code stands in a view or a command of the kind's own, in the same folder.
/// </summary>
public abstract class ItemKind
{
    /// <summary>The name of the type in level files.</summary>
    public abstract string Name { get; }

    public ItemRules Rules { get; init; }

    /// <summary>The most hits that one item of the kind can take.</summary>
    public int Hits { get; init; } = 1;

    /// <summary>How much a cell that holds the item counts for a target; by default 1 for each item, however large.</summary>
    public Func<CellModel, int>? Worth { get; init; }

    /// <summary>The path of the template that shows the kind. Kinds may share one: each hands in its own looks and motions.</summary>
    public string? Template { get; init; }

    /// <summary>Makes the kind's figure; a function, so that boards without views never build it.</summary>
    public Func<FigureKind>? Figure { get; init; }

    /// <summary>Further figures that belong to the kind, by the paths of their templates.</summary>
    public IReadOnlyDictionary<string, Func<FigureKind>> Parts { get; init; } = new Dictionary<string, Func<FigureKind>>();

    /// <summary>The effects of an item that breaks, by their names below "Effects/Particle/".</summary>
    public IReadOnlyDictionary<string, Func<SceneObject>> Effects { get; init; } = new Dictionary<string, Func<SceneObject>>();

    /// <summary>
    /// The figure that stands for the kind among a level's targets, and the skin that it wears there; null where they show the icon.
    /// </summary>
    public (TargetTypeElement Figure, string? Skin)? Target { get; init; }

    /// <summary>The picture by which panels show the kind; with {0}, one for each colour.</summary>
    public string? Icon { get; init; }

    /// <summary>The name by which a target asks for the icon, where that is another one than the type's; {0} is the colour's number.</summary>
    public string? IconName { get; init; }

    /// <summary>Whether the item is too clear to be seen on a light ground: panels put a cell of the board behind it.</summary>
    public bool IsGlass { get; init; }

    /// <summary>
    /// Templates that are made ready before a level: as many as its board has items of the kind, or <c>Count</c> where only a target names the kind.
    /// </summary>
    public IReadOnlyList<(string Path, int Count)> Ready { get; init; } = [];

    /// <summary>Whether items of the kind break one at a time, so that the <c>Count</c> of <see cref="Ready"/> is enough for any board.</summary>
    public bool BreaksInTurn { get; init; }

    /// <summary>All figures, by the path of the template that they are part of.</summary>
    public IEnumerable<KeyValuePair<string, Func<FigureKind>>> Figures => Figure is null || Template is null ? Parts : [new(Template, Figure), .. Parts];
}

/// <summary>A kind with looks and motions that depend on the single item.</summary>
public abstract class ItemKind<TItem> : ItemKind where TItem : ItemModel
{
    /// <summary>The skin that the item wears; null keeps the one that it has. The cell is null for copies that fly.</summary>
    public Func<TItem, CellModel?, string?>? Skin { get; init; }

    /// <summary>What the item does while nothing happens; null lets it go on with what it did.</summary>
    public Func<TItem, CellModel?, Stance?> Still { get; init; } = static (_, _) => Stance.Plain;

    /// <summary>How the item answers a tap; null for not at all.</summary>
    public Func<TItem, CellModel?, string?>? Click { get; init; }

    /// <summary>How a hit is seen and heard; the item has its new hit points already.</summary>
    public Func<TItem, CellModel?, Hit>? Hit { get; init; }
}

/// <summary>A piece: what stands on a cell.</summary>
public sealed class ElementKind(ElementType type) : ItemKind<ElementModel>
{
    public ElementType Type => type;
    public override string Name => type.ToString();

    /// <summary>How many rows and columns the piece covers, whatever a level says; null where the level decides.</summary>
    public GridSize? Size { get; init; }

    /// <summary>Further rules for the single piece, by its sub-type or its hit points.</summary>
    public Func<ElementModel, ItemRules>? MoreRules { get; init; }

    /// <summary>Whether the hammer works on the piece even if it withstands other hits; the cross-drill may then be used on its cell, too.</summary>
    public Func<ElementModel, bool>? TakesTools { get; init; }

    /// <summary>
    /// Prepares the piece for the hammer or, where the flag is true, for a lawnmower, so that it goes at once. Answers how many hits follow; null for
    /// as many as it takes.
    /// </summary>
    public Func<ElementModel, bool, int?>? GivesWay { get; init; }

    /// <summary>Whether one target counts the kind in all colours.</summary>
    public bool AnyColour { get; init; }

    /// <summary>The template of a single piece, for kinds that have several.</summary>
    public Func<ElementModel, string>? TemplateOf { get; init; }

    /// <summary>Makes the view of a piece; most kinds need none of their own.</summary>
    public Func<Element> View { get; init; } = static () => new();

    /// <summary>Whether the kind's template brings its view along.</summary>
    public bool BringsView { get; init; }

    /// <summary>The size of the figure in its view; <see cref="At"/> is its place there.</summary>
    public float Scale { get; init; } = 0.5f;
    public Vector3 At { get; init; }

    /// <summary>How much is added to the depth of its cell when a piece is drawn.</summary>
    public float Depth { get; init; }

    /// <summary>Whether a hit from the side reaches the piece.</summary>
    public Func<ElementModel, SideElimData?, bool>? TakesSideHit { get; init; }

    /// <summary>The command that a match beside the piece begins instead of breaking it.</summary>
    public Func<CellModel, SideElimData, BaseCommand>? Answers { get; init; }

    /// <summary>Makes the command that plays a hit and all that it sets off; null when there is nothing to play.</summary>
    public Func<Blow, BaseCommand?> Command { get; init; } = static blow => new ElimElementCmd(blow.Element);

    /// <summary>
    /// How a piece that fills up with hits looks when it fires; <see cref="Throws"/> says at how many cells, <see cref="Thrown"/> names the effect
    /// that flies there.
    /// </summary>
    public Hit? Fires { get; init; }
    public int Throws { get; init; }
    public string? Thrown { get; init; }

    /// <summary>Which hits a target counts.</summary>
    public Counted Counts { get; init; }

    /// <summary>Whether the kind's own command sends the piece to its target, later than the hit that counts.</summary>
    public bool FliesLater { get; init; }

    /// <summary>Whether the fairy is glad when the piece is gone from her road. Pieces that can't fall bar the road in any case.</summary>
    public bool BarsRoads { get; init; }

    /// <summary>What else the end of the piece sets off on the board, beside its command.</summary>
    public Action<Engine, ElementModel>? Gone { get; init; }

    /// <summary>Seconds for which the piece's cells take no falling pieces after a hit.</summary>
    public float Closes { get; init; } = GameConfig.ELIMINATE_TIME;

    /// <summary>Seconds for which the cells take no falling pieces once the piece is gone, because its end is still to be seen.</summary>
    public Func<ElementModel, float>? StaysClosed { get; init; }

    /// <summary>The sound with which a special piece appears when a match leaves it behind.</summary>
    public Action<SoundManager, ElementModel>? Born { get; init; }

    /// <summary>How the piece flies to its target.</summary>
    public Collecting Collected { get; init; } = Collecting.Plain;

    /// <summary>Makes the copy that flies to the target; null for kinds of which no copy flies.</summary>
    public Func<ElementModel, ElementModel>? Copy { get; init; }
}

/// <summary>What lies over a piece.</summary>
public sealed class ObstacleKind(ObstacleType type) : ItemKind<ObstacleModel>
{
    public ObstacleType Type => type;
    public override string Name => type.ToString();

    /// <summary>Makes the view of an obstacle; most kinds need none of their own.</summary>
    public Func<Obstacle> View { get; init; } = static () => new();

    /// <summary>Whether a copy of the obstacle flies to its target.</summary>
    public bool Flies { get; init; }
}

/// <summary>What lies under a piece.</summary>
public sealed class AdditionKind(AdditionType type) : ItemKind<AdditionModel>
{
    public AdditionType Type => type;
    public override string Name => type.ToString();

    /// <summary>Makes the view of an addition; most kinds need none of their own.</summary>
    public Func<Addition> View { get; init; } = static () => new();

    /// <summary>How the addition is seen to come to a cell during play; null when it is there at once.</summary>
    public Hit? Arrives { get; init; }

    /// <summary>The motion of the copy that flies to its target; null when nothing does.</summary>
    public string? Flies { get; init; }
}

/// <summary>The motion of an item at rest.</summary>
/// <param name="Together">All of the kind do it in step.</param>
public sealed record Stance(string Motion, bool Loops = false, bool Together = false)
{
    public static readonly Stance Plain = new("still"), Looping = new("still", Loops: true);

    /// <summary>The stance of a piece that fills up with hits, which grows restless before the last one.</summary>
    public static Stance Filling(int hitsLeft) => hitsLeft switch
    {
        > 1 => new("still_0"),
        1 => new("still_2", Loops: true),
        _ => new("still_3", Loops: true),
    };
}

/// <summary>How a hit is seen and heard. A new one ends the one that still shows.</summary>
/// <param name="Seconds">Until the view shows what is left, or goes: as long as the motion.</param>
public sealed record Hit(string? Motion = null, float Seconds = 0)
{
    /// <summary>The motion that takes over after some seconds.</summary>
    public (string Motion, float After)? Then { get; init; }

    /// <summary>The skin in which the hit begins when it cuts an earlier one short.</summary>
    public string? Wears { get; init; }

    public Splinters? Effect { get; init; }
    public Action<SoundManager>? Sound { get; init; }
}

/// <summary>An effect on the item's cell, by its name below "Effects/Particle/".</summary>
public readonly record struct Splinters(string Name, float Seconds = 1, float Delay = 0);

/// <summary>A hit as the engine deals it to a piece.</summary>
/// <param name="Target">The target that it counted for, if any.</param>
/// <param name="Side">For hits from the side: what was eliminated there.</param>
public readonly record struct Blow(ElementModel Element, TargetModel? Target, ElimSource Source, SideElimData? Side);

/// <summary>Which hits on a piece a target counts.</summary>
public enum Counted
{
    EveryHit,
    LastHit,

    /// <summary>No hit: the kind's own code counts the piece.</summary>
    Elsewhere,
}

/// <summary>
/// How a kind is collected: the wait before its copy appears, the time it shows itself, its way (a flight curve), whether sparks go with it, its
/// motion and the one that follows for the flight.
/// </summary>
public sealed record Collecting(
    float Wait = 0, float Shows = 0, string Curve = FlightCurves.Plain, bool Sparks = false,
    string? Motion = null, string? Then = null, bool Loops = false)
{
    public static readonly Collecting Plain = new();
}
