using System.Numerics;

namespace Tolmira;

/// <summary>
/// Cotton candy grows over a piece beside it: foam flows there from the neighbours that have some. At a corner with one such
/// neighbour a rounded end slides ahead and draws a band behind it; between two of them the gap fills up.
/// </summary>
public class SprawlCottonCmd(CellModel targetCell) : GrowCottonCmd(targetCell)
{
    const float SecondsPerCell = 0.5f;
    const float HeadStart = 0.1f, BandBehind = 0.6f;
    const float PuffDepth = -0.02f;
    const float GapFills = 0.15f;       // seconds; the ends on both sides take longer to pass

    /// <summary>How far the foam flows, by the number of cells that it comes from.</summary>
    static readonly float[] Ways = [1, 1, 1, 0.5f, 0.4f];

    readonly List<CellModel> sources = [];

    protected override IEnumerator<float> Play()
    {
        SoundManager.Instance?.SprawlCotton();
        FindSources();
        Grow();
        var way = Ways[sources.Count];
        var seconds = (way - HeadStart) * SecondsPerCell;
        if (_board.Exists)
            for (var corner = 0; corner < 4; corner++)
                ShowFlow(_board, new(_targetCell.row + corner / 2, _targetCell.col + corner % 2), way, seconds);
        Effects?.Show("CottonCandy/CottonCandy_still", _targetCell.row, _targetCell.col, 1.6f);
        yield return seconds;
    }

    /// <summary>
    /// Finds the cotton candy beside the cell, also behind walls. Of two cells on opposite sides only one counts, or their foam would meet in the
    /// middle.
    /// </summary>
    void FindSources()
    {
        foreach (var (row, col) in (ReadOnlySpan<(int, int)>)[(1, 0), (0, 1), (-1, 0), (0, -1)])
            if (Engine.grid.GetActiveCellAt(_targetCell.row + row, _targetCell.col + col) is { element.isCottonCandy: true } cell)
                sources.Add(cell);
        if (sources is [var first, var second] && (first.row == second.row || first.col == second.col))
            sources.RemoveAt(1);
    }

    void ShowFlow(Grid board, GridPosition corner, float way, float seconds)
    {
        // The way that foam flows at this corner: x from the side, y from above or below.
        int x = corner.col == _targetCell.col ? 1 : -1, y = corner.row == _targetCell.row ? 1 : -1;
        var fromSide = sources.Exists(cell => cell.row == _targetCell.row && cell.col == _targetCell.col - x);
        var fromAboveOrBelow = sources.Exists(cell => cell.col == _targetCell.col && cell.row == _targetCell.row - y);
        if (!fromSide && !fromAboveOrBelow)
            return;
        var place = new Vector3(corner.col - 0.5f, corner.row - 0.5f, 0);
        var grown = $"Level/Foam/Foam{board.model.cornerModel!.GetItemID(corner)}";
        if (fromSide && fromAboveOrBelow)
        {
            var to = new Vector3(x, y, 0) * 0.5f;
            Add(board, grown, place)?.RunActions(new TolmiraFadeIn(MathF.Min(seconds, GapFills)));
            Add(board, "Level/Foam/FoamBlur", place with { Z = PuffDepth })?.RunActions(new TolmiraMoveTo(seconds, place + to with { Z = PuffDepth }, false));
            return;
        }
        var flow = fromSide ? new Vector3(x, 0, 0) : new Vector3(0, y, 0);
        var end = FoamOf(corner, fromSide ? _targetCell.row : _targetCell.row - y, fromSide ? _targetCell.col - x : _targetCell.col);
        Add(board, end, place + flow * HeadStart)?.RunActions(new TolmiraMoveTo(seconds, place + flow * way, false));
        var band = MathF.Min(seconds, (BandBehind - HeadStart) * SecondsPerCell);
        Add(board, grown, place + flow * (HeadStart - BandBehind))?.RunActions(new TolmiraMoveTo(band, place, false));
    }
}
