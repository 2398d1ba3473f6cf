namespace Tolmira;

/// <summary>A booster as it is sold and given.</summary>
public sealed class PropItem(TolmiraJSONObject row)
{
    /// <summary>
    /// The booster's number among those of its type, and the type: <see cref="PropConfig.AtStart"/> or <see cref="PropConfig.WithinLevel"/>.
    /// </summary>
    public readonly int id = row.RequireInt("id"), type = row.RequireInt("type");

    /// <summary>How many of the booster come at once, bought or as a first gift.</summary>
    public readonly int num = row.RequireInt("num");

    /// <summary>The price in coins of all the boosters that come at once.</summary>
    public readonly int price = row.RequireInt("price");

    /// <summary>The first level with the booster.</summary>
    public readonly int UnlockLevel = row.RequireInt("unlockLv");

    /// <summary>How many of the booster the table means for a new player. The game gives none.</summary>
    public readonly int InitNum = row.RequireInt("initNum");
}

/// <summary>All boosters: those chosen before a level, and those used within it.</summary>
public sealed class PropConfig
{
    public const int AtStart = 1, WithinLevel = 2;

    static readonly StageLocal<PropConfig> current = new(static () => new(GameConfig.ReadRows("PropConf", "PropConfig::Init: Config")));

    readonly List<PropItem> items;

    public PropConfig(IEnumerable<(string key, TolmiraJSONObject row)> rows) =>
        items = [.. rows.Select(static entry => Records.In($"PropConf, row {entry.key}", () => new PropItem(entry.row)))];

    public static PropConfig Current => current.Value;

    public PropItem? GetPropPayItem(int id, int type) => items.Find(item => item.id == id && item.type == type);

    /// <param name="value">A <see cref="StartPropType"/> or a <see cref="PropsType"/>.</param>
    public PropItem? GetPropItemByEnum(Enum value) => value switch
    {
        StartPropType prop => GetPropPayItem((int)prop, AtStart),
        PropsType prop => GetPropPayItem((int)prop, WithinLevel),
        _ => null,
    };

    public int GetPropInitNum(Enum value) => GetPropItemByEnum(value)?.InitNum ?? 0;

    /// <param name="level">The last level that was won.</param>
    public bool IsPropUnlock(Enum value, int level) => GetPropItemByEnum(value) is { UnlockLevel: > 0 } item && level + 1 >= item.UnlockLevel;
}
