namespace Tolmira;

public partial class Matcher
{
    // Each way is tried when the one before has failed. Planted moves may have been judged by an earlier state of the board, so the second way judges
    // each anew; where the search gets stuck, dealing the pieces out by chance still finds a way.
    static readonly Func<ShuffleSolver, bool>[] waysToShuffle =
    [
        static solver => solver.Solve(freshUnits: false), static solver => solver.Solve(freshUnits: true), static solver => solver.Deal(),
    ];

    /// <summary>
    /// Spreads the plain pieces of a board anew among their own cells, so that there is a move again and, but for rare cases, no match lies ready.
    /// The same board always gives the same result. When it fails, every piece is back where it was.
    /// </summary>
    /// <param name="swappedCellModels">Every cell that took part, also those that kept their piece.</param>
    public bool Shuffle(GridModel grid, out List<CellModel> swappedCellModels)
    {
        swappedCellModels = [];
        foreach (var shuffle in waysToShuffle)
        {
            var solver = new ShuffleSolver(grid);
            swappedCellModels = solver.Cells;
            if (shuffle(solver) && Engine.Instance.CheckSwappable())
                return true;
            solver.Restore();
        }
        return false;
    }
}
