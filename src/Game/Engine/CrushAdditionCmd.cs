namespace Tolmira;

/// <summary>Shows that an addition lost a hit point, and its flight to a level target when it counted for one.</summary>
public class CrushAdditionCmd(AdditionModel addition, TargetModel? target) : BaseCommand
{
    public override void Start()
    {
        var view = Shown?.GetAddition(addition);
        if (view?.ShowCollectAnim(target) != true)
            target?.Arrive();
        view?.OnHPChange();
    }
}
