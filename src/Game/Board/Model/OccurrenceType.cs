namespace Tolmira;

/// <summary>Whether a collectible is up for the random choice. The "inevitable" and the "impossible" ones are both always there.</summary>
public enum OccurrenceType
{
    Possible,
    Inevitable,
    Impossible,
}
