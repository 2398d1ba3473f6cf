namespace Tolmira;

/// <summary>Cuckoo clocks that are left alone close again.</summary>
public partial class Engine
{
    /// <summary>A clock beaten down to its last hit point recovers when it still stands a swap later.</summary>
    bool TryTriggerCuckooClockCountDown()
    {
        List<CellModel> recovering = [];
        foreach (var cell in GetActiveCells(grid, ElementType.CuckooClock) ?? [])
        {
            var clock = cell.element!;
            if (clock.recoverHp && clock.hp > 0)
                recovering.Add(cell);
            clock.recoverHp = !clock.recoverHp && clock.hp == 1;
            if (clock.recoverHp && Log.On)
                Log.Write(LogKind.Info, $"The cuckoo clock at {cell.pos} is marked, its countdown is {clock.triggerCD}.");
        }
        if (recovering.Count == 0)
            return false;
        Begin(new ResetCuckooClockCmd(recovering));
        return true;
    }
}
