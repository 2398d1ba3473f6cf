namespace Tolmira;

/// <summary>A wall as a level file describes it.</summary>
public class BorderConfig
{
    public bool isSteady = true;
    public int hp;

    public BorderConfig Copy() => (BorderConfig)MemberwiseClone();

    public void Deserialize(TolmiraJSONObject record)
    {
        isSteady = record.GetBool("isSteady", true);
        hp = record.GetInt("hp", 0);
    }

    public void Serialize(TolmiraJSONObject record)
    {
        record.Add("isSteady", isSteady);
        record.Add("hp", hp);
    }
}
