namespace Tolmira;

/// <summary>
/// Writes down every play under --dev: what the board showed at each rest, and what the player did in between. The last play is kept.
/// </summary>
public sealed class ReplayRecorder : Component
{
    LevelController? level;
    RecordedPlay play = new();

    protected override void WhenCreated()
    {
        Object.Keep();
        EventManager.RegisterEvent(LevelController.LEVEL_DOSTART_EVENT, Begin);
        EventManager.RegisterEvent(LevelController.LEVEL_DESTROY_EVENT, End);
    }

    protected override void WhenDestroyed()
    {
        EventManager.UnregisterEvent(LevelController.LEVEL_DOSTART_EVENT, Begin);
        EventManager.UnregisterEvent(LevelController.LEVEL_DESTROY_EVENT, End);
    }

    void Begin()
    {
        (level, play) = (LevelController.Current!, new());
        level.OperationEvent += Add;
        Engine.Instance.StateChangeEvent += state =>
        {
            if (state == EngineState.RoundEnded)
                AddState(level.level);
        };
    }

    void End()
    {
        if (level is null)
            return;
        play.log = level.levelLog.SerializeToJson();
        play.Save();
        level = null;
    }

    void Add(OperationItem operation)
    {
        var (row, col) = (level!.level.currentGrid.activeRange.minRow, level.level.currentGrid.activeRange.minCol);
        AddRound(RoundType.Operation, play.operations.Count);
        play.operations.Add(operation with { r1 = operation.r1 - row, c1 = operation.c1 - col, r2 = operation.r2 - row, c2 = operation.c2 - col });
    }

    void AddState(LevelModel model)
    {
        var (board, state) = (model.currentGrid, new GridStateItem { moves = model.moves });
        var range = board.activeRange;
        foreach (var cell in board.ActiveCells())
            if (cell.row - range.minRow < GridStateItem.MAX_ROW && cell.col - range.minCol < GridStateItem.MAX_COL)
                state.State[PlaceOf(cell)] = CellWord.Of(cell);
        state.collection.AddRange(board.collections.Where(toy => !toy.isCollected && range.Contains(toy.pos))
            .Select(toy => new CollectionItem(toy.row - range.minRow, toy.col - range.minCol, toy.rowSpan, toy.colSpan, (int)toy.type)));
        state.targets.AddRange(model.targets.Select(static one => new TargetItem(one.type, one.subType, one.color, one.numReq, one.numElim)));
        state.swapable.AddRange((Engine.Instance.GetAllSwapablePairs(range) ?? []).Select(swap => (PlaceOf(swap.activeCell), PlaceOf(swap.passiveCell))));
        AddRound(RoundType.State, play.states.Count);
        play.states.Add(state);

        int PlaceOf(CellModel cell) => (cell.row - range.minRow) * GridStateItem.MAX_COL + cell.col - range.minCol;
    }

    void AddRound(RoundType type, int subId) => play.rounds.Add(new(type, (long)(level!.TimeCount * 1000), subId));
}
