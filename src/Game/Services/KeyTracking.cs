namespace Tolmira;

/// <summary>Milestones of a player.</summary>
public enum KeyTracking { LEVEL_COMPLETE, RATE, COMPLETE_TUTORIAL = 3 }
