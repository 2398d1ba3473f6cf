namespace Tolmira;

/// <summary>Tells on which canvas its object stands, and that canvas's order. Every canvas hears the pointer, with or without it.</summary>
public class TolmiraGraphicRaycaster : Component
{
    public Canvas? Canvas => Object.Get<Canvas>();
    public int sortOrderPriority => Canvas?.Order ?? 0;
}
