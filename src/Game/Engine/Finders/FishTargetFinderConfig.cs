namespace Tolmira;

/// <summary>What a level file says about the targets of clovers.</summary>
public class FishTargetFinderConfig
{
    public bool priorityBasedOnRemainNum;
    public ObstacleType forcedObstacleType;
    public ElementType forcedElementType;

    public FishTargetFinderConfig() { }

    public FishTargetFinderConfig(TolmiraJSONObject json)
    {
        priorityBasedOnRemainNum = json.GetBool("priorityBasedOnRemainNum", false);
        forcedObstacleType = (ObstacleType)json.GetInt("forcedObstacleType", 0);
        forcedElementType = (ElementType)json.GetInt("forcedElementType", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var json = TolmiraJSONObject.CreateDict();
        UpdateJsonData(json);
        return json;
    }

    public void UpdateJsonData(TolmiraJSONObject json)
    {
        json.Set("priorityBasedOnRemainNum", priorityBasedOnRemainNum);
        SetUnlessNone(json, "forcedObstacleType", (int)forcedObstacleType);
        SetUnlessNone(json, "forcedElementType", (int)forcedElementType);
    }

    static void SetUnlessNone(TolmiraJSONObject json, string key, int value)
    {
        if (value == 0)
            json.Remove(key);
        else
            json.Set(key, value);
    }
}
