using System.Numerics;

namespace Tolmira;

/// <summary>A piece of a conveyor belt as a level file describes it.</summary>
public class ConveyorConfig
{
    public Vector2 outDirection, inDirection;
    public int teleInId, teleOutId;

    public ConveyorConfig()
    {
    }

    public ConveyorConfig(TolmiraJSONObject record)
    {
        outDirection = DirectionUtil.intToV2(record.RequireInt("outDirection"));
        inDirection = DirectionUtil.intToV2(record.RequireInt("inDirection"));
        teleInId = record.GetInt("teleInId", 0);
        teleOutId = record.GetInt("teleOutId", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("outDirection", DirectionUtil.v2ToInt(outDirection));
        record.Add("inDirection", DirectionUtil.v2ToInt(inDirection));
        record.Add("teleInId", teleInId);
        record.Add("teleOutId", teleOutId);
        return record;
    }
}
