namespace Tolmira;

/// <summary>When the board has come to rest, bulbs light up that power has reached.</summary>
public partial class Engine
{
    void LightBulbs()
    {
        if (!grid.lightRoads.IsUsed)
            return;
        foreach (var bulb in grid.lightRoads.CheckLightRoadLinked())
        {
            Bulb.Light(bulb);
            SoundManager.Instance?.LightRoad();
            currGridView?.GetElement(bulb)?.UpdateView();
            _level?.TryAddElimItemToTargets(ItemType.Element, (int)ElementType.Lampe, ElementColor.None)?.Arrive();
        }
        currGridView?.ShowLightRoads();
    }
}
