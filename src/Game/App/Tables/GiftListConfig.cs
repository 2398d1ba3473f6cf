namespace Tolmira;

/// <summary>A gift on the way through the month.</summary>
public sealed class GiftListItem(TolmiraJSONObject row)
{
    /// <summary>The gift's place among the gifts of the month, from 1.</summary>
    public readonly int index = row.GetInt("index", 0);

    /// <summary>The login of the month that brings the gift: each login fills a star of the calendar.</summary>
    public readonly int star = row.GetInt("star", 0);

    public readonly SystemAwardItem[] awardItems = SystemAwardItem.ReadList(row, "awards");
}

/// <summary>The month's gifts, in their order.</summary>
public sealed class GiftListConfig
{
    static readonly StageLocal<GiftListConfig> current = new(static () => new(GameConfig.ReadRows("GiftList", "[GiftListConfig] Init ObjectConfig")));

    readonly List<GiftListItem> items = [];
    readonly GiftListItem? defaultItem;

    public GiftListConfig(IEnumerable<(string key, TolmiraJSONObject row)> rows)
    {
        foreach (var (key, row) in rows)
            if (key == "default")
                defaultItem = new(row);
            else
                items.Add(new(row));
        items.Sort(static (a, b) => a.index.CompareTo(b.index));
    }

    public static GiftListConfig Current => current.Value;

    public IReadOnlyList<GiftListItem> Items => items;

    /// <summary>The gift at this place, from 0; beyond the last one whatever the table has for such cases.</summary>
    public GiftListItem? GetItem(int index) => items.ElementAtOrDefault(index) ?? defaultItem;
}
