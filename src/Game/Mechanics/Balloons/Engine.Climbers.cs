namespace Tolmira;

/// <summary>Balloons rise a cell after every swap, change places with the piece above them, and leave at the top.</summary>
public partial class Engine
{
    const float NewClimberTime = 0.2f;

    /// <summary>Lets the balloons rise by a cell, or leave at the top; false when there are none.</summary>
    /// <param name="includeSideMove">Balloons that can't rise straight change places with a piece that could slide in from the side.</param>
    internal bool MoveClimbers(bool includeSideMove = false)
    {
        var climbers = FindCells(static cell => cell is { element.type: ElementType.Climber, HasObstacle: false });
        var chains = GetBubbleTargetChains(climbers, includeSideMove, out var leaving);
        foreach (var cell in leaving)
            Begin(new ExitClimberCmd(cell));
        foreach (var chain in chains)
            Begin(new MoveClimberCmd(chain));
        return climbers.Count > 0;
    }

    /// <summary>Finds the columns of climbers that can rise: each begins with the piece that comes down, followed by the climbers below it.</summary>
    List<List<CellModel>> GetBubbleTargetChains(List<CellModel> climbers, bool includeSideMove, out List<CellModel> leaving)
    {
        leaving = [];
        Dictionary<CellModel, CellModel> climberBelow = [];
        List<CellModel> blocked = [];
        for (var i = climbers.Count - 1; i >= 0; i--)
        {
            var cell = climbers[i];
            if (cell.prev is not { } above)
                leaving.Add(cell);
            else if (above.moveable && !grid.IsBorderBlock(above, cell))
                climberBelow[above] = cell;
            else
                blocked.Add(cell);
        }
        if (includeSideMove)
            AddSideMoves(blocked, climberBelow);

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

    /// <summary>Finds a cell beside its path for each blocked climber. Of two cells a climber takes the one that fewer others wait for.</summary>
    void AddSideMoves(List<CellModel> blocked, Dictionary<CellModel, CellModel> climberBelow)
    {
        List<(CellModel climber, CellModel first, CellModel second)> undecided = [];
        Dictionary<CellModel, int> rivals = [];                 // 0 for a cell that is taken
        foreach (var climber in blocked)
            switch (GetAllSideSlideInCells(climber, force: true).FindAll(cell => !climberBelow.ContainsKey(cell)))
            {
                case [var only]:
                    Take(only, climber);
                    break;
                case [var first, var second]:
                    undecided.Add((climber, first, second));
                    rivals[first] = rivals.GetValueOrDefault(first) + 1;
                    rivals[second] = rivals.GetValueOrDefault(second) + 1;
                    break;
            }
        for (var i = undecided.Count - 1; i >= 0; i--)
        {
            var (climber, first, second) = undecided[i];
            int before = rivals[first], after = rivals[second];
            if (before + after == 0)
                continue;
            var takesFirst = before == after ? TolmiraFastRandom.Looks.NextBool() : after == 0 || (before > 0 && before < after);
            Take(takesFirst ? first : second, climber);
            var other = takesFirst ? second : first;
            rivals[other] = Math.Max(rivals[other] - 1, 0);
        }

        void Take(CellModel cell, CellModel climber) => (climberBelow[cell], rivals[cell]) = (climber, 0);
    }

    /// <summary>Puts new balloons where the level began with some, as many as its targets still ask for; false when none comes.</summary>
    bool GenerateClimbers()
    {
        if (grid.climbers.Count == 0)
            return false;
        var existing = GetActiveCells(grid, ElementType.Climber)?.Length ?? 0;
        var wanted = Math.Min(grid.climbers.Count, _level!.GetRemainTargetClimberNum()) - existing;
        var candidates = grid.climbers.FindAll(static cell =>
            cell is { moveable: true, element: { isJelly: true, color: not ElementColor.MagicMirror } });          // a tag would be lost
        if (Math.Min(wanted, candidates.Count) <= 0)
            return false;

        candidates.RandomShuffle();
        foreach (var cell in candidates.Take(wanted))
        {
            var climber = ElementModel.Create(ElementType.Climber, color: cell.element!.color);
            Begin(new JammingTimeCmd(cell.element, climber, NewClimberTime, JammingTimeCmd.Source.Undefined));
        }
        return true;
    }
}
