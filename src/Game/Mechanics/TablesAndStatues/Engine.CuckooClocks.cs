namespace Tolmira;

/// <summary>Cuckoo clocks that are left alone close again.</summary>
public partial class Engine
{
    /// <summary>
    /// Lets cuckoo clocks recover that were beaten down to their last hit point and still stand a swap later; false when there are none.
    /// </summary>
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
