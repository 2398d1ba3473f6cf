#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class GridViewport
{
    public float centerX { get; }
    public float centerY { get; }
    public bool IsIn(GridRange range) => default!;
    public bool IsIn(int row, int col) => default!;
}
