namespace Tolmira;

/// <summary>Mirrors that would form a square bomb set it off at once, as wide as a cross bomb.</summary>
public class ElimSquareMagicMirrorCmd(MatchInfo info) : BlastCmd
{
    const int Power = 2;

    protected override IEnumerator<float> Play()
    {
        yield return 0;
        var (row, col) = info.complexFixedCell!.pos;
        Effects?.ShowSquareWithSquare(new(col, row, 0), Power);
        Sounds?.SquareSquareBombExplode();
        var area = Engine.GetAdjacentCells(row, col, Power);
        HitSquare(row, col, Power, area, Engine.hasJamInCellArrays(info.matchCells));
    }
}
