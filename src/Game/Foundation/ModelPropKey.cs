#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public enum ModelPropKey { UserMusic, UserSound, UserCash, UserEnergy, UserStar, UserLevel, UserProps, UserStartProps, UserLevelInfo, UserTask, UserUnlimitedEnergy, LevelMoves, LevelStars, LevelScore, LevelTargets, LevelTargetsInstantly, SocialLoginLogout, UserFriends, FriendMaxLevel, FriendsAction, FriendsLevelInfo, Picture, SuccessfulSwitch, LevelTargetSatisfied, OnExitElement, CurrentMap }
