namespace Tolmira;

/// <summary>One offer of more moves after a loss: its price, and the boosters that come with it.</summary>
public class AddMovesData
{
    /// <summary>The number of losses in one play from which the offer holds.</summary>
    public int Id;

    public int Cost, AddMove;
    public IReadOnlyList<SystemAwardItem> AddBoosters = [];
}

/// <summary>The offers of more moves: dearer and richer with each loss in one play.</summary>
public class AddMovesConfig
{
    static readonly StageLocal<AddMovesConfig> instance = new(static () =>
    {
        var offers = new AddMovesConfig();
        offers.Init();
        return offers;
    });

    List<AddMovesData> rows = [];

    public static AddMovesConfig Instance => instance.Value;

    /// <summary>Reads the offers; without a readable table there are none.</summary>
    void Init()
    {
        if (GameConfig.Instance.GetConfig("AddMoves") is { isDict: true } table)
            Read(table);
        else
            TolmiraDebug.LogError("LocalMailsConfig::Init: Config is null.");
    }

    public void Read(TolmiraJSONObject table) => rows = [.. GameConfig.GetRows(table).Select(static entry => new AddMovesData
    {
        Id = entry.row.GetInt("Id", 0),
        Cost = entry.row.GetInt("Cost", 0),
        AddMove = entry.row.GetInt("AddMove", 0),
        AddBoosters = SystemAwardItem.ReadList(entry.row, "AddBooster"),
    })];

    /// <summary>
    /// The offer of more moves after that many losses, else the nearest one below, else the smallest; null only when the table is empty.
    /// </summary>
    public AddMovesData? GetAddMovesData(int times) =>
        rows.Where(row => row.Id <= times).MaxBy(row => row.Id) ?? rows.MinBy(row => row.Id);
}
