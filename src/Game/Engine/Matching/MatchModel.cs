namespace Tolmira;

[Flags]
public enum MatchType { None = 0, Horizontal = 1, Vertical = 2, Foursquare = 4 }

/// <summary>One shape of a single colour through a cell. A line or a square fills its range, so the range tells its cells.</summary>
public readonly record struct MatchModel(MatchType type, GridRange range)
{
    public int count => range.rowSpan * range.colSpan;
}
