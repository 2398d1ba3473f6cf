namespace Tolmira;

/// <summary>Everything round a cell is hit at once, and the cell itself twice.</summary>
public class ElimSquareOnceCmd(CellModel cell, CellModel? jamSource) : BlastCmd
{
    const float ReceiveDelay = 0.5f;

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        var (row, col, color) = (cell.row, cell.col, cell.showedColor);
        Effects?.ShowSBombEffect(color == ElementColor.None ? ElementColor.Blue : color, row, col);
        foreach (var wall in _gridModel.GetRectBorders(row - 1, row + 1, col - 1, col + 1, true))
            _engine.EliminateBorder(wall);
        var score = 0;
        foreach (var hit in (List<CellModel>)[.. _engine.GetAdjacentCells(row, col, 1, 0, null, true, true, 1), cell])
        {
            score += _engine.EliminateCell(hit, ElimSource.Bomb, false, jamSource, null);
            _engine.SetCellRecvDelayTime(hit, ReceiveDelay);
        }
        Effects?.ShowElimScore(row, col, score, color, 6);
        _engine.StartSideEliminate();
        Done();
    }
}
