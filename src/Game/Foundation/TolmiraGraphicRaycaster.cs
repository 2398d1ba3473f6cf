namespace Tolmira;

/// <summary>Tells its object's canvas, and that canvas's order. A canvas hears the pointer without this component, too.</summary>
public class TolmiraGraphicRaycaster : Component
{
    public Canvas? Canvas => Object.Get<Canvas>();
    public int sortOrderPriority => Canvas?.Order ?? 0;
}
