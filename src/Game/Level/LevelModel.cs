namespace Tolmira;

/// <summary>One play of a level: its targets, its boards, the moves left and what drops in.</summary>
public partial class LevelModel
{
    const int MostMoves = 99;
    public const string MOVES_LESSTHAN_CLOCK = "Moves_Lessthan_Clock";

    readonly List<ElementColor> flyMobCreateList = [];
    int _moves;
    bool movesLessThanMaxClockCount;

    public int id { get; set; }
    public int seedId { get; }
    public bool isShowDirection { get; }
    public bool keepBombsToNextBoard { get; set; }

    public List<TargetModel> targets { get; set; }
    public List<GridModel> grids { get; set; } = [];

    /// <summary>The board in play.</summary>
    public GridModel currentGrid { get; private set; } = null!;

    public int originalMoves { get; }
    public int costMoves => originalMoves - moves;

    /// <summary>The highest count of the clocks at the start, which new clocks get; −1 without clocks, when new ones keep their own.</summary>
    public int maxClockCountDownNumber { get; set; } = -1;

    public FishTargetFinderModel? fishTargetModel { get; set; }

    /// <summary>Colour weights for the opening board, when the level gives any.</summary>
    public Dictionary<ElementColor, int>? confUnmatchColors { get; set; }

    public LevelModel(LevelConfig conf, int seedId)
    {
        TolmiraDebug.LogFormat("Level Model Init");
        id = conf.id;
        originalMoves = _moves = conf.moves;
        isShowDirection = conf.isShowDirection;
        keepBombsToNextBoard = conf.keepBombsToNextBoard;
        targets = [.. conf.targets.Where(target => target.type != ItemType.None).Select(target => new TargetModel(target))];

        var seed = ChooseSeed(conf, seedId);
        this.seedId = seed.seedId;
        InitColorWeights(seed);
        foreach (var board in seed.grids)
        {
            var grid = GridModel.Create(board);
            grid.SetRandomCollection(seed.collR);
            grid.ResetCellCollections();
            grids.Add(grid);
        }
        SetCurrentGrid(0);
        if (seed.fishTargetFinder != null)
            fishTargetModel = new(seed.fishTargetFinder);
        if (seed.initUnmatchConf is { colorWeights: { Count: > 0 } colors })
            confUnmatchColors = colors;
        InitGenerators(seed);
        foreach (var target in targets)
            CountWhatTheBoardsHold(target);
        flyMobCreateList.RandomShuffle();
    }

    /// <summary>The moves that are left. The shown number falls at once, and rises when new moves have flown to it.</summary>
    public int moves
    {
        get => _moves;
        set
        {
            value = Math.Min(value, MostMoves);
            if (value == _moves)
                return;
            var taken = value < _moves;
            _moves = value;
            if (taken)
                EventManager.ExecuteEvent(LevelTopBar.LEVEL_MOVES_VIEW_UPDATE_INSTANT, value);
            ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelMoves), value, 0);
            if (movesLessThanMaxClockCount || value >= maxClockCountDownNumber)
                return;
            movesLessThanMaxClockCount = true;
            EventManager.ExecuteEvent(MOVES_LESSTHAN_CLOCK);
        }
    }

    public int stars
    {
        get;
        set
        {
            if (value != field)
                ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelStars), field = value, 0);
        }
    }

    public int score
    {
        get;
        set
        {
            if (value != field)
                ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelScore), field = value, 0);
        }
    }

    /// <summary>Whether all targets are met; a level without targets is never complete.</summary>
    public bool isComplete => targets.Count > 0 && targets.TrueForAll(target => target.isComplete);

    public void SetCurrentGrid(int index)
    {
        if (index >= 0 && index < grids.Count)
            currentGrid = grids[index];
    }

    /// <summary>The next colour of the fly mobs still to come; no colour when all are there.</summary>
    public ElementColor CreateFlyMob()
    {
        if (flyMobCreateList.Count == 0)
            return ElementColor.None;
        var color = flyMobCreateList[0];
        flyMobCreateList.RemoveAt(0);
        return color;
    }

    /// <summary>Chooses the level's last variant with the id, else its first one.</summary>
    static SeedConfig ChooseSeed(LevelConfig conf, int seedId) =>
        conf.seeds is { Count: > 0 } seeds
            ? seeds.FindLast(seed => seed.seedId == seedId) ?? seeds[0]
            : throw new RecordException($"level {conf.id} has no seed");
}
