namespace Tolmira;

/// <summary>A dye rug as a level file describes it. In the record of a cell it is just the number of its colour.</summary>
public class DyeRugConfig
{
    public ElementColor color;

    public DyeRugConfig()
    {
    }

    public DyeRugConfig(ElementColor color) => this.color = color;

    public DyeRugConfig(TolmiraJSONObject record) => color = (ElementColor)record.RequireInt("color");

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("color", (int)color);
        return record;
    }
}
