namespace Tolmira;

/// <summary>Double drops: every few swaps each new jelly is followed by one of its colour.</summary>
public class MultiDropModeConfig
{
    /// <summary>One of these swaps before the first time; none for at once.</summary>
    public readonly List<int> initCountDown = [];

    /// <summary>Between later times; both 0 for never again.</summary>
    public int minInterval, maxInterval;

    /// <summary>Drops of one condition after which it is over.</summary>
    public int maxSpawnPerRound = 50;

    public MultiDropModeConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        initCountDown = record.GetInts("initCount");
        minInterval = record.GetInt("minInterval", 0);
        maxInterval = record.GetInt("maxInterval", 0);
        maxSpawnPerRound = record.GetInt("maxSpawnPerRound", 50);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("initCount", initCountDown.ToJsonList());
        record.Add("minInterval", minInterval);
        record.Add("maxInterval", maxInterval);
        record.Add("maxSpawnPerRound", maxSpawnPerRound);
        return record;
    }
}
