using static Tolmira.ItemRules;

namespace Tolmira;

/// <summary>The rule book of the pieces: what each kind allows. Kinds that are not listed allow nothing.</summary>
static class ElementRules
{
    const ItemRules Plain = Swappable | Movable | MatchElement | ElimByMatch | ElimByBomb;
    const ItemRules Loose = Swappable | Movable | SideElimByMatch | ElimByBomb;
    const ItemRules Fixed = SideElimByMatch | ElimByBomb;

    static readonly Dictionary<ElementType, ItemRules> rules = new()
    {
        [ElementType.Key] = Plain | MoveToLawnmower,

        [ElementType.TrainTicket] = Loose,

        [ElementType.Lock] = Fixed | BlockConveyor,

        [ElementType.Fairy] = Steady | Fixed | SideElimByPoint,
        [ElementType.TrainStation] = Steady,
    };

    public static ItemRules For(ElementType type) => ItemKinds.Of(type)?.Rules ?? rules.GetValueOrDefault(type);

    /// <summary>The extent that a kind has whatever a level says; null where the level decides.</summary>
    public static GridSize? Size(ElementType type) => ItemKinds.Of(type) is { } kind ? kind.Size : type switch
    {
        ElementType.Door => new(2, 2),
        _ => null,
    };

    /// <summary>How long the cells of the dead piece stay closed for falling ones.</summary>
    public static float ReceiveDelay(ElementType type, Direction direction) => type switch
    {
        ElementType.Door => 1.5f,
        _ => 0,
    };

    public static IReadOnlyList<ElementColor> UmbrellaExtraColors(int subType) => subType switch
    {
        0 => [ElementColor.Purple],
        1 => [ElementColor.Brown],
        2 => [ElementColor.Brown, ElementColor.Purple],
        3 => [ElementColor.Brown, ElementColor.Pink],
        4 => [ElementColor.Purple, ElementColor.Brown, ElementColor.Pink],
        _ => [],
    };
}
