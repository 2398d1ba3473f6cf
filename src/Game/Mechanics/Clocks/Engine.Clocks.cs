namespace Tolmira;

/// <summary>Alarm clocks count every swap, and the moves that the player gets.</summary>
public partial class Engine
{
    bool TryTriggerClockCountDown()
    {
        var clocks = GetActiveCells(grid, static cell => cell is { element.type: ElementType.Clock, HasChain: false }, false, int.MaxValue);
        if (clocks is null)
            return false;
        Begin(new CountDownClockCmd(clocks, -1));
        return true;
    }

    /// <summary>Extra moves give the alarm clocks as much time.</summary>
    public void TryTriggerClockCountUp(int value)
    {
        if (GetActiveCells(grid, ElementType.Clock) is not { } clocks)
            return;
        Begin(new CountUpClockCmd(clocks, value));
        isStable = false;
    }
}
