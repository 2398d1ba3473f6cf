namespace Tolmira;

/// <summary>Boosters that turn pieces of the board into special ones: those chosen before the level, and those of the offer after a loss.</summary>
public partial class LevelController
{
    const float FORM_INTERVAL = 0.1f, FORM_ANIM_TIME = 0.5f;

    static readonly Dictionary<AutoStartPropType, BombType> AutoBombs = new()
    {
        [AutoStartPropType.Line] = BombType.Horizontal,
        [AutoStartPropType.Square] = BombType.Cross,
        [AutoStartPropType.ColorBomb] = BombType.Color,
    };

    /// <summary>The special pieces that every play begins with, free of charge; only developers ask for them.</summary>
    public static IReadOnlyList<AutoStartPropType> AutoStartProps { get => autoStartProps.Value; set => autoStartProps.Value = value; }
    static readonly StageLocal<IReadOnlyList<AutoStartPropType>> autoStartProps = new(static () => []);

    /// <summary>Bombs that wait for a cell; the last one gets the best cell.</summary>
    readonly List<ElementModel> elementBuffer = [];

    /// <summary>Called when the player has used a booster of the bottom bar.</summary>
    public void OnPropUsed(PropsType type, CellModel cell)
    {
        levelLog.AddPropUsed();
        OperationEvent?.Invoke(new(OperationType.UseProp, cell.row, cell.col, cell.row, cell.col, propIdx: type));
    }

    /// <summary>Places the chosen boosters that the board has room for; the others wait for the end of a later round.</summary>
    public bool UseStartProps()
    {
        var status = GameManager.Instance.CurrLevelStatus;
        if (status?.Boosters.FindAll(static chosen => !chosen.IsOnBoard) is not { Count: > 0 } waiting)
            return false;
        var cells = GetCellsPropReplace();
        var used = 0;
        foreach (var alike in waiting.GroupBy(static chosen => (StartPropType)chosen.Booster.Kind))
        {
            var bombs = MakeBombs(alike.Key, alike.Count());
            if (cells.Count - used < bombs.Count)
                continue;
            foreach (var bomb in bombs)
                PlaceBomb(cells[used], bomb, used++);
            levelLog.AddStartPropUsed(alike.Key);
            status.UseSelectedStartProp(alike.Key);
        }
        if (used == 0)
            return false;
        if (isPlayed)
            PayForBoosters(countUnlimited: false);
        Engine.isStable = false;
        return true;
    }

    void AddAutoStartProps()
    {
        foreach (var prop in AutoStartProps.Reverse())
        {
            AddElementToBuffer(ElementModel.CreateBomb(AutoBombs[prop], ElementColor.None));
            levelLog.AddPropUsed();
        }
    }

    public void AddElementToBuffer(ElementModel model) => elementBuffer.Add(model);

    /// <summary>Places the bombs that wait, as many as there are cells for. Answers whether it has placed any.</summary>
    public bool AddElementFromBufferToBoard()
    {
        if (elementBuffer.Count == 0 || GetCellsPropReplace() is not { Count: > 0 } cells)
            return false;
        for (var i = 0; i < cells.Count && elementBuffer.Count > 0; i++)
        {
            PlaceBomb(cells[i], elementBuffer[^1], i);
            elementBuffer.RemoveLast();
        }
        Engine.isStable = false;
        return true;
    }

    /// <summary>The plain pieces that the end-of-level bonus may turn into bombs, in random order.</summary>
    public List<CellModel> GetAvailableJammingTimeCells()
    {
        List<CellModel> cells =
        [
            .. from row in level.currentGrid?.cells ?? []
               from cell in row
               where cell is { HasObstacle: false, element.isJelly: true } && level.currentGrid!.IsActiveCell(cell)
               select cell,
        ];
        cells.RandomShuffle();
        return cells;
    }

    void GiveAddFiveAwards(IEnumerable<SystemAwardItem> boosters)
    {
        foreach (var award in boosters)
            if (award is { type: SystemItemType.StartProp, subType: StartPropType prop })
                MakeBombs(prop, award.num).ForEach(AddElementToBuffer);
    }

    /// <summary>
    /// The special pieces that so many start boosters become. Only offers after a loss can name a Bomb: there it is a fire-cracker.
    /// </summary>
    static List<ElementModel> MakeBombs(StartPropType type, int count) =>
    [
        .. from one in Enumerable.Range(0, Math.Max(count, 0))
           from bomb in type == StartPropType.Bomb ? [BombType.Square] : Booster.Of(type)?.Pieces ?? []
           select ElementModel.CreateBomb(bomb, ElementColor.None),
    ];

    static void PlaceBomb(CellModel cell, ElementModel bomb, int index) =>
        Engine.ReplaceElementWithEffect(cell.element!, bomb, FORM_ANIM_TIME, index * FORM_INTERVAL);

    /// <summary>
    /// The pieces that boosters may replace: first those that no target asks for, then wanted ones whose colour keeps dropping in.
    /// </summary>
    List<CellModel> GetCellsPropReplace()
    {
        return
        [
            .. Find(cell => !IsWanted(cell)),
            .. Find(cell => IsWanted(cell) && level.ItemGeneratorManager?.countUnlimitedJelly.Contains(cell.element!.color) == true),
        ];

        IEnumerable<CellModel> Find(Predicate<CellModel> filter) =>
            Engine.GetActiveCells(
                level.currentGrid, cell => cell is { HasObstacle: false, element.isJelly: true } && !IsTaught(cell) && filter(cell), true, int.MaxValue) ?? [];

        // Whether a booster on this cell could spoil the move of a lesson: a match reaches two cells from the piece that completes it.
        static bool IsTaught(CellModel cell) => TutorialManager.Instance?.CtrlList.Exists(
            own => Math.Abs(own.row - cell.row) <= 2 && Math.Abs(own.col - cell.col) <= 2) == true;

        bool IsWanted(CellModel cell) => level.CheckThenGetRemainNumOfTarget(ItemType.Element, (int)cell.element!.type, cell.element.color) > 0;
    }
}
