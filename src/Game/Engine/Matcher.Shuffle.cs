namespace Tolmira;

public partial class Matcher
{
    /// <summary>
    /// Spreads the plain pieces of a board anew among their own cells, so that there is a move again and no match lies ready.
    /// The same board always gives the same result. When it fails, every piece is back where it was.
    /// </summary>
    /// <param name="swappedCellModels">Every cell that took part, also those that kept their piece.</param>
    public bool Shuffle(GridModel grid, out List<CellModel> swappedCellModels)
    {
        var solver = new ShuffleSolver(grid);
        swappedCellModels = solver.Cells;
        if (!solver.Solve(freshUnits: false))
            return false;
        if (Engine.Instance.CheckSwappable())
            return true;
        // In rare cases a planted move was judged by an earlier state of the board and is not complete.
        solver.Restore();
        solver = new ShuffleSolver(grid);
        if (!solver.Solve(freshUnits: true))
            return false;
        if (Engine.Instance.CheckSwappable())
            return true;
        solver.Restore();
        return false;
    }
}
