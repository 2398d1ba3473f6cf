namespace Tolmira;

/// <summary>For developers: what the robot would gain by an elimination.</summary>
public enum EliminateResult
{
    None,
    CollectionCollect,
    ObstacleBreak,
    JamSpread,
    CottonCandyCollect,
    FlyMobCollect,
    TargetElementCollect,
}
