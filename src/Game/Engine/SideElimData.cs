namespace Tolmira;

/// <summary>The piece whose end hits its neighbours from the side; all of them share one.</summary>
public class SideElimData(ElementColor elemColor, GridPosition gridPos)
{
    public readonly ElementColor color = elemColor;
    public readonly GridPosition pos = gridPos;
}
