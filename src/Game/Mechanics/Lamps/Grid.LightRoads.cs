namespace Tolmira;

/// <summary>The floor shines where it carries power.</summary>
public partial class Grid
{
    readonly Dictionary<GridPosition, SceneObject> lightRoads = [];

    void InitLampeRoads()
    {
        if (!model.lightRoads.IsUsed)
            return;
        foreach (var tile in GetHolder(GridHolderType.Tiles))
        {
            GridPosition place = new((int)tile.LocalPosition.Y, (int)tile.LocalPosition.X);
            if (model.GetCellAt(place)?.element is not { type: not (ElementType.PowerSupply or ElementType.Lampe) })
                continue;
            var marker = AssetUtility.CreateLightRoad();
            tile.Add(marker);
            (marker.LocalPosition, marker.LocalScale, marker.Active) = (new(0, 0, -0.1f), new(0.5f, 0.5f, 1), false);
            lightRoads[place] = marker;
        }
    }

    public void ShowLightRoads()
    {
        foreach (var (place, marker) in lightRoads)
            marker.Active = model.lightRoads.IsLit(place);
    }
}
