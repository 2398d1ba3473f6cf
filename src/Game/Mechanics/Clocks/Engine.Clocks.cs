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

    /// <summary>Gives the alarm clocks as much time as the player gets moves; false when there are none.</summary>
    public bool TryTriggerClockCountUp(int value)
    {
        if (GetActiveCells(grid, ElementType.Clock) is not { } clocks)
            return false;
        Begin(new CountUpClockCmd(clocks, value));
        isStable = false;
        return true;
    }
}
