namespace Tolmira;

/// <summary>After a swap shut safes open and open ones shut.</summary>
public partial class Engine
{
    bool ChangeAlternater()
    {
        if (GetActiveCells(grid, ElementType.Alternater) is not { } cells)
            return false;
        Begin(new SwitchAlternaterStateCmd(cells));
        return true;
    }
}
