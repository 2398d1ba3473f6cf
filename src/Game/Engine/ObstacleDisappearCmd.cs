namespace Tolmira;

/// <summary>Shows an obstacle that goes without a hit.</summary>
public class ObstacleDisappearCmd(ObstacleModel obstacle) : BaseCommand
{
    public override void Start()
    {
        if (Shown?.GetObstacle(obstacle) is { } view)
            view.ShowDisappearAnim();
    }
}
