namespace Tolmira;

/// <summary>Cuckoo clocks that are left alone close again.</summary>
public partial class Engine
{
    /// <summary>A clock beaten down to its last hit point recovers when it still stands a swap later.</summary>
    bool TryTriggerCuckooClockCountDown()
    {
        List<CellModel> recovering = [];
        foreach (var cell in GetActiveCells(grid, ElementType.CuckooClock, false, int.MaxValue) ?? [])
        {
            var clock = cell.element!;
            if (clock.recoverHp && clock.hp > 0)
                recovering.Add(cell);
            clock.recoverHp = !clock.recoverHp && clock.hp == 1;
        }
        if (recovering.Count == 0)
            return false;
        Begin(new ResetCuckooClockCmd(recovering));
        return true;
    }
}
