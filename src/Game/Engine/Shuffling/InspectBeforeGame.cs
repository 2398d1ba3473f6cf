using System.Numerics;

namespace Tolmira;

/// <summary>For developers: mixes the plain pieces in play. Matches and missing moves are left to the round in which this happens.</summary>
public class InspectBeforeGame(GridModel gridModel) : BaseCommand
{
    const float GatherTime = 0.3f, SpreadTime = 1;

    protected override IEnumerator<float> Play()
    {
        List<CellModel> cells = [.. gridModel.ActiveCells().Where(static cell => cell is { swapable: true, HasObstacle: false, element.isJelly: true })];
        foreach (var cell in cells)
            if (cells[TolmiraRandom.Next(cells.Count)] is var other && other != cell)
                Engine.SwapCell(cell, other, withCover: false);
        ShuffleMove(cells);
        yield return GatherTime + SpreadTime;
    }

    void ShuffleMove(List<CellModel> shuffleList)
    {
        var range = gridModel.activeRange;
        var middle = new Vector2((range.minCol + range.maxCol) / 2f, (range.minRow + range.maxRow) / 2f);
        foreach (var cell in shuffleList)
            if (ViewOf(cell.element)?.Object is { } view)
                view.RunActions(
                    new TolmiraMoveTo(GatherTime, new Vector3(middle, view.LocalPosition.Z), false),
                    new TolmiraMoveTo(SpreadTime, new Vector3(cell.col, cell.row, view.LocalPosition.Z), false));
    }
}
