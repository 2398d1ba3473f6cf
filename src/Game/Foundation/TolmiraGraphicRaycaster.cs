namespace Tolmira;

/// <summary>Marks a canvas that hears the pointer. Every canvas does, so it only tells which one it stands on, and that one's order.</summary>
public class TolmiraGraphicRaycaster : Component
{
    public Canvas? Canvas => Object.Get<Canvas>();
    public int sortOrderPriority => Canvas?.Order ?? 0;
}
