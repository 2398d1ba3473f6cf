namespace Tolmira;

/// <summary>After each swap the closed curtains open, and the open ones close.</summary>
public partial class Engine
{
    bool TrySwitchCurtains()
    {
        List<CurtainModel> curtains = [.. grid.AllCells().Where(static cell => cell.isCellInCurtainLeftCornor).Select(static cell => cell.Curtain!)];
        if (curtains.Count == 0)
            return false;
        Begin(new CurtainSwitchCmd(curtains));
        return true;
    }
}
