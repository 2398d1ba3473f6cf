namespace Tolmira;

/// <summary>For developers: what the furniture is called, by its room and name.</summary>
public sealed class ObjectNameConfig
{
    static readonly StageLocal<ObjectNameConfig> current = new(static () => new());

    readonly Dictionary<string, string> items =
        GameConfig.ReadRows("ObjectNameConfig", "[ObjectNameConfig] Init ObjectConfig")
            .ToDictionary(static entry => entry.key, static entry => entry.row.GetString("active", ""));

    public static ObjectNameConfig Current => current.Value;

    /// <summary>The name of a piece of furniture in plain words, for the content check; empty for a piece without a name.</summary>
    public string this[string thing] => items.GetValueOrDefault(thing, "");
}
