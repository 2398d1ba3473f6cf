namespace Tolmira;

/// <summary>One cell's place on a board: row 0 is the bottom row, column 0 the leftmost column.</summary>
public record struct GridPosition(int row, int col)
{
    public static readonly GridPosition invalid = new(-1, -1);

    public readonly GridPosition Add(int deltaR, int deltaC) => new(row + deltaR, col + deltaC);

    /// <summary>Steps along rows and columns, never diagonally.</summary>
    public readonly int DistanceTo(int r, int c) => Math.Abs(row - r) + Math.Abs(col - c);

    public readonly override int GetHashCode() => row ^ (col << 2);

    public readonly override string ToString() => $"[GridPosition:({row},{col})]";
}
