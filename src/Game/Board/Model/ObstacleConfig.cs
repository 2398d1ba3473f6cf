namespace Tolmira;

/// <summary>An obstacle as a level file describes it.</summary>
public class ObstacleConfig
{
    public ObstacleType type;
    public int hp;
    public ElementColor color;

    public ObstacleConfig()
    {
    }

    public ObstacleConfig(ObstacleType type, int hp)
    {
        this.type = type;
        this.hp = hp;
    }

    public ObstacleConfig(TolmiraJSONObject record)
    {
        type = (ObstacleType)record.RequireInt("type");
        hp = record.GetInt("hp", 1);
        color = (ElementColor)record.GetInt("color", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("hp", hp);
        record.Add("color", (int)color);
        return record;
    }
}
