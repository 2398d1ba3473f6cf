using System.Numerics;

namespace Tolmira;

/// <summary>
/// The rules of a turn on the running level's board. A round begins when something sets the board in motion. While it
/// runs, the engine steps its commands, lets pieces fall, and once nothing moves any more asks in a fixed order what
/// happens next. Commands and hits change the board's models at once, nested in each other; views only follow.
/// </summary>
public partial class Engine : Component, IEveryFrame
{
    public delegate void StateChangeHandler(EngineState state);
    public delegate bool CellFilter(CellModel cell);

    /// <summary>Up, down, left, right; x is the column step, y the row step.</summary>
    public static Vector2[] SIDE_DIRECTIONS { get; } = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    const float RestartedBombsDelay = 0.7f;
    const float CameraDelay = 1;

    static readonly StageLocal<Engine?> Live = new();

    readonly Matcher matcher = new();
    readonly Commander commander = new();
    readonly UnMatchHandler unmatcher = new();
    readonly ElimChecker elimChecker = new();
    readonly List<ElementModel> existBombs = [];
    LevelModel? _level;
    bool _isStable = true;
    EngineState _state = EngineState.Destroyed;

    /// <summary>Raised with the new state on every change, at once: a listener may start the next round from within.</summary>
    public event StateChangeHandler? StateChangeEvent;

    /// <summary>The engine of the running level; the first use makes it, and it goes with its scene.</summary>
    public static Engine Instance => s_instance ?? Make();

    /// <summary>The engine of the running level, or null when there is none; asking never makes one.</summary>
    public static Engine? s_instance => Live.Value.Living;

    protected override int CallOrder => CallOrders.Engine;

    /// <summary>The board that is played on.</summary>
    public GridModel grid { get; set; } = null!;

    public RoundInfo round { get; } = new();

    /// <summary>Matches since the last round ended; the sounds of a long chain rise with it.</summary>
    public int matchCount { get; private set; }

    public Grid? currGridView => Scene?.currGridView;

    /// <summary>The board that was coloured last for its opening, with the colours that fit each place.</summary>
    public SimpleGraph? OpeningGraph => unmatcher.graph;

    public TurnStep turnStep { get; private set; }

    public bool isRoundRunning => _state == EngineState.RoundRunning;

    public EngineState state
    {
        get => _state;
        set
        {
            if (_state == value)
                return;
            _state = value;
            StateChangeEvent?.Invoke(value);
        }
    }

    /// <summary>For developers: ends the round without telling whoever waits for its end.</summary>
    public void setCheatRoundEnd() => _state = EngineState.RoundEnded;

    /// <summary>Whether the board is still. Writing false starts a round unless one runs, writing true ends it.</summary>
    public bool isStable
    {
        get => _isStable;
        set
        {
            _isStable = value;
            if (value)
                Stop();
            else if (!isRoundRunning)
                Run();
        }
    }

    static LevelController? Scene => LevelController.Current;
    static LevelPlayStep PlayStep => Scene?.PlayStep ?? LevelPlayStep.None;

    /// <summary>Binds the engine to a level, and colours its boards for their opening.</summary>
    public void Init(LevelModel level)
    {
        _level = level;
        delayBornElems.Clear();
        level.grids.ForEach(CheckAndAdjustForOpening);
        CreateAlternateFlyMobs(false);
        state = EngineState.Initialized;
    }

    /// <summary>Colours a board so that it opens without a match, but with a move.</summary>
    public void CheckAndAdjustForOpening(GridModel grid) => unmatcher.UnmatchAll(grid);

    public void Run()
    {
        round.Start();
        state = EngineState.RoundRunning;
    }

    /// <summary>Ends the round. Who hears of it may start the next one before this returns.</summary>
    public void Stop()
    {
        EndRound();
        state = EngineState.RoundEnded;
        ClearRoundBasedData();
        currGridView?.ResetElementZOrders();
    }

    public void ClearRoundBasedData()
    {
        replaceList.Clear();
        miceHelper.ClearWildMouse();
        ClearRoundBasedDataStatic();
    }

    /// <summary>Forgets what the commands of a round have shared; those that were cut off may have left something behind.</summary>
    public static void ClearRoundBasedDataStatic()
    {
        ElimFishCmd.ClearFishMarkedCells();
        ElimFireWorkCmd.ClearMarkedCells();
        ElimColorCmd.Reset();
        SquareElementShakeCmd.isCommandActive = false;
    }

    public void EveryFrame()
    {
        if (!isRoundRunning)
            return;
        Step(Clock.Delta);
        turnStep = TurnStep.None;
    }

    /// <summary>Called when the board's window has moved, so that figures outside of it stand still.</summary>
    public void UpdateEleVisibility() => currGridView?.RereshAllCells();

    protected override void WhenDestroyed()
    {
        if (Live.Value == this)
            Live.Value = null;
        state = EngineState.Destroyed;
    }

    /// <summary>Starts a command within this call, unless it shall wait: some seconds, or until all others have had their step.</summary>
    internal void Begin(BaseCommand? command, float after = 0, bool delayStart = false)
    {
        if (command is not null)
            commander.AddCommand(command, after, delayStart);
    }

    static Engine Make()
    {
        Live.Value = new SceneObject("Engine").Add(new Engine());
        Live.Value.state = EngineState.Created;
        return Live.Value;
    }

    void Step(float deltaTime)
    {
        turnStep = TurnStep.Commands;
        commander.Update(deltaTime);
        turnStep = TurnStep.Moves;
        HandleThingsForExits();
        NewMoveElements();
        turnStep = TurnStep.Landings;
        HandleMoveDoneElements();
        miceHelper.Update();
        turnStep = TurnStep.Decisions;
        if (!commander.isEmpty || GoesOn())
            return;

        if (!_isStable)
            LightBulbs();
        _isStable = true;       // before the end is told: a listener may set the board in motion again
        Stop();
        ModelBinder.OnPropChanged(GenerateConditionElim.ON_GRID_STABLE, null, 0);
    }

    /// <summary>Whether anything is left to happen in the round, now that nothing moves; what is found is started.</summary>
    bool GoesOn()
    {
        elimChecker.Refresh();
        if (CheckCollapseable(grid) | commander.StartSecondBombCmds())
        {
            UpdateElementMoveSpeedInfo();
            return true;
        }
        if (UpdateWaterLevel())
            return true;
        if (_level is not { } level)
            return false;
        if (level.isComplete && PlayStep == LevelPlayStep.JammingTime && FindExistBombs())
        {
            round.jammingTimeAutoBombTimes++;
            UpdateElementMoveSpeedInfo();
            TriggerJammingBomb(RestartedBombsDelay, existBombs);
            return true;
        }
        if (!level.isComplete && CheckStableStateBasedTasks())
            return true;
        if (PlayStep == LevelPlayStep.Playing && TriggerCameraTrack())
            return true;
        if (level.isComplete || round.isCameraMoved)
            return false;
        return round.isSwapDoneThisRound ? CheckRoundEndTasks() : round.isUsedPropThisRound && CheckRoundEndTasksUseProp();
    }

    /// <summary>
    /// Sends the board camera on to its next window, with the special pieces if the level lets them go along. False at the last window, and while the
    /// level holds the camera at this one.
    /// </summary>
    /// <param name="delay">Seconds until the camera leaves, but at least one.</param>
    public bool TriggerCameraTrack(float delay = 0)
    {
        if (_level is not { currentGrid: { cameraInfo: { } track } board } level || track.GetNextSegment(board) is not { } next)
            return false;
        round.isCameraMoved = true;
        delay = Math.Max(delay, CameraDelay);
        Begin(new CameraMoveCmd([next]), delay);
        if (level.keepBombsToNextBoard)
            Begin(new TransferSpeicalPiecesCmd(track.curCameraTarget, grid, unmatcher), delay);
        return true;
    }

    void EndRound()
    {
        if (round.isSwapDoneThisRound)
            currGridView?.GetShip()?.OnRoundEnded();
        if (Scene?.levelLog is { } log)
        {
            if (round.isAnyBombExploded)
                log.bombRound++;
            log.continuousElim[Math.Min(log.continuousElim.Length - 1, round.collapseTimes)]++;
        }
        if (PlayStep == LevelPlayStep.Playing && _level is { isComplete: false, moves: > 0 } && !round.isCameraMoved)
            ComboWords.Praise(matchCount, round.step);
        round.End();
        matchCount = 0;
    }

    /// <summary>Makes long cascades fall faster from their fourth wave on, those of the end-of-level bonus most.</summary>
    void UpdateElementMoveSpeedInfo()
    {
        var waves = round.collapseTimes + round.jammingTimeAutoBombTimes;
        if (waves < 4)
            return;
        var fastest = 1.3f;
        if (PlayStep == LevelPlayStep.JammingTime)
        {
            _level?.ItemGeneratorManager?.EnableCommonGenerator();
            fastest = 1.5f;
        }
        Scene?.elemMoveSpeedController?.UpdateSpeed(MathF.Min(1 + (waves - 3) * 0.1f, fastest));
    }

    /// <summary>The weight of every colour in the running level, by the number of the colour.</summary>
    public static int[] GetDefaultColorWeights()
    {
        var weights = new int[Enum.GetValues<ElementColor>().Length];
        foreach ((var color, var weight) in GetColorWeights())
            weights[(int)color] = weight;
        return weights;
    }

    public static List<int> GetAllUsedColorTypes() =>
        [.. from entry in GetColorWeights() where entry.weight > 0 select (int)entry.color];

    /// <summary>The colours of the running level with their weights; the common colours where it gives none.</summary>
    static IEnumerable<(ElementColor color, int weight)> GetColorWeights()
    {
        var level = Scene?.level;
        var byColor = level?.confUnmatchColors ?? level?.ItemGeneratorManager?.GetAvailableElementColors();
        var given = byColor?.Select(static entry => (color: entry.Key, weight: entry.Value)) ?? FromRed(level?.levelGeneratorModels?.levelColorWeight ?? []);
        return given.Any(static entry => entry.weight > 0) ? given : FromRed(GeneratorModel.EvenColors());

        static IEnumerable<(ElementColor color, int weight)> FromRed(int[] weights) => weights.Select(static (weight, i) => ((ElementColor)(i + 1), weight));
    }
}
