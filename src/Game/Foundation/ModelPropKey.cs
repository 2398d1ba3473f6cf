namespace Tolmira;

/// <summary>Values of the game's models that others listen to. The name of a value is its key.</summary>
public enum ModelPropKey
{
    UserMusic,
    UserCash,
    UserTask,
    LevelMoves,
    LevelStars,
    LevelScore,
    LevelTargets,               // once a collected item has arrived, or the target has changed by itself
    LevelTargetsInstantly,      // as soon as a collected item sets out
    Picture,                    // of a player's account, when it has arrived
    SuccessfulSwitch,
    LevelTargetSatisfied,
    OnExitElement,
    CurrentMap,
}
