namespace Tolmira;

/// <summary>An addition as a level file describes it.</summary>
public class AdditionConfig
{
    public AdditionType type;
    public int hp, rowSpan = 1, colSpan = 1;

    public AdditionConfig()
    {
    }

    public AdditionConfig(TolmiraJSONObject record)
    {
        type = (AdditionType)record.RequireInt("type");
        hp = record.GetInt("hp", 1);
        rowSpan = record.GetInt("rowSpan", 1);
        colSpan = record.GetInt("colSpan", 1);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("hp", hp);
        if (rowSpan > 1)
            record.Add("rowSpan", rowSpan);
        if (colSpan > 1)
            record.Add("colSpan", colSpan);
        return record;
    }
}
