namespace Tolmira;

/// <summary>Which flower shows the progress in a level: one of the level's own, or the next one of a list that begins again at its end.</summary>
public class LevelSupplyConfig
{
    const int FirstIcon = 2, LastIcon = 10, CommonIcon = 6;

    static readonly StageLocal<LevelSupplyConfig> current = new(() => new());

    readonly Dictionary<int, int> icons = [];
    readonly List<int> loopOrder = [];

    public static LevelSupplyConfig Current => current.Value;

    public void Init()
    {
        foreach (var (_, row) in GameConfig.ReadRows("DataAllLevel-LevelSupply", "LevelSupplyConfig::Init: Config"))
        {
            if (!row.TryGet("LevelId", out var level))
                continue;
            if (level.i == 0)
                loopOrder.AddRange(row.RequireList("ProgressIconId").Select(icon => icon!.i));
            else
                icons.Add(level.i, row.GetInt("ProgressIconId", 1));
        }
    }

    public int GetProgressID(int levelID)
    {
        if (!icons.TryGetValue(levelID, out var icon))
            icon = levelID > 0 && loopOrder.Count > 0 ? loopOrder[(levelID - 1) % loopOrder.Count] : 0;
        if (icon is >= FirstIcon and <= LastIcon)
            return icon;
        TolmiraDebug.LogError("LevelSupplyConfig::GetOrderProgerssID: Index is out of range.");
        return CommonIcon;
    }
}
