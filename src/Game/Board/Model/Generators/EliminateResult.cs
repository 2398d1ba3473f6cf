namespace Tolmira;

/// <summary>What an elimination would gain.</summary>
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
