namespace TolmiraKit.Utils;

/// <summary>Enumeration values by name, and the shuffle of a list or of a part of it.</summary>
public static class DataUtil
{
    /// <summary>The enumeration's member with that name; null when there is none.</summary>
    public static object? GetEnum(Type type, string value, bool ignoreCase) =>
        Enum.GetNames(type).FirstOrDefault(name => name.Equals(value, ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal)) is { } name
            ? Enum.Parse(type, name)
            : null;

    /// <summary>Reads a member's name in any letter case; a text that names none is an error.</summary>
    public static T ParseEnum<T>(string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    public static void ShuffleArray<T>(T[]? arr, int begin, int end) => Shuffle(arr, begin, end);
    public static void ShuffleList<T>(List<T>? list, int begin, int end) => Shuffle(list, begin, end);

    /// <summary>Shuffles the items from begin to end, both included; an end beyond the list means its last item.</summary>
    static void Shuffle<T>(IList<T>? list, int begin, int end)
    {
        if (list is null or { Count: < 2 })
            return;
        end = Math.Min(end, list.Count - 1);
        for (var i = begin; i <= end; i++)
        {
            var partner = Chance.Int(begin, end + 1);
            (list[i], list[partner]) = (list[partner], list[i]);
        }
    }
}
