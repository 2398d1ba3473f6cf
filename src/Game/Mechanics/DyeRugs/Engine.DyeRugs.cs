namespace Tolmira;

/// <summary>After a swap the rugs recolour what stands on them.</summary>
public partial class Engine
{
    bool DyeRugsTakeEffect()
    {
        if (GetActiveCells(grid, CellModel.VerifyHasDyeRug, false, int.MaxValue) is not { } rugs)
            return false;
        foreach (var cell in rugs)
            if (!cell.HasObstacle && cell.element?.CanDyeing() == true)
                Begin(new DyeRugTakeEffectCmd(cell));
        SoundManager.Instance?.DyeRugTakeEffect();
        return true;
    }
}
