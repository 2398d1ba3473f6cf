namespace Tolmira;

/// <summary>Stored numbers that belong to one class, kept together under its name.</summary>
public static class TypedStore<T>
{
    static TolmiraJSONObject Data =>
        TolmiraJSON.Deserialize(Store.Text(typeof(T).Name), omitError: true) is { isDict: true } data ? data : TolmiraJSONObject.CreateDict();

    public static int Get(string key, int missing) => Data.GetInt(key, missing);

    public static void Set(string key, int value)
    {
        var data = Data;
        data.Add(key, value);
        Store.Set(typeof(T).Name, data.ToString());
    }

    /// <summary>For developers: forgets all numbers of the class.</summary>
    public static void Clear() => Store.Remove(typeof(T).Name);
}
