namespace Tolmira;

/// <summary>How the start panel opens: with the tutorial of a new booster, and as a first try or another one.</summary>
public record StartGameInfo(bool haveTutorial, bool isReplay);
