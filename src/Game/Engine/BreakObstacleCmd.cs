namespace Tolmira;

/// <summary>Shows that an obstacle lost a hit point, and its flight to a level target when it counted for one.</summary>
public class BreakObstacleCmd(ObstacleModel obstacle, TargetModel? target) : BaseCommand
{
    public override void Start()
    {
        var view = Shown?.GetObstacle(obstacle);
        if (view?.ShowCollectAnim(target) != true)
            target?.Arrive();
        view?.OnHPChange();
    }
}
