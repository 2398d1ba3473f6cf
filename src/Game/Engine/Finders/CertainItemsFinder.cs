namespace Tolmira;

/// <summary>Cells whose layers hold given kinds; a layer without a set may hold anything.</summary>
public class CertainItemsFinder : TargetFinder
{
    readonly HashSet<ObstacleType>? _obTypes;
    readonly HashSet<ElementType>? _elemTypes;
    readonly HashSet<AdditionType>? _adiTypes;
    readonly HashSet<CollectionType>? _collecTypes;

    public CertainItemsFinder(
        HashSet<ObstacleType>? obTypes, HashSet<ElementType>? elemTypes, HashSet<AdditionType>? adiTypes, HashSet<CollectionType>? collecTypes)
    {
        Priority = DEFAULT_CERTAIN_ITEMS;
        _obTypes = obTypes;
        _elemTypes = elemTypes;
        _adiTypes = adiTypes;
        _collecTypes = collecTypes;
    }

    public CertainItemsFinder(ElementType element, ObstacleType obstacle, AdditionType addition, CollectionType collection)
        : this(SetOf(obstacle), SetOf(element), SetOf(addition), SetOf(collection)) { }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell) =>
        (_obTypes is null || _obTypes.Contains(cell.obstacle?.type ?? ObstacleType.None))
        && (_elemTypes is null || (cell.element is { } element && _elemTypes.Contains(element.type)))
        && (_adiTypes is null || (cell.addition is { } addition && _adiTypes.Contains(addition.type)))
        && (_collecTypes is null || (cell.collectionModel is { } collection && _collecTypes.Contains(collection.type))) ? Priority : NoTarget;

    static HashSet<T>? SetOf<T>(T kind) where T : struct, Enum =>
        EqualityComparer<T>.Default.Equals(kind, default) ? null : [kind];
}
