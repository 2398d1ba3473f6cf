namespace Tolmira;

/// <summary>What a hit from the side tells of the eliminated piece that caused it; all its neighbours share one object.</summary>
public class SideElimData(ElementColor elemColor, GridPosition gridPos)
{
    public readonly ElementColor color = elemColor;
    public readonly GridPosition pos = gridPos;
}
