using System.Text;

namespace Tolmira;

/// <summary>One match to eliminate, and the special piece that it forms.</summary>
public class MatchInfo
{
    /// <summary>The cells of the match: at least one, and none twice.</summary>
    public readonly List<CellModel> matchCells;
    public readonly ElementColor color;
    public readonly ElementModel? complex;
    /// <summary>Where the special piece was aimed at, and where it lands.</summary>
    public readonly CellModel? complexCell, complexFixedCell;
    public readonly bool containClock;

    public MatchInfo(List<CellModel> matchCells, ElementModel? complex, CellModel? complexCell, CellModel? complexFixedCell)
    {
        this.matchCells = matchCells;
        this.complex = complex;
        this.complexCell = complexCell;
        this.complexFixedCell = complexFixedCell;
        color = matchCells[0].element?.color ?? ElementColor.None;
        foreach (var cell in matchCells)
            containClock |= cell.element is { type: ElementType.Clock };
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        for (var i = 0; i < matchCells.Count; i++)
            text.Append('[').Append(i).Append(',').Append(matchCells[i].pos).Append("]\n");
        return text.Append("\ncomplex = ").Append(complex?.ToString() ?? "null")
            .Append("\ncomplexCell = ").Append(complexCell?.pos.ToString() ?? "null")
            .Append("\ncomplexFixedCell = ").Append(complexFixedCell?.pos.ToString() ?? "null").ToString();
    }
}
