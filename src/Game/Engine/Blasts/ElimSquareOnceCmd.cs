namespace Tolmira;

/// <summary>
/// For developers: everything round a cell is hit at once. The cell itself is hit a second time, which reaches what the first hit has laid bare.
/// </summary>
public class ElimSquareOnceCmd(CellModel cell, CellModel? jamSource) : BlastCmd
{
    protected override IEnumerator<float> Play()
    {
        yield return 0;
        var (row, col) = (cell.row, cell.col);
        Effects?.ShowSBombEffect(row, col);
        Sounds?.QuadSquareBombExplode();
        HitSquare(row, col, 1, [.. Engine.GetAdjacentCells(row, col, 1, includeSelf: true, includeCorner: true), cell], jamSource);
    }
}
