namespace Tolmira;

/// <summary>Drops its piece after every swap that cleared none of its kind.</summary>
public class GenerateConditionElim : IGenerateCondition
{
    public const string ON_SWITCH_MATCH = "OnSwitchMatch", ON_GRID_STABLE = "OnGridStable", ON_START_SIDE_ELIM = "OnStartSideEliminate";

    readonly ElementPrototypeHelper helper;
    readonly ItemGenerateCounter counter;
    readonly ElementPrototype prototype;
    readonly int maxGenerateCountPerRound, maxGenerateCountTotal, maxOnBoardCount;
    readonly bool continuesElimStop;
    readonly LevelModel level;

    /// <summary>The pieces that the swap may have cleared.</summary>
    readonly HashSet<ElementModel> affectedElements = [];

    bool prototypeEliminatedThisRound;

    public GenerateConditionElim(
        ElementPrototypeHelper helper, ItemGenerateCounter counter, ElementPrototype prototype,
        int maxPerRound, int maxTotal, int maxOnBoard, bool continuesElimStop, LevelModel level)
    {
        this.helper = helper;
        this.counter = counter;
        this.prototype = prototype;
        maxGenerateCountPerRound = maxPerRound;
        maxGenerateCountTotal = maxTotal;
        maxOnBoardCount = maxOnBoard;
        this.continuesElimStop = continuesElimStop;
        this.level = level;
        ModelBinder.BindProp(ON_SWITCH_MATCH, OnNormalSwitchBegan);
        ModelBinder.BindProp(ON_START_SIDE_ELIM, OnStartSideEliminate);
        ModelBinder.BindProp(ON_GRID_STABLE, OnGridStable);
        ModelBinder.BindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);
    }

    public bool Setup(bool startDone, bool basedOnSwap) => basedOnSwap;

    public int GetPriority() => ItemGenerator.CON_ITEM_ELIM;

    /// <summary>Whether the piece may drop. A yes counts it on the board at once, so ask only when it will drop.</summary>
    public bool IsConditionMet()
    {
        if (counter.RoundCount(prototype) >= maxGenerateCountPerRound
            || counter.TotalCount(prototype) >= maxGenerateCountTotal
            || counter.BoardCount(prototype) >= maxOnBoardCount
            || prototypeEliminatedThisRound)
            return false;
        counter.CountOnBoard(prototype);
        return true;
    }

    public ElementPrototype? GenerateElementPrototype(GridPosition position) => helper.GetSpawnable(prototype);

    /// <summary>Notes the matched pieces and their neighbours.</summary>
    public void OnNormalSwitchBegan(object? value)
    {
        foreach (var cell in (value as IEnumerable<MatchInfo> ?? []).SelectMany(match => match.matchCells))
        {
            AddCellElement(cell);
            foreach (var side in Engine.SIDE_DIRECTIONS)
                AddCellElement(level.currentGrid.GetActiveCellByDirection(cell.row, cell.col, side));
        }
    }

    public void AddCellElement(CellModel? cell)
    {
        if (cell?.element != null)
            affectedElements.Add(cell.element);
    }

    public void OnSuccessfulSwitch(object? value)
    {
        prototypeEliminatedThisRound = affectedElements.Any(element => IsOfKind(element) && element.isDead);
        if (!continuesElimStop)
            affectedElements.Clear();
    }

    public void OnStartSideEliminate(object? value)
    {
        if (!continuesElimStop)
            return;
        foreach (var (cell, _) in value as IEnumerable<(CellModel, SideElimData)> ?? [])
            AddCellElement(cell);
        if (affectedElements.Any(element => IsOfKind(element) && element.hp < element.lastHp))
            prototypeEliminatedThisRound = true;
    }

    public void OnGridStable(object? value)
    {
        if (continuesElimStop)
            affectedElements.Clear();
    }

    public void OnDestroy()
    {
        ModelBinder.UnbindProp(ON_SWITCH_MATCH, OnNormalSwitchBegan);
        ModelBinder.UnbindProp(ON_START_SIDE_ELIM, OnStartSideEliminate);
        ModelBinder.UnbindProp(ON_GRID_STABLE, OnGridStable);
        ModelBinder.UnbindProp(nameof(ModelPropKey.SuccessfulSwitch), OnSuccessfulSwitch);
    }

    bool IsOfKind(ElementModel element) => prototype.ShallowMatches(element.type, element.color, element.subType);
}
