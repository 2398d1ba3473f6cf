namespace Tolmira;

/// <summary>Double drops: every few swaps each new jelly is followed by one of its colour.</summary>
public class MultiDropModeConfig
{
    /// <summary>Numbers of successful swaps before the first double drops, one of which is drawn; empty for at once.</summary>
    public readonly List<int> initCountDown = [];

    /// <summary>The fewest and the most successful swaps until double drops begin again; both 0 for never.</summary>
    public int minInterval, maxInterval;

    /// <summary>After more drops than this from one condition, double drops are over for the round.</summary>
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
