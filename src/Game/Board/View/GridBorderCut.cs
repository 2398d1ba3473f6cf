namespace Tolmira;

/// <summary>
/// How the frame lies along one axis while the view slides over a board. The end pieces stay whole and move with the view's edges, their neighbours
/// vanish below the round corners. Where the board ends, nothing is cut.
/// </summary>
public readonly struct GridBorderCut
{
    const float FarAway = 100;
    const float Half = 0.5f;                    // of a cell: pieces stand about the cells' corners
    const float FrameInside = 0.04f;            // the part of the frame's width that lies on the board

    const float Rounding = 0.3f;                // how far from its middle a corner bends
    const float LineFrom = 0.42f;               // the share of a piece that may vanish without losing the line through its middle

    readonly int start, end;
    readonly float before, after;               // how much of the first and of the last cell lies out of view

    public GridBorderCut(float offset, int size, int total)
    {
        start = (int)MathF.Floor(offset);
        end = (int)MathF.Ceiling(offset) + size;
        before = offset > 0 ? offset - start : 0;
        after = end > total || end < 0 ? 0 : MathF.Ceiling(offset) - offset;
        Low = offset > 0 ? offset - Half + FrameInside : -FarAway;
        High = offset + size < total ? offset + size - Half - FrameInside : total + FarAway;
    }

    /// <summary>Where the visible part of the board begins along the axis; <see cref="High"/> is its end.</summary>
    public float Low { get; }
    public float High { get; }

    /// <summary>Where the piece of a cell's lower left corner stands, and the share of it that shows.</summary>
    /// <param name="clear">True for pieces that can be seen through: they end where the next one begins, or the overlap would be darker.</param>
    public (float place, float from, float share) At(BorderPoint point, bool clear = false)
    {
        var place = point.Cell - Half;
        if (point.Cell == start)
            return (place + before, 0, 1 - BeyondStep(before, point));
        if (point.Cell == end)
            return (place - after, BeyondStep(after, point), 1 - BeyondStep(after, point));
        if (point.Cell == start + 1)
            return (place, Hidden(before, point, clear), 1 - Hidden(before, point, clear));
        if (point.Cell == end - 1)
            return (place, 0, 1 - Hidden(after, point, clear));
        return (place, 0, 1);
    }

    /// <summary>The share of the end piece that would stick out over a step close to it.</summary>
    static float BeyondStep(float cut, BorderPoint end) => end.StepsInside ? Math.Max(cut - 1 + LineFrom, 0) : 0;

    /// <summary>The share of the piece one cell further in that lies beyond the bend, or below its neighbour.</summary>
    static float Hidden(float cut, BorderPoint point, bool clear) => Math.Min(clear ? cut : Math.Max(cut - Half + Rounding, 0), point.IsStep ? LineFrom : 1);
}

/// <summary>A point of the frame along one axis.</summary>
/// <param name="IsStep">The frame runs through the point across this axis; that line is seen however little of the board lies beyond.</param>
/// <param name="StepsInside"><see cref="IsStep"/> of the neighbouring point further in.</param>
public readonly record struct BorderPoint(int Cell, bool IsStep, bool StepsInside);
