namespace Tolmira;

/// <summary>Puts all that is drawn at and below its object on one layer. Objects with a helper of their own are left out.</summary>
public class SortingLayerHelper : Component
{
    const int KeepOrder = -1;

    public string SortingLayerName = "Default";
    public int SortingOrder = KeepOrder;

    protected override void WhenStarted() => Refresh();

    public void Refresh() => ChangeSortingLayer(Object);

    public void ChangeSortingLayer(SceneObject target)
    {
        if (target.Get<Renderer>() is { } renderer)
        {
            renderer.Layer = SortingLayerName;
            if (SortingOrder != KeepOrder)
                renderer.Order = SortingOrder;
        }
        foreach (var child in target)
            if (child.Get<SortingLayerHelper>() is null)
                ChangeSortingLayer(child);
    }
}
