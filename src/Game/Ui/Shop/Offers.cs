namespace Tolmira;

/// <summary>How an offer is had: bought, for an advert, or for nothing.</summary>
public enum eTypeProductShop { IAP, RewardAds, Free }

/// <summary>One offer of the coin shop: coins, and in a pack other rewards with them.</summary>
public sealed class ProductShopData
{
    public int Id { get; init; }
    public string key { get; init; } = "";
    public eTypeProductShop eTypeProductShop { get; init; }
    public string nameItem { get; init; } = "";
    public float Cost { get; init; }
    public int CoinBonus { get; init; }
    public SystemAwardItem[] AddBoosters { get; init; } = [];

    public static ProductShopData Read(TolmiraJSONObject row) => new()
    {
        Id = row.GetInt("Id", 0),
        key = row.GetString("Key", ""),
        eTypeProductShop = (eTypeProductShop)row.GetInt("Type", 0),
        nameItem = row.GetString("NameItem", ""),
        Cost = row.GetFloat("Cost", 0),
        CoinBonus = row.GetInt("CoinBonus", 0),
        AddBoosters = SystemAwardItem.ReadList(row, "DataReward"),
    };
}

/// <summary>One pack of the treasure, which are had one after the other.</summary>
public sealed class TreasureData(TolmiraJSONObject row)
{
    public int Id { get; } = row.GetInt("Id", 0);
    public string key { get; } = row.GetString("Key", "");
    public eTypeProductShop eTypeProductShop { get; } = (eTypeProductShop)row.GetInt("Type", 0);
    public float Cost { get; } = row.GetFloat("Cost", 0);

    /// <summary>0 for a plain pack, else the look of its chest.</summary>
    public int HaveChest { get; } = row.GetInt("HaveChest", 0);
    public SystemAwardItem[] AddBoosters { get; } = SystemAwardItem.ReadList(row, "DataReward");
}

/// <summary>The offers of the coin shop, in the order of their table.</summary>
public sealed class DataShopConfig
{
    static readonly StageLocal<DataShopConfig> instance = new(() => new());

    IReadOnlyList<ProductShopData>? rows;

    public static DataShopConfig Instance => instance.Value;
    public IReadOnlyList<ProductShopData> data => rows ?? Init();

    public IReadOnlyList<ProductShopData> Init() =>
        rows = OfferTable.Read(UserConfig.Instance.TypeMonetize == 1 ? "DataShop" : "DataShop_IAP", ProductShopData.Read) ?? rows ?? [];

    /// <summary>By its number; a missing one gives the nearest below, null when there is none.</summary>
    public ProductShopData? GetProductShopData(int times) => OfferTable.Find(data, static row => row.Id, times);
}

/// <summary>The packs of the treasure, in the order of their table.</summary>
public sealed class DataTreasureConfig
{
    static readonly StageLocal<DataTreasureConfig> instance = new(() => new());

    IReadOnlyList<TreasureData>? rows;

    public static DataTreasureConfig Instance => instance.Value;
    public IReadOnlyList<TreasureData> data => rows ?? Init();

    public IReadOnlyList<TreasureData> Init() =>
        rows = OfferTable.Read(UserConfig.Instance.TypeMonetize == 1 ? "DataTreasure_Reward" : "DataTreasure", row => new TreasureData(row)) ?? rows ?? [];

    /// <summary>By its number; a missing one gives the nearest below, null when there is none.</summary>
    public TreasureData? GetTreasureData(int times) => OfferTable.Find(data, static row => row.Id, times);
}

static class OfferTable
{
    /// <summary>Null when the table's text is broken.</summary>
    public static IReadOnlyList<T>? Read<T>(string name, Func<TolmiraJSONObject, T> make)
    {
        if (GameConfig.Instance.GetConfig(name) is { isDict: true } table)
            return [.. GameConfig.GetRows(table).Select(entry => make(entry.row))];
        TolmiraDebug.LogError($"The table \"{name}\" is empty or broken.");
        return null;
    }

    /// <summary>Of equal numbers the first counts.</summary>
    public static T? Find<T>(IReadOnlyList<T> rows, Func<T, int> idOf, int id) where T : class => rows.Where(row => idOf(row) <= id && idOf(row) >= 0).MaxBy(idOf);
}
