namespace Tolmira;

/// <summary>Opened cuckoo clocks that were left alone are whole again.</summary>
public class ResetCuckooClockCmd : BaseCommand
{
    public ResetCuckooClockCmd(List<CellModel> clockCells)
    {
        foreach (var cell in clockCells)
            if (cell.element is { } clock)
            {
                clock.hp = GameConfig.GetMaxHP(clock.type, clock.subType);
                Shown?.GetElement(clock)?.OnHPChange();
            }
    }
}
