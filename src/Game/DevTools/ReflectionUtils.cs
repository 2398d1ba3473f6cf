namespace Tolmira;

/// <summary>Finds the game's classes by what they can do.</summary>
public static class ReflectionUtils
{
    public static HashSet<Type> GetTypesByInterface(Type type) => [.. typeof(Game).Assembly.GetTypes().Where(one => one.IsClass && IsSubType(one, type))];

    /// <summary>Leaves out the types below <paramref name="type"/> from which others in the collection derive.</summary>
    public static HashSet<Type> FilterLeafNodeTypes(IReadOnlyCollection<Type> types, Type type) =>
        [.. types.Where(one => !IsSubType(one, type) || !types.Any(other => IsSubType(other, one)))];

    public static bool IsSubType(Type source, Type target) => source != target && source.IsAssignableTo(target);
}
