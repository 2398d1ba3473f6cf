namespace Tolmira;

/// <summary>A cell of the toy train's track, or of the fairy's road, as a level file describes it.</summary>
public class RoadNodeConfig
{
    public RoadNodeModel.NextRoadNodeDirection entrySide, exitSide;

    public RoadNodeConfig()
    {
    }

    public RoadNodeConfig(TolmiraJSONObject record)
    {
        entrySide = (RoadNodeModel.NextRoadNodeDirection)record.GetInt("entrySide", 0);
        exitSide = (RoadNodeModel.NextRoadNodeDirection)record.GetInt("exitSide", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("exitSide", (int)exitSide);
        record.Add("entrySide", (int)entrySide);
        return record;
    }
}
