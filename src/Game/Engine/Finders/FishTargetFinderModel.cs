namespace Tolmira;

/// <summary>What the running level says about the targets of clovers.</summary>
public class FishTargetFinderModel(FishTargetFinderConfig conf)
{
    public readonly bool priorityBasedOnRemainNum = conf.priorityBasedOnRemainNum;
    public readonly ObstacleType forcedObstacle = conf.forcedObstacleType;
    public readonly ElementType forcedElement = conf.forcedElementType;
}
