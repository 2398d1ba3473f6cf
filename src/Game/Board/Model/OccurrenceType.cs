namespace Tolmira;

/// <summary>Whether a collection is up for the random choice, always there, or never.</summary>
public enum OccurrenceType
{
    Possible,
    Inevitable,
    Impossible,
}
