namespace Tolmira;

/// <summary>A curtain as a level file describes it.</summary>
public class CurtainConfig
{
    public bool isOpen;

    public CurtainConfig()
    {
    }

    public CurtainConfig(TolmiraJSONObject record) => isOpen = record.Require("isOpen").b;

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("isOpen", isOpen);
        return record;
    }
}
