namespace Tolmira;

/// <summary>Values of the game's models that others listen to. The name of a value is its key.</summary>
public enum ModelPropKey
{
    UserMusic,
    UserSound,
    UserCash,
    UserEnergy,
    UserStar,
    UserLevel,
    UserProps,
    UserStartProps,
    UserLevelInfo,
    UserTask,
    UserUnlimitedEnergy,
    LevelMoves,
    LevelStars,
    LevelScore,
    LevelTargets,               // after a flight
    LevelTargetsInstantly,      // while the flight begins
    SocialLoginLogout,
    UserFriends,
    FriendMaxLevel,
    FriendsAction,
    FriendsLevelInfo,
    Picture,
    SuccessfulSwitch,
    LevelTargetSatisfied,
    OnExitElement,
    CurrentMap,
}
