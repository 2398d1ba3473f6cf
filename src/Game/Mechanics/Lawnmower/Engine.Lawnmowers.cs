namespace Tolmira;

/// <summary>A charged lawnmower sets off when the board has come to rest.</summary>
public partial class Engine
{
    bool LawnmowersToRun()
    {
        var ready = GetActiveCells(
            grid, static cell => cell is { element: { type: ElementType.Lawnmower, isInvincible: true }, obstacle: not { isInvincible: true } },
            false, int.MaxValue);
        foreach (var cell in ready ?? [])
            Begin(new DelayElimLawnmower(cell));
        return ready is not null;
    }
}
