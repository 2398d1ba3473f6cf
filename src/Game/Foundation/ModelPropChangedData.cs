namespace TolmiraKit;

/// <summary>A change on its way to the listeners of a property.</summary>
public class ModelPropChangedData
{
    public string propKey = "";
    public object? changeValue;
    public float delay;             // seconds left; counted down in place

    public ModelPropChangedData() { }

    public ModelPropChangedData(string propKey, object? changeValue, float delay)
    {
        this.propKey = propKey;
        this.changeValue = changeValue;
        this.delay = delay;
    }
}
