using System.Globalization;

namespace Tolmira;

/// <summary>
/// Draws its object in the order of the zone over which it stands. A zone is a <see cref="TouchArea"/> far behind all else, whose
/// name ends with its order, as in "Lawn_12".
/// </summary>
public class SetSortingOrder : Component, IEveryFrame
{
    /// <summary>The depths between which zones lie.</summary>
    public const float Nearest = 398, Farthest = 407;

    /// <summary>Added to the order of the zone.</summary>
    public int orderOffset;

    List<Renderer>? RendererList;
    TouchArea? CurrentOrderTag;

    protected override void WhenEnabled()
    {
        if (RendererList is null)
            InitRender();
        UpdateSortingOrder();
    }

    protected override void WhenStarted() => InitRender();

    public void EveryFrame() => UpdateSortingOrder();

    /// <summary>Finds all that is drawn at and below the object. To be called again when something has been added.</summary>
    public void InitRender() => (RendererList, CurrentOrderTag) = (Object.GetAllBelow<Renderer>(inactive: true), null);

    /// <summary>Draws the object in the order of the zone over which it stands now. Outside all zones it keeps the last order.</summary>
    public void UpdateSortingOrder()
    {
        var at = Object.Position;
        if (TouchArea.At(new(at.X, at.Y), Nearest, Farthest) is not { } zone || zone == CurrentOrderTag)
            return;
        CurrentOrderTag = zone;
        var name = zone.Object.Name;
        if (!int.TryParse(name.AsSpan(name.LastIndexOf('_') + 1), CultureInfo.InvariantCulture, out var order))
            return;
        foreach (var renderer in RendererList!)
            if (renderer.Exists)
                renderer.Order = order + orderOffset;
    }
}
