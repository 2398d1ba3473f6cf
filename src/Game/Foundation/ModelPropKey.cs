namespace Tolmira;

/// <summary>Values of the game's models that others listen to. The name of a value is its key.</summary>
public enum ModelPropKey
{
    UserMusic,
    UserCash,
    UserTask,
    LevelMoves,
    LevelTargets,               // after a flight
    LevelTargetsInstantly,      // while the flight begins
    Picture,
    SuccessfulSwitch,
    LevelTargetSatisfied,
    OnExitElement,
    CurrentMap,
}
