namespace Tolmira;

/// <summary>How many rows and columns something covers.</summary>
public record struct GridSize(int rowSpan, int colSpan)
{
    internal static readonly GridSize zero = new(0, 0), foursquare = new(2, 2);

    public readonly override int GetHashCode() => rowSpan ^ (colSpan << 2);

    public readonly override string ToString() => $"[GridSize:({rowSpan},{colSpan})]";
}
