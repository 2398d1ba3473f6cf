namespace Tolmira;

/// <summary>Balloons rise a cell after every swap, change places with the piece above them, and leave at the top.</summary>
public partial class Engine
{
    const float NewClimberTime = 0.2f;

    bool MoveClimbers()
    {
        var climbers = FindCells(static cell => cell is { element.type: ElementType.Climber, HasObstacle: false });
        var chains = GetClimberChains(climbers, out var leaving);
        foreach (var cell in leaving)
            Begin(new ExitClimberCmd(cell));
        foreach (var chain in chains)
            Begin(new MoveClimberCmd(chain));
        return climbers.Count > 0;
    }

    /// <summary>Each chain starts with the piece that comes down, followed by the climbers below it.</summary>
    List<List<CellModel>> GetClimberChains(List<CellModel> climbers, out List<CellModel> leaving)
    {
        leaving = [];
        Dictionary<CellModel, CellModel> climberBelow = [];
        for (var i = climbers.Count - 1; i >= 0; i--)
        {
            var cell = climbers[i];
            if (cell.prev is not { } above)
                leaving.Add(cell);
            else if (above.moveable && !grid.IsBorderBlock(above, cell))
                climberBelow[above] = cell;
        }

        List<List<CellModel>> chains = [];
        foreach (var top in climberBelow.Keys)
        {
            if (top.HasBubble || top.element is { type: ElementType.Climber })
                continue;
            List<CellModel> chain = [top];
            while (climberBelow.TryGetValue(chain[^1], out var next))
                chain.Add(next);
            chains.Add(chain);
        }
        return chains;
    }

    /// <summary>New climbers take the places where the level began with some, as many as its targets still ask for.</summary>
    bool GenerateClimbers()
    {
        if (grid.climbers.Count == 0)
            return false;
        var existing = GetActiveCells(grid, ElementType.Climber, false, int.MaxValue)?.Length ?? 0;
        var wanted = Math.Min(grid.climbers.Count, _level!.GetRemainTargetClimberNum()) - existing;
        var candidates = grid.climbers.FindAll(static cell =>
            cell is { moveable: true, element: { IsJellyOrMarkedJelly: true, color: not ElementColor.MagicMirror } });
        if (Math.Min(wanted, candidates.Count) <= 0)
            return false;

        candidates.RandomShuffle();
        foreach (var cell in candidates.Take(wanted))
        {
            var climber = new ElementModel(ElementType.Climber, 0, cell.element!.color, 1, 1, 1, ElementColor.None, 0, 0, Direction.None);
            Begin(new JammingTimeCmd(cell.element, climber, NewClimberTime, JammingTimeCmd.Source.Undefined));
        }
        return true;
    }
}
