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

/// <summary>One pack of the treasure. Its packs are had one after the other.</summary>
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
public sealed class DataShopConfig() : OfferTable<ProductShopData>("DataShop", "DataShop_IAP", ProductShopData.Read, static row => row.Id)
{
    static readonly StageLocal<DataShopConfig> instance = new(static () => new());

    public static DataShopConfig Instance => instance.Value;

    public ProductShopData? GetProductShopData(int times) => Find(times);
}

/// <summary>The packs of the treasure, in the order of their table.</summary>
public sealed class DataTreasureConfig() : OfferTable<TreasureData>("DataTreasure_Reward", "DataTreasure", static row => new(row), static row => row.Id)
{
    static readonly StageLocal<DataTreasureConfig> instance = new(static () => new());

    public static DataTreasureConfig Instance => instance.Value;

    public TreasureData? GetTreasureData(int times) => Find(times);
}

/// <summary>The offers of one of two tables, which is read when somebody first wants to see them.</summary>
public abstract class OfferTable<T>(string forAdverts, string forMoney, Func<TolmiraJSONObject, T> make, Func<T, int> idOf) where T : class
{
    bool isRead;

    public IReadOnlyList<T> data
    {
        get
        {
            if (!isRead)
                field = Read() ?? field;
            isRead = true;
            return field;
        }
    } = [];

    /// <summary>Lets the table be read again when it is next wanted: the player may get the offers of the other table by then.</summary>
    public void Init() => isRead = false;

    /// <summary>The offer with this number, or with the nearest one below; null when there is none. Of equal numbers the first counts.</summary>
    protected T? Find(int id) => data.Where(row => idOf(row) >= 0 && idOf(row) <= id).MaxBy(idOf);

    /// <summary>Reads the offers of the player's table; null when its text is broken.</summary>
    IReadOnlyList<T>? Read()
    {
        var name = UserConfig.Instance.TypeMonetize == 1 ? forAdverts : forMoney;
        if (GameConfig.Instance.GetConfig(name) is { isDict: true } table)
            return [.. GameConfig.GetRows(table).Select(entry => make(entry.row))];
        TolmiraDebug.LogError($"The table \"{name}\" is empty or broken.");
        return null;
    }
}
