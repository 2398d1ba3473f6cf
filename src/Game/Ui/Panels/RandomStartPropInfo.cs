namespace Tolmira;

/// <summary>The start boosters that the player has chosen already.</summary>
public record RandomStartPropInfo(bool propUsed1, bool propUsed2, bool propUsed3);
