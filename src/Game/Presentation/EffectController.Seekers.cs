using System.Numerics;

namespace Tolmira;

/// <summary>What clovers and candelabras send across the board. The commands know the times; these only show them.</summary>
public partial class EffectController
{
    public void ShowCloverFlight(ElementModel clover, CellModel target, float seconds) { }

    public void ShowCandelabraFlight(ElementModel candelabra, Vector2 target, float seconds) { }
}
