namespace Tolmira;

/// <summary>For developers: writing the records of a level file.</summary>
public static class LevelWriting
{
    /// <summary>Adds the value, unless it stands at its default of 0.</summary>
    public static void AddAboveZero(this TolmiraJSONObject record, string key, int value)
    {
        if (value > 0)
            record.Add(key, value);
    }

    public static TolmiraJSONObject ToJsonList(this IEnumerable<TolmiraJSONObject?> records) => new(records.ToList());

    public static TolmiraJSONObject ToJsonList(this IEnumerable<int> numbers) => numbers.Select(number => (TolmiraJSONObject?)new(number)).ToJsonList();
}
