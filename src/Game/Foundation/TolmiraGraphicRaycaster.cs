namespace Tolmira;

/// <summary>Marks a canvas that hears the pointer. Every canvas does, so it only knows where its own stands.</summary>
public class TolmiraGraphicRaycaster : Component
{
    public Canvas? Canvas => Object.Get<Canvas>();
    public int sortOrderPriority => Canvas?.Order ?? 0;
}
