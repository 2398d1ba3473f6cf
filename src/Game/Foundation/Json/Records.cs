namespace TolmiraKit.Utils;

/// <summary>A record that cannot be read, with the place in it and the reason.</summary>
public sealed class RecordException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>Reading the records of levels, tables and players so that a fault names its place.</summary>
public static class Records
{
    /// <summary>The member under a key that must be there.</summary>
    public static TolmiraJSONObject Require(this TolmiraJSONObject record, string key) =>
        record.TryGet(key, out var member) ? member : throw new RecordException($"\"{key}\" is missing");

    public static int RequireInt(this TolmiraJSONObject record, string key) => record.Require(key).i;

    /// <summary>Throws when a key has no value: that is a slip of the author's, for which no default may stand in.</summary>
    public static void ForbidNulls(this TolmiraJSONObject record, string allowed = "")
    {
        foreach (var (key, value) in record.dict ?? throw new RecordException("this is no record"))
            if (value is null && key != allowed)
                throw new RecordException($"\"{key}\" is null");
            else if (value is { isDict: true })
                value.ForbidNulls(allowed);
    }

    /// <summary>The elements of a list that must be there.</summary>
    public static List<TolmiraJSONObject?> RequireList(this TolmiraJSONObject record, string key) =>
        record.Require(key).list ?? throw new RecordException($"\"{key}\" is no list");

    /// <summary>The elements of a list; none when the key is missing.</summary>
    public static IEnumerable<TolmiraJSONObject> GetList(this TolmiraJSONObject record, string key) =>
        record.TryGet(key, out _)
            ? record.RequireList(key).Select((item, index) => item ?? throw new RecordException($"entry {index} of \"{key}\" is null"))
            : [];

    /// <summary>The integers under a key that may hold one or a list of them.</summary>
    public static List<int> GetInts(this TolmiraJSONObject record, string key) =>
        !record.TryGet(key, out var member) ? [] : member.isList ? [.. record.GetList(key).Select(item => item.i)] : [member.i];

    /// <summary>Reads a part of a record; a fault in it gets the part's name in front.</summary>
    public static T In<T>(string place, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception fault) when (fault
            is RecordException or FormatException or InvalidCastException or OverflowException or InvalidOperationException or ArgumentException)
        {
            throw new RecordException($"{place}: {fault.Message}", fault);
        }
    }

    /// <summary>A record read under its key; null when the key is missing.</summary>
    public static T? Read<T>(this TolmiraJSONObject record, string key, Func<TolmiraJSONObject, T> read) where T : class =>
        record.TryGet(key, out var member) ? In($"\"{key}\"", () => read(member)) : null;
}
