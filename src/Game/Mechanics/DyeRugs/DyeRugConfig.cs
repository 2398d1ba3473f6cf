namespace Tolmira;

/// <summary>A dye rug as a level file describes it: within a cell its colour number alone.</summary>
public class DyeRugConfig
{
    public ElementColor color;

    public DyeRugConfig()
    {
    }

    public DyeRugConfig(ElementColor color) => this.color = color;

    public DyeRugConfig(TolmiraJSONObject record) => color = (ElementColor)record.RequireInt("color");
}
