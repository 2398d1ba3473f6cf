namespace Tolmira;

/// <summary>What a level file says about the targets of clovers.</summary>
public class FishTargetFinderConfig
{
    public bool priorityBasedOnRemainNum;
    public ObstacleType forcedObstacleType;
    public ElementType forcedElementType;
}
