namespace Tolmira;

/// <summary>
/// How the view cuts the frame along one axis while it slides over a board. Pieces at its ends move onto its edge;
/// where no more of the board lies beyond, nothing is cut.
/// </summary>
public readonly struct GridBorderCut
{
    const float FarAway = 100;
    const float Half = 0.5f;                    // of a cell: pieces stand about the cells' corners

    readonly int start, end;
    readonly float before, after;               // how much of the first and of the last cell lies out of view

    public GridBorderCut(float offset, int size, int total)
    {
        start = (int)MathF.Floor(offset);
        end = (int)MathF.Ceiling(offset) + size;
        before = offset > 0 ? offset - start : 0;
        after = end > total || end < 0 ? 0 : MathF.Ceiling(offset) - offset;
        Low = offset > 0 ? offset - Half : -FarAway;
        High = offset + size < total ? offset + size - Half : total + FarAway;
    }

    /// <summary>What may be seen of the board itself.</summary>
    public float Low { get; }
    public float High { get; }

    /// <summary>Where the piece of a cell's lower left corner stands, and the share of it that shows.</summary>
    public (float place, float from, float share) At(int cell)
    {
        var place = cell - Half;
        if (cell == start)
            return (place + before, 0, 1 - MathF.Min(before, Half));
        if (cell == start + 1 && before > Half)
            return (place, before - Half, 1 + Half - before);
        if (cell == end - 1 && after > Half)
            return (place, 0, 1 + Half - after);
        if (cell == end)
            return (place - after, MathF.Min(after, Half), 1 - MathF.Min(after, Half));
        return (place, 0, 1);
    }
}
