namespace Tolmira;

/// <summary>
/// One play of a level, from the preview of its targets to the win or the offer of more moves. It makes the level's model,
/// binds the engine, the board views and the board camera to it, and decides what follows when a round has ended.
/// Everything it shows may be missing: then it is played without views.
/// </summary>
public partial class LevelController : Component, IEveryFrame
{
    public const string LEVEL_DOSTART_EVENT = "LevelController_LEVEL_DOSTART_EVENT";
    public const string LEVEL_DESTROY_EVENT = "LevelController_LEVEL_DESTROY_EVENT";
    public const string LEVEL_WIN_GOT_COIN = "LEVEL_WIN_GOT_COIN";

    static readonly StageLocal<LevelController?> Running = new();
    static readonly StageLocal<DiffController> Seeds = new(() => new());

    LevelModel? _level;

    /// <summary>Raised for each move, booster and shuffle as it begins.</summary>
    public event Action<OperationItem>? OperationEvent;

    public static LevelController? Current => Running.Value.Living;

    /// <summary>Chooses each play's seed: which variant of the level's boards is played.</summary>
    public static DiffController diffCtrler => Seeds.Value;

    // Wired by the scene; the platform of the moths is made by the play itself.
    public SceneObject? bgHolder { get; set; }
    public SceneObject board { get; set; } = null!;
    public SceneObject? gridsHolder { get; set; }
    public GridCamera gridCamera { get; set; } = null!;
    public LevelTopBar? topBar { get; set; }
    public AlternateFlyMobPlatform? alternateFlyMobPlatform { get; set; }

    /// <summary>How far the play has come. If it is set before the start, play begins in that step at once, without preview and opening.</summary>
    public LevelPlayStep PlayStep { get; set; }

    /// <summary>Whether the play is won, lost or given up, whatever still moves. After a loss, more moves may still let it go on.</summary>
    public bool IsDecided => PlayStep > LevelPlayStep.Playing;

    public LevelFailReason LevelFailState { get; set; }
    public CellModel? swapActiveCell { get; set; }
    public CellModel? swapPassiveCell { get; set; }
    public SwapablePair? swapHintPair { get; set; }

    /// <summary>Whether the first move was made: from then on the play costs a life.</summary>
    public bool isPlayed { get; private set; }

    /// <summary>Whether a life was taken for this play, which a win gives back.</summary>
    public bool HasTakenLife { get; private set; }

    /// <summary>The part of the world in which the board's figures move; views outside of it stand still.</summary>
    public Rect visibilityRange { get; private set; }

    public LevelLog levelLog { get; } = new();
    public LevelConfig conf { get; private set; } = null!;

    /// <summary>The level being played: the player's current one unless another is given.</summary>
    public LevelModel level { get => _level!; init => _level = value; }

    public LevelModeInfo mode { get; } = new();
    public ElemMoveSpeedController elemMoveSpeedController { get; } = new();
    public float boardScale { get; private set; } = 1;

    /// <summary>Seconds of this play; idle pieces take their phase from it.</summary>
    public float TimeCount { get; private set; }

    protected override int CallOrder => CallOrders.Level;

    static Engine Engine => Engine.Instance;

    protected override void WhenCreated()
    {
        Running.Value = this;
        if (_level is null && !LoadLevel())
        {
            Enabled = false;
            StartRoutine(GoHome());
            return;
        }
        levelLog.level = level.id;
        levelLog.seedId = level.seedId;
        levelLog.currMoves = levelLog.initMoves = level.moves;
        InitLevelMode();
        AddAutoStartProps();
        BindEngine();
        InitLevelView();
        alternateFlyMobPlatform = AlternateFlyMobPlatform.Create(currGridView);
        gridCamera.Living?.Init(level.currentGrid, boardScale);
        level.ItemGeneratorManager?.InitUnlimiteJelly(level.currentGrid);
        LevelBottomBar.Current?.Init();
        ModelBinder.BindProp(nameof(ModelPropKey.LevelMoves), OnMoveChanged);
        GameManager.Instance.GameResult = GameResult.Start;
    }

    protected override void WhenStarted()
    {
        UserConfig.Instance.amountPlay++;
        UserConfig.Instance.CheckDailybonus();              // whoever plays has come today, even if the game ends before the way home
        UIManager.Instance.CreateUIHierarchy();
        gridCamera.Living?.LookAtGridInitPoint(level.currentGrid);
        RefreshActiveRange();
        if (PlayStep != LevelPlayStep.None)
            return;
        PlayStep = LevelPlayStep.Start;
        ShowPreview();
    }

    public void EveryFrame()
    {
        TimeCount += Clock.Delta;
        TakeWaitingTouch();
    }

    protected override void WhenDestroyed()
    {
        if (ModelBinder.IsInstantiated)
            ModelBinder.UnbindProp(nameof(ModelPropKey.LevelMoves), OnMoveChanged);
        _level?.OnDestroy();
        if (Running.Value == this)
            Running.Value = null;
        StopFollowingOrientation();
        Engine.ClearRoundBasedDataStatic();
        EventManager.ExecuteEvent(LEVEL_DESTROY_EVENT);
    }

    bool LoadLevel()
    {
        var number = UserConfig.Instance.LevelPlay;
        if (GameConfig.Instance.GetLevel(number) is not { } found)
        {
            TolmiraDebug.LogErrorFormat(
                "LevelController::InitLevelData: Init level<{0}> failed. The level config is not exist. Please launch game from the <Launcher> scene.",
                number);
            return false;
        }
        conf = found;
        var plays = GameManager.Instance.CurrLevelStatus?.playCount ?? 0;
        try
        {
            _level = new(conf, diffCtrler.GetLevelSeed(number, plays + 1, conf.DiffConf));
        }
        catch (RecordException fault)
        {
            TolmiraDebug.LogError($"level{number}: {fault.Message}");
        }
        return _level is not null;
    }

    static IEnumerator<Wait> GoHome()
    {
        yield return Wait.Until(() => !GameManager.Instance.HasLoadingScene);
        GameManager.Instance.TurnBack();
    }

    void InitLevelMode()
    {
        foreach (var target in level.targets)
            AddModes(target);
        foreach (var cell in level.currentGrid.ActiveCells())
            if (cell.element is { type: ElementType.Clock } clock)
                level.maxClockCountDownNumber = Math.Max(level.maxClockCountDownNumber, clock.subType);
    }

    void AddModes(TargetModel target)
    {
        if (target.type == ItemType.Addition && target.subType == (int)AdditionType.RedCarpet)
            mode.AddType(LevelModeType.RedCarpet);
        LevelModeType? kind = target.type switch
        {
            ItemType.Addition => LevelModeType.CollectItems,
            ItemType.Collection => (CollectionType)target.subType switch
            {
                CollectionType.Mice => LevelModeType.FindMice,
                CollectionType.Antique => LevelModeType.FindAntique,
                CollectionType.ToyUnicorn => LevelModeType.FindEnvelope,
                _ => null,
            },
            ItemType.Element => (ElementType)target.subType switch
            {
                ElementType.MusicNote => LevelModeType.ExitMusicNote,
                ElementType.Door => LevelModeType.DoorAndKey,
                ElementType.CuckooClock => LevelModeType.CollectCuckooClock,
                ElementType.TrainCarriage => LevelModeType.ToyTrain,
                _ => LevelModeType.CollectItems,
            },
            _ => null,
        };
        if (kind is { } found)
            mode.AddType(found);
    }

    void BindEngine()
    {
        Engine.grid = level.currentGrid;
        Engine.Init(level);
        Engine.StateChangeEvent += OnEngineStateChange;
        Engine.InitAllTargetFinders();      // the finders need the modes of the level, which are known by now
    }

    void OnMoveChanged(object? moves) => levelLog.currMoves = level.moves;
}
