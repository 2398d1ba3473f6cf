namespace Tolmira;

/// <summary>An eliminated clover sends out two others, to the cells that the level needs most; each hits its cell when it lands.</summary>
public class ElimFishCmd(ElementModel model, List<TargetFinder> finders) : BlastCmd
{
    internal const float NearFlight = 0.9f, FarFlight = 1.1f;
    const string Effect = "cloverB/cloverB_";

    // Where the clovers of this round are heading: they spread over different cells.
    static readonly StageLocal<Dictionary<CellModel, int>> MarkedCells = new(() => []);

    protected int _fishNum = 2;

    /// <summary>The blast that each clover brings along; None for a plain hit.</summary>
    protected BombType _fishBombType;

    readonly List<(CellModel target, float left)> flights = [];

    public static void ClearFishMarkedCells() => MarkedCells.Value.Clear();

    /// <summary>Whether a clover may fly to a cell: only where its hit does something.</summary>
    public static bool VerifyEligibleFishTarget(CellModel cell) =>
        ElimFireWorkCmd.VerifyFireWorkTargetFilter(cell) && (cell.HasObstacle || cell.element!.isElimByBomb);

    protected override IEnumerator<float> Play()
    {
        if (model.hp != model.lastHp)
            ViewOf(model)?.OnHPChange();
        yield return 0;
        SendClovers();
        yield return 0;
        while (flights.Count > 0)
        {
            LandClovers();
            yield return 0;
        }
        if (model.notElim)      // set off under an obstacle, it stays as a plain piece
            model.BecomePlain();
    }

    void SendClovers()
    {
        if (Engine.GetActiveCells(_gridModel, VerifyEligibleFishTarget, true, int.MaxValue) is not { } cells)
            return;
        var ranking = new TargetRanking(finders, MarkedCells.Value, _gridModel.GetCellAt(model.position));
        var rated = cells.Select(cell => (cell, priority: ranking.GetPriority(cell))).ToList();
        var best = rated.MaxBy(static it => it.priority).cell;
        // Of cells that are wanted equally, those outside the best one's blast come first, so that blasts are spread.
        var spread = rated.OrderByDescending(static it => it.priority).ThenByDescending(it => it.cell == best || IsApart(it.cell, best));
        foreach (var (target, _) in spread.Take(_fishNum).ToList())
        {
            var seconds = Math.Abs(target.col - model.col) < 2 ? NearFlight : FarFlight;
            flights.Add((target, seconds));
            TargetRanking.Mark(MarkedCells.Value, target);
            Effects?.ShowCloverFlight(model, target, _fishBombType);
            Effects?.Show(Effect + "lock", target.row, target.col, seconds);
        }
        Sounds?.QuadBombExplode();
        Effects?.Show(Effect + "split", model.row, model.col, 1);
    }

    bool IsApart(CellModel cell, CellModel best) => _fishBombType switch
    {
        BombType.Horizontal => cell.row != best.row,
        BombType.Vertical => cell.col != best.col,
        BombType.Square => Math.Abs(cell.row - best.row) + Math.Abs(cell.col - best.col) > 1,
        _ => true,
    };

    void LandClovers()
    {
        for (var i = 0; i < flights.Count; i++)
        {
            (var target, var left) = flights[i];
            flights[i] = (target, left - Delta);
            if (left > Delta)
                continue;
            flights.RemoveAt(i--);
            Arrive(target);
        }
    }

    void Arrive(CellModel target)
    {
        TargetRanking.Unmark(MarkedCells.Value, target);
        if (!_gridModel.IsActiveCell(target))       // the board's window has moved on
            return;
        var jamSource = _gridModel.GetCellAt(model.position);
        if (_fishBombType == BombType.Square)
            Engine.TriggerSquareExplode(target);
        else if (_fishBombType != BombType.None)
            Engine.TriggerBarExplode(target, _fishBombType, jamSource);
        else
        {
            Sounds?.ElimJelly();
            Engine.Hit(target, ElimSource.Bomb, jam: jamSource);
        }
        Effects?.Show(Effect + "break", target.row, target.col, 1);
    }
}
